#pragma once

class App;
class Feature;

/// What the player is to others, and what the people who run the game ask of this build. Runs after the player's name
/// is there.
Feature KorvaneNakamaFeature(App& app);
