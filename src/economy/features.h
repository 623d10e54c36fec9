#pragma once

class App;
class Feature;

/// Reports changes of the player's possessions. Runs first, so that all other features see a change in the same frame.
Feature EconomyFeature(App& app);
