#pragma once

#include "online/network/messages.h"

#include <functional>
#include <string>
#include <string_view>

namespace realtime {

class Rooms;
class UserKeys;

/// One client's connection to a server, from its first word to its end. What breaks the rules ends it, and touches
/// nobody else.
class Visit {
public:
    /// Seconds for a client to say who it is, and to hang up when the visit is over.
    static constexpr double patience = 5;

    /// Where a client comes from, as the rooms want to know it, and where those go for whom there is no place.
    struct Way {
        std::string from;
        std::string next; ///< Empty when there is no other server.
    };

    /// `send` takes the answers on their way and must not call back.
    Visit(Rooms& rooms, UserKeys& keys, std::function<void(const std::string&)> send, Way way = {});
    Visit(const Visit&) = delete;
    /// The client has gone.
    ~Visit();

    void Take(std::string_view text);

    /// The last word is said: what is on its way to the client may still arrive, then the connection should close.
    bool IsOver() const { return isOver; }
    /// The client is still nobody, or still there after the end.
    bool IsOverdue() const;

private:
    struct Desk;

    /// What a client may still say. It grows back with time.
    struct Allowance {
        double perSecond;
        double left;
        double since;

        bool Spend(double amount, double now);
    };

    bool MayTalk(const ClientMessage& message, std::size_t length);
    void Say(const ServerMessage& message);
    void Deliver(const News& news);
    /// To the next server; without one the client is told why.
    void SendOn(DisconnectCause cause);
    void Refuse(const std::string& reason);

    Rooms& rooms;
    UserKeys& keys;
    std::function<void(const std::string&)> send;
    Way way;
    std::string userId; ///< Once it is proven.
    int connection = 0;
    bool isOver = false;
    double since;            ///< The visit's beginning, then its end.
    Allowance words, speech; ///< Speech is counted apart: it takes nothing from the match.
};

} // namespace realtime
