#pragma once

#include "online/realtime/link.h"
#include "online/realtime/referee.h"
#include "platform/random.h"

#include <functional>
#include <map>
#include <unordered_map>

namespace realtime {

struct Connection;
class ServerRoom;

/// Limits for rooms and players. When a limit for rooms is reached, the oldest empty room is removed; if there is none,
/// no further room can be created.
struct Capacity {
    std::size_t players = 10'000; ///< Above this, new players can only join rooms where somebody is waiting.
    std::size_t roomsOfUser = 8;
    std::size_t roomsOfAddress = 500; ///< Many players can share an address.

    std::size_t Rooms() const { return 2 * players; } ///< Most rooms are only kept for players who may return.
};

/// Statistics since the last reset.
struct Statistics {
    int begun = 0; ///< Matches, counted when two players meet in a room.
    int ended = 0;
    long messages = 0; ///< In both directions.
    Refusals refusals;
};

/// Manages all rooms of a server and the connected clients. It has no threads, clock or networking of its own. Clients
/// in the same process connect with `LinkTo`.
class Rooms {
public:
    /// Connections without a message for this many seconds are closed.
    static constexpr double silenceLimit = 10;

    /// `seconds` is the server's clock and must never run backwards. `makeReferee` creates a referee for each room.
    explicit Rooms(std::function<double()> seconds, MakeReferee makeReferee = {}, Capacity capacity = {});
    ~Rooms();

    /// Returns the number of the new connection, or 0 if it was refused. `deliver` sends messages to the client. It
    /// must not call this object. Without an address, only the limits per user apply.
    int Open(const std::string& userId, std::function<void(const RoomEvent&)> deliver, const std::string& address = "");
    /// Requests from closed connections are ignored, here and below.
    void Handle(int connection, const Request& request);
    void KeepAlive(int connection);
    /// Call when the client has disconnected. Its seat is kept so that it can return.
    void Close(int connection);
    /// Disconnects a client that has violated the protocol. Its seat is kept as well.
    void Remove(int connection) { End(connection, DisconnectCause::DisconnectByServerLogic); }

    /// Processes everything that is due: ends of turns, dead connections, expired seats, empty rooms. Call ten times
    /// per second.
    void Update();

    /// Starts no new matches from now on. Running matches continue.
    void Drain() { isDraining = true; }
    /// Whether any player is in a match or able to return to one. Players without a room do not count, because somebody
    /// is always searching on a busy server.
    bool AreInUse() const { return !rooms.empty(); }

    double ServerTime() const { return seconds(); }
    std::size_t PlayerCount() const { return connections.size(); }
    std::size_t RoomCount() const { return rooms.size(); }

    Statistics statistics;

private:
    struct RequestHandler;

    ServerRoom* Find(const std::string& name);
    ServerRoom* FindOpen(const request::JoinRandomRoom& request, const Connection& client);
    /// Updates the indexes that contain the room. Call after every change to it.
    void List(ServerRoom& room);
    void Unlist(ServerRoom& room);
    std::pair<int, int> RandomRank(int room = 0) { return {random.Below(std::numeric_limits<int>::max()), room}; }

    bool IsFull() const { return isDraining || connections.size() > capacity.players; }
    bool MakeSpace(const Connection& client);
    ServerRoom& Create(const request::CreateRoom& request, const Connection& client);
    void Enter(ServerRoom& room, Connection& newcomer);
    void Return(ServerRoom& room, Connection& player);
    void Leave(Connection& player, bool becomeInactive);
    void End(ServerRoom& room);
    void CountEnd(ServerRoom& room);
    void End(int connection, DisconnectCause cause);
    void EndSilent();

    std::function<double()> seconds;
    MakeReferee makeReferee;
    double lastUpdate;
    /// Advances by at most one second per update, so that connections do not time out because this process was
    /// suspended.
    double awakeFor = 0;
    double nextSilence = 0; ///< No connection can time out before `awakeFor` reaches this value.
    int lastConnection = 0;
    std::map<int, std::unique_ptr<Connection>> connections;
    int lastRoom = 0;
    std::unordered_map<std::string, std::unique_ptr<ServerRoom>> rooms; ///< By name.
    /// Rooms that can be joined, by listed property. They are in random order, and each search starts at a random
    /// place, so that a player who opens rooms and never plays cannot stand between all others.
    std::unordered_map<std::string, std::map<std::pair<int, int>, ServerRoom*>> openRooms;
    /// Rooms ordered by the time of their next change without player input, then by age.
    std::map<std::pair<double, int>, ServerRoom*> dueRooms;
    Random random;
    Capacity capacity;
    bool isDraining = false;
    /// Oldest first, by the name of the `RoomLimit`.
    std::unordered_map<std::string, std::vector<ServerRoom*>> roomsByLimit;
};

/// Connects a client to rooms in the same process. The rooms must outlive the link.
std::unique_ptr<Link> LinkTo(Rooms& rooms);

} // namespace realtime
