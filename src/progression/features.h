#pragma once

class App;
class Feature;

/// The way onto an island. Every request to play passes: islands are open and free. Runs before the match.
Feature KorvaneMapFeature(App& app);
