#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

class AppStore;
class Clock;
class Haptics;
class Http;
class Intercom;
class Network;
class Notifications;
class Preferences;
class Sound;
class Texts;
class WebSocket;

/// What a device gives to a game. It has to outlive the game.
struct Device {
    Preferences& preferences;
    Preferences& secrets; ///< where nobody but the game can read them
    Clock& clock;
    Sound& sound;
    Haptics& haptics;
    Intercom& intercom;
    Texts& texts;
    Network& network;
    std::function<std::unique_ptr<Http>()> newHttp;
    std::function<std::unique_ptr<WebSocket>()> newWebSocket;
    AppStore& store;
    Notifications& notifications;
    std::filesystem::path saveFile; ///< none: nothing is remembered
    std::string id = "n/a";         ///< that no other device has
    std::string model = "n/a";
};
