#pragma once

#include "ecs/context.h"
#include "platform/servers.h"

class AppStore;
class Backend;
class Catalog;
class Clans;
class Clock;
class Economy;
class Haptics;
class InternetChecker;
class LifeCycleService;
class Navigator;
class Network;
class NewsSocket;
class Packs;
class RoomCallbacks;
class Preferences;
class Random;
class RewardShow;
class SaveStore;
class Session;
class Sound;
class Texts;
class VoiceChat;
class WeaponService;
namespace realtime {
class Client;
class Link;
} // namespace realtime
struct Device;
struct RoomSettings;
struct Voyage;

/// One game: its state and all that its systems use. Several can live in one process, and play each other.
/// Whoever uses a service includes its header.
class App {
    struct Services;

public:
    App(const Device& device, std::unique_ptr<realtime::Link> rooms, const Random& random, const Servers& servers = {});
    ~App();

    Context core{"Core"};
    Context game{"Game"};
    Context ui{"Ui"};

private:
    std::unique_ptr<Services> services; ///< all that the game owns besides its state

public:
    // What the device gives.
    Preferences& preferences;
    Clock& clock;
    Sound& sound;
    Haptics& haptics;
    Texts& texts;
    Network& network;
    AppStore& store;

    InternetChecker& internet;
    SaveStore& save;
    const Catalog& catalog; ///< all that can be owned, earned and bought
    Economy& economy;       ///< what the player has
    Packs& packs;           ///< purchases with money
    RewardShow& rewards;    ///< what the menu still has to show of what matches brought
    WeaponService& weapons;
    RoomSettings& roomSettings;
    realtime::Client& realtime;
    RoomCallbacks& roomCallbacks;
    Backend& backend;       ///< profiles and leaderboards
    Session& session;       ///< at the accounts server
    NewsSocket& newsSocket; ///< the same server's news, and chats
    Clans& clans;           ///< the player's, and those he could join
    Random& random;
    Navigator& navigator;
    Voyage& voyage;                      ///< the player's way into a match and back
    LifeCycleService& lifeCycle;         ///< pauses of the application, for the game
    LifeCycleService& reminderLifeCycle; ///< the same, for the reminders
    VoiceChat& voiceChat;                ///< with the opponent
    float frameTime = 0;                 ///< seconds that passed before this frame
    double seconds = 0;                  ///< since the start, by frames
};
