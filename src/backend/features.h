#pragma once

class App;
class Feature;

/// Sets defaults for title data until a server sends it.
Feature TitleDataFeature(App& app);
