#pragma once

#include "online/network/remote_rooms.h"
#include "play/test_player.h"

/// A device that can sleep, lose its network connection or power, and is then restarted. Its player always returns to
/// an interrupted match if possible.
class UnreliableDevice {
public:
    enum class Interruption { Suspended, Frozen, Killed, WindowClosed, NetworkLost, NetworkStalled };
    /// The end of the match as seen by the player.
    enum class End { None, Won, Lost, Missed, NotFound };

    UnreliableDevice(realtime::TestServer& server, std::uint32_t seed);

    /// The interruption ends after this number of seconds.
    void Interrupt(Interruption interruption, double seconds);
    bool IsInterrupted() const { return server.now < interruptedUntil; }
    /// Call once per frame of the server.
    void Frame();

    /// Whether nothing more will happen to the player's match.
    bool IsDone() const { return end != End::None || idle > 3; }
    bool IsAgainstTheBot() const { return isAgainstTheBot; }

    End end = End::None;
    double longestWait = 0; ///< longest time without a visible change, while the game and the network were working
    std::unique_ptr<TestPlayer> player;

private:
    void Start();
    void Recover();
    void HandleScreens();
    void CountWait();

    realtime::TestServer& server;
    std::uint32_t seed;
    int starts = 0;
    realtime::TestSocket* socket = nullptr;
    std::vector<Subscription> subscriptions;
    std::vector<std::unique_ptr<TestPlayer>> poweredOff; ///< without power; the server has not noticed yet
    Interruption interruption{};
    double interruptedUntil = 0;
    bool isRecovered = true;
    bool isAgainstTheBot = false;
    double idle = 0; ///< seconds in a menu without anything left to do
    double waited = 0;
    std::string lastVisibleState;
};
