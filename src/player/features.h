#pragma once

class App;
class Feature;

/// The player: name, played matches and wins, read from the save file at each `AppStart`.
Feature MainPlayerFeature(App& app);

/// The settings, which hold from the first frame on: read from the save file at each `AppStart`.
Feature SettingFeature(App& app);

/// Stores what changed of the player.
Feature PlayerPrefsFeature(App& app);

/// Lets every button click and be felt.
Feature KorvaneUIManagerFeature(App& app);

/// The music that goes with a screen, and the second sound of a button.
Feature AudioFeature(App& app);
