#pragma once

class App;
class Feature;

/// The player: name, played matches and wins, read from the save file at the start.
Feature MainPlayerFeature(App& app);

/// The settings, which hold from the start on: read from the save file.
Feature SettingFeature(App& app);

/// Every button is heard and felt, and screens have their music.
Feature SoundFeature(App& app);
