#pragma once

class App;
class Feature;

/// Reports changes of the player's possessions. Runs before all features that use them, so that they see a change in
/// the same frame.
Feature EconomyFeature(App& app);
