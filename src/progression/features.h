#pragma once

class App;
class Feature;

/// The island to play on, the boosters for it, and what the menu shows of a match's rewards. Runs after the match.
Feature ProgressionFeature(App& app);
