#pragma once

class App;
class Feature;

/// The island to play on, the boosters for it, what the menu shows of a match's rewards, and what the player is to
/// others. Runs after the match.
Feature ProgressionFeature(App& app);
