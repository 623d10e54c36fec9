#pragma once

class App;
class Feature;

/// Tells when the player has something else than before. Runs first, so that a change is told to everybody in one
/// frame.
Feature EconomyFeature(App& app);
