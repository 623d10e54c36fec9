#pragma once

class App;
class Feature;

/// Loads the player's name, matches played and wins at startup.
Feature MainPlayerFeature(App& app);

/// Loads the settings from the save file at startup and applies them.
Feature SettingFeature(App& app);

/// Plays button sounds, vibration, and the music of each screen.
Feature SoundFeature(App& app);
