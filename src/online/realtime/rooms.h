#pragma once

#include "online/realtime/link.h"

#include <functional>
#include <list>
#include <map>

namespace realtime {

/// The rooms in which clients meet, and every rule about them. All connections share one object. It has no thread and
/// no clock of its own, and does not know what lies between it and a client; one in this process comes through
/// `LinkTo`.
class Rooms {
public:
    /// A connection that says nothing for longer is given up.
    static constexpr double silenceLimit = 10;

    /// `seconds` is the server time of all clients and never runs back.
    explicit Rooms(std::function<double()> seconds);
    ~Rooms();

    /// Returns the connection's number, 0 when it was refused. `deliver` takes the news on its way and must not call
    /// back.
    int Open(const std::string& userId, std::function<void(const News&)> deliver);
    /// What comes from a connection that is over is ignored, here and below.
    void Take(int connection, const Request& request);
    void SignOfLife(int connection);
    /// The client has gone; a seat in a room is kept for its return.
    void Close(int connection);

    /// Ends what has run out: silent connections, kept seats, empty rooms. To be called at least once a second.
    void Update();

    double ServerTime() const { return seconds(); }

private:
    struct Connection;
    class LiveRoom;
    struct Desk;

    LiveRoom* Find(const std::string& name);
    void End(int connection, DisconnectCause cause);

    std::function<double()> seconds;
    double lastUpdate;
    /// Grows by no more than a second between two updates: while this process slept, nobody was silent.
    double awakeFor = 0;
    int lastConnection = 0;
    std::map<int, std::unique_ptr<Connection>> connections;
    std::list<LiveRoom> rooms; ///< The oldest first.
};

/// A client's direct way to rooms in its own process. The rooms have to outlive it.
std::unique_ptr<Link> LinkTo(Rooms& rooms);

} // namespace realtime
