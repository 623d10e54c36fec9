#pragma once

#include "online/network/remote_rooms.h"
#include "play/captain.h"

/// A player with an unreliable device, which can sleep, lose its network connection or power, and is then restarted.
/// The player always returns to an interrupted match if possible.
class Traveller {
public:
    enum class Trouble { Suspended, Frozen, Killed, WindowClosed, NetworkLost, NetworkStalled };
    /// The end of the match as seen by the player.
    enum class End { None, Won, Lost, Missed, NotFound };

    Traveller(realtime::TestServer& server, std::uint32_t seed);

    /// The trouble ends after this number of seconds.
    void Suffer(Trouble trouble, double seconds);
    bool IsInTrouble() const { return server.now < troubleUntil; }
    /// Call once per frame of the server.
    void Frame();

    /// Whether nothing more will happen to the player's match.
    bool IsDone() const { return end != End::None || idle > 3; }
    bool IsAgainstTheBot() const { return isAgainstTheBot; }

    End end = End::None;
    double longestWait = 0; ///< longest time without a visible change, while the game and the network were working
    std::unique_ptr<Captain> captain;

private:
    void Start();
    void Recover();
    void LookAfter();
    void CountWait();

    realtime::TestServer& server;
    std::uint32_t seed;
    int starts = 0;
    realtime::TestSocket* socket = nullptr;
    std::vector<Subscription> news;
    std::vector<std::unique_ptr<Captain>> dead; ///< without power; the server has not noticed yet
    Trouble trouble{};
    double troubleUntil = 0;
    bool isRecovered = true;
    bool isAgainstTheBot = false;
    double idle = 0; ///< seconds in a menu without anything left to do
    double waited = 0;
    std::string lastSign;
};
