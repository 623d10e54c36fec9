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
class AccountsSocket;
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
struct MatchFlow;

/// One game: its state and the services that its systems use. Several games can run in one process and play each other.
/// Include a service's header to use it.
class App {
    struct Services;

public:
    App(const Device& device, std::unique_ptr<realtime::Link> rooms, const Random& random, const Servers& servers = {});
    ~App();

    Context core{"Core"};
    Context game{"Game"};
    Context ui{"Ui"};

private:
    std::unique_ptr<Services> services; ///< the services created by the game

public:
    // Provided by the device.
    Preferences& preferences;
    Clock& clock;
    Sound& sound;
    Haptics& haptics;
    Texts& texts;
    Network& network;
    AppStore& store;

    InternetChecker& internet;
    SaveStore& save;
    const Catalog& catalog; ///< everything that can be owned, earned and bought
    Economy& economy;       ///< what the player owns
    Packs& packs;           ///< purchases with real money
    RewardShow& rewards;    ///< match rewards that the menu has not shown yet
    WeaponService& weapons;
    RoomSettings& roomSettings;
    realtime::Client& realtime;
    RoomCallbacks& roomCallbacks;
    Backend& backend;               ///< profiles and leaderboards
    Session& session;               ///< login at the accounts server
    AccountsSocket& accountsSocket; ///< notifications and chat messages from the accounts server
    Clans& clans;                   ///< the player's clan and clans to join
    Random& random;
    Navigator& navigator;
    MatchFlow& matchFlow;                ///< state of joining, leaving and resuming a match
    LifeCycleService& lifeCycle;         ///< pause and resume events for game logic
    LifeCycleService& reminderLifeCycle; ///< pause and resume events for reminders
    VoiceChat& voiceChat;                ///< voice chat with the opponent
    float frameTime = 0;                 ///< seconds since the previous frame
    double seconds = 0;                  ///< sum of all frame times
    int pauses = 0;                      ///< number of times that the application was resumed
};
