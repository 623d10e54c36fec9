#pragma once

class App;
class Feature;

/// Selecting the island, free boosters, showing match rewards, and updating the player's public profile. Runs after the
/// match.
Feature ProgressionFeature(App& app);
