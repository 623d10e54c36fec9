#pragma once

class App;
class Feature;

/// Clans and their chat follow what their server tells.
Feature ClansFeature(App& app);
