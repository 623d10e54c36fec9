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

/// The interfaces through which a game uses its device. They must outlive the game.
struct Device {
    Preferences& preferences;
    Preferences& secrets; ///< stored where only the game can read them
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
    std::filesystem::path saveFile; ///< if empty, nothing is saved
    std::string id = "n/a";         ///< unique device id, if the device has one
    std::string model = "n/a";
};
