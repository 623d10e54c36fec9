#pragma once

#include "online/realtime/link.h"

#include <functional>
#include <list>
#include <map>

namespace realtime {

/// Who writes a room's property.
struct Writer {
    const std::string& userId;
    int place; ///< In the order of joining among all who have a seat, from 1.
    bool isOwner;
};

/// Whether a writer has the right to this entry, in a room that holds these properties. What is refused is dropped.
using MayWrite = std::function<bool(const Writer&, const Properties& room, const Properties::Entry& written)>;

/// The rooms in which clients meet, and every rule about them. All connections share one object. It has no thread and
/// no clock of its own, and does not know what lies between it and a client; one in this process comes through
/// `LinkTo`.
class Rooms {
public:
    /// A connection that says nothing for longer is given up.
    static constexpr double silenceLimit = 10;

    /// `seconds` is the server time of all clients and never runs back. Without `mayWrite` everyone has every right.
    explicit Rooms(std::function<double()> seconds, MayWrite mayWrite = {});
    ~Rooms();

    /// Returns the connection's number, 0 when it was refused. `deliver` takes the news on its way and must not call
    /// back.
    int Open(const std::string& userId, std::function<void(const News&)> deliver);
    /// What comes from a connection that is over is ignored, here and below.
    void Take(int connection, const Request& request);
    void SignOfLife(int connection);
    /// The client has gone; a seat in a room is kept for its return.
    void Close(int connection);
    /// Puts a client out that does not keep to the rules. Its seat is kept as above.
    void Remove(int connection) { End(connection, DisconnectCause::DisconnectByServerLogic); }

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
    MayWrite mayWrite;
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
