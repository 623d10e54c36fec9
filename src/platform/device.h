#pragma once

#include <filesystem>

class Clock;
class Haptics;
class Network;
class Preferences;
class Sound;
class Texts;

/// What a device gives to a game. It has to outlive the game.
struct Device {
    Preferences& preferences;
    Clock& clock;
    Sound& sound;
    Haptics& haptics;
    Texts& texts;
    Network& network;
    std::filesystem::path saveFile; ///< none: nothing is remembered
};
