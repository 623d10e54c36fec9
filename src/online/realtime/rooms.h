#pragma once

#include "online/realtime/link.h"
#include "online/realtime/referee.h"

#include <functional>
#include <map>
#include <unordered_map>

namespace realtime {

struct Connection;
class LiveRoom;

/// How much the rooms hold. Whoever opens one more gives up the oldest that nobody is in, or is refused.
struct Capacity {
    std::size_t players = 10'000; ///< Who comes when there are more may only join somebody who waits.
    std::size_t roomsOfUser = 8;
    std::size_t roomsOfAddress = 500; ///< Many players may share one.

    std::size_t Rooms() const { return 2 * players; } ///< Most are kept for those who may come back.
};

/// What has happened since the counts were last set back.
struct Tally {
    int begun = 0; ///< Matches: rooms in which players met.
    int ended = 0;
    long messages = 0; ///< In and out.
    Refusals refusals;
};

/// The rooms in which clients meet, and every rule about them. All connections share one object. It has no thread and
/// no clock of its own, and does not know what lies between it and a client; one in this process comes through
/// `LinkTo`.
class Rooms {
public:
    /// A connection that says nothing for longer is given up.
    static constexpr double silenceLimit = 10;

    /// `seconds` is the server time of all clients and never runs back. Each room gets a referee, if there are any.
    explicit Rooms(std::function<double()> seconds, MakeReferee makeReferee = {}, Capacity capacity = {});
    ~Rooms();

    /// Returns the connection's number, 0 when it was refused. `deliver` takes the news on its way and must not call
    /// back. Who comes without an address is bounded as a user only.
    int Open(const std::string& userId, std::function<void(const News&)> deliver, const std::string& address = "");
    /// What comes from a connection that is over is ignored, here and below.
    void Take(int connection, const Request& request);
    void SignOfLife(int connection);
    /// The client has gone; a seat in a room is kept for its return.
    void Close(int connection);
    /// Puts a client out that does not keep to the rules. Its seat is kept as above.
    void Remove(int connection) { End(connection, DisconnectCause::DisconnectByServerLogic); }

    /// Ends what has run out: turns, silent connections, kept seats, empty rooms. To be called ten times a second.
    void Update();

    /// From now on nobody begins a match here; those that run go on.
    void Rest() { isResting = true; }
    /// Whether somebody would miss them: in a match, on his way into one, or away from one.
    bool AreNeeded() const;

    double ServerTime() const { return seconds(); }
    std::size_t PlayerCount() const { return connections.size(); }
    std::size_t RoomCount() const { return rooms.size(); }

    Tally tally;

private:
    struct Desk;

    LiveRoom* Find(const std::string& name);
    LiveRoom* FindOpen(const request::JoinRandomRoom& wish, const Connection& client);
    /// Keeps the room where random joins find it, and time does. To be called after each change of it.
    void List(LiveRoom& room);
    void Unlist(LiveRoom& room);

    bool IsFull() const { return isResting || connections.size() > capacity.players; }
    bool MakeSpace(const Connection& client);
    LiveRoom& Create(const request::CreateRoom& wish, const Connection& client);
    void Enter(LiveRoom& room, Connection& newcomer);
    void Return(LiveRoom& room, Connection& player);
    void Leave(Connection& player, bool becomeInactive);
    void End(LiveRoom& room);
    void CountEnd(LiveRoom& room);
    void End(int connection, DisconnectCause cause);
    void EndSilent();

    std::function<double()> seconds;
    MakeReferee makeReferee;
    double lastUpdate;
    /// Grows by no more than a second between two updates: while this process slept, nobody was silent.
    double awakeFor = 0;
    double nextSilence = 0; ///< Nobody is silent for too long before `awakeFor` gets there.
    int lastConnection = 0;
    std::map<int, std::unique_ptr<Connection>> connections;
    int lastRoom = 0;
    std::unordered_map<std::string, std::unique_ptr<LiveRoom>> rooms; ///< By name.
    /// Those that may be joined, under each property that they list. The fullest comes first, then the oldest.
    std::unordered_map<std::string, std::map<std::pair<int, int>, LiveRoom*>> openRooms;
    /// By the time when something happens there by itself, then the oldest first.
    std::map<std::pair<double, int>, LiveRoom*> dueRooms;
    Capacity capacity;
    bool isResting = false;
    /// The oldest first, by who answers for them.
    std::unordered_map<std::string, std::vector<LiveRoom*>> openedBy;
};

/// A client's direct way to rooms in its own process. The rooms have to outlive it.
std::unique_ptr<Link> LinkTo(Rooms& rooms);

} // namespace realtime
