#pragma once

#include "online/realtime/link.h"
#include "online/realtime/referee.h"

#include <algorithm>
#include <functional>
#include <limits>
#include <optional>
#include <set>

namespace realtime {

class ServerRoom;

constexpr double never = std::numeric_limits<double>::infinity();

/// The most rooms for a user, an address, or all players together.
struct RoomLimit {
    std::string name;
    std::size_t maxRooms;
};

/// A connected client.
struct Connection {
    int number;
    std::string userId;
    std::function<void(const RoomEvent&)> deliver;
    double lastHeard; ///< On a clock that stops while the server process is suspended.
    std::vector<RoomLimit> roomLimits;
    ServerRoom* room = nullptr;
};

/// A room and its seats, ordered by player number. While any player is connected, the owner is one of them.
class ServerRoom {
public:
    /// `seconds` is the server's clock. `refusals` counts the changes rejected by the referee. Both must outlive this
    /// object.
    ServerRoom(const request::CreateRoom& request, const std::string& creator, const MakeReferee& makeReferee,
               const std::function<double()>& seconds, Refusals& refusals);

    /// Data that `Rooms` keeps about the room.
    struct Notes {
        int number = 0; ///< In order of creation.
        std::vector<RoomLimit> roomLimits;
        bool hasMatch = false; ///< Whether a second player has joined.
        bool hasEnded = false;
        std::pair<int, int> rank; ///< Position in the lists of open rooms below.
        std::set<std::string> lists;
        double dueAt = never;
    };
    Notes notes;

    const std::string& Name() const { return name; }
    bool IsDeserted() const { return std::ranges::none_of(seats, IsActive); }
    std::size_t PlayerCount() const { return seats.size(); }
    bool IsOpen() const { return state.open && state.visible && std::ssize(seats) < state.maxPlayers && !IsDeserted(); }
    /// The lists of open rooms that contain this room.
    std::set<std::string> Lists() const;
    /// The list that contains all rooms for this request.
    static std::string ListFor(const request::JoinRandomRoom& request);
    bool Suits(const request::JoinRandomRoom& request, const std::string& userId) const;
    bool HasSeat(const std::string& userId) const;
    bool HasResult() const { return table.HasResult(); }
    /// The number of the connection that uses the user's seat, or 0 if the player is away.
    int ConnectionOf(const std::string& userId) const;

    void Enter(Connection& newcomer);
    /// Reconnects a player, replacing an old connection that still uses the seat.
    void Return(Connection& player);
    void Leave(Connection& player, bool keepsSeat);

    void Handle(const Connection& from, const request::SetAccess& access);
    void Handle(const Connection& from, const request::SetRoomProperties& written);
    void Handle(const Connection& from, const request::SetPlayerProperties& written);
    void Handle(const Connection& from, const request::SendEvent& event);

    /// Applies the referee's changes that are due, and removes expired seats.
    void Update();
    /// The time of the next change that happens without player input.
    double NextTime() const;
    bool IsOver() const;

private:
    struct Seat {
        Player player;
        Connection* connection; ///< Null while the player is away.
        int roomChanges = 0;    ///< Number of changes by this player since the last snapshot.
    };

    static auto IsOf(const std::string& userId)
    {
        return [&userId](const Seat& seat) { return seat.player.userId == userId; };
    }
    static bool IsActive(const Seat& seat) { return seat.connection != nullptr; }

    Seat& SeatOf(const Connection& connection) { return *std::ranges::find(seats, &connection, &Seat::connection); }
    /// How long an absent player's seat and an empty room are kept, in seconds. Clients cannot change this.
    double Lifetime() const;
    void ApplyDueChanges();
    void EndSeats();
    void SendToAll(const RoomEvent& event, const Connection* except = nullptr) const;
    void SendSnapshot(const Seat& to) const;

    const std::function<double()>& seconds;
    Refusals& refusals;
    std::string name;
    RoomOptions state; ///< The current options. The properties are in `table`.
    Table table;
    int owner = 0;
    int lastNumber = 0;
    std::vector<Seat> seats;
    double emptySince = 0;
};

} // namespace realtime
