#pragma once

#include "online/network/remote_rooms.h"
#include "play/captain.h"

/// A player on the way: the device may fall asleep, lose its network or its power, and is started again.
/// Whoever holds it looks after the game: back to an interrupted match whenever there is a way.
class Traveller {
public:
    enum class Trouble { Suspended, Frozen, Killed, WindowClosed, NetworkLost, NetworkStalled };
    /// What became of the match, as the player has learned it.
    enum class End { None, Won, Lost, Missed, NotFound };

    Traveller(realtime::TestServer& server, std::uint32_t seed);

    /// Ends by itself after so many seconds.
    void Suffer(Trouble trouble, double seconds);
    bool IsInTrouble() const { return server.now < troubleUntil; }
    /// To be called once for each frame of the server.
    void Frame();

    /// Nothing more will happen to the player's match.
    bool IsDone() const { return end != End::None || idle > 3; }
    bool IsAgainstTheBot() const { return isAgainstTheBot; }

    End end = End::None;
    double longestWait = 0; ///< without any sign of what goes on, with a game and a network that work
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
    std::vector<std::unique_ptr<Captain>> dead; ///< without power; the server does not know yet
    Trouble trouble{};
    double troubleUntil = 0;
    bool isRecovered = true;
    bool isAgainstTheBot = false;
    double idle = 0; ///< seconds in a menu, with nothing left to do
    double waited = 0;
    std::string lastSign;
};
