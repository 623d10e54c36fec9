#pragma once

class App;
class Feature;

/// The player: name, played matches and wins, read from the save file at each `AppStart`. The counters are stored when
/// they change.
Feature MainPlayerFeature(App& app);

/// The settings, which hold from the first frame on: read from the save file at each `AppStart`.
Feature SettingFeature(App& app);

/// Every button is heard and felt, and screens have their music.
Feature SoundFeature(App& app);
