#pragma once

#include "online/realtime/link.h"
#include "online/realtime/referee.h"

#include <algorithm>
#include <functional>
#include <limits>
#include <optional>
#include <set>

namespace realtime {

class LiveRoom;

constexpr double never = std::numeric_limits<double>::infinity();

/// Those whose rooms are counted together: one user, one address, or everybody.
struct Opener {
    std::string name;
    std::size_t mostRooms;
};

/// A client who is connected.
struct Connection {
    int number;
    std::string userId;
    std::function<void(const News&)> deliver;
    double lastHeard; ///< On the clock that stands still while the server sleeps.
    std::vector<Opener> openers;
    LiveRoom* room = nullptr;
};

/// A room with its seats. They stand in the order of their numbers. The owner is active whenever anyone is.
class LiveRoom {
public:
    /// `seconds` is the server's time. What its referee refuses is counted in `refusals`. Both have to outlive it.
    LiveRoom(const request::CreateRoom& wish, const std::string& creator, const MakeReferee& makeReferee,
             const std::function<double()>& seconds, Refusals& refusals);

    /// What the rooms note down about it.
    struct Notes {
        int number = 0; ///< In order of opening.
        std::vector<Opener> openers;
        bool hasMatch = false; ///< Somebody has joined somebody else.
        bool hasEnded = false;
        double resultAt = never;  ///< On the clock of `Connection::lastHeard`.
        std::pair<int, int> rank; ///< In the lists of open rooms that follow.
        std::set<std::string> lists;
        double dueAt = never;
    };
    Notes notes;

    const std::string& Name() const { return name; }
    bool IsDeserted() const { return std::ranges::none_of(seats, IsActive); }
    std::size_t PlayerCount() const { return seats.size(); }
    bool IsOpen() const { return state.open && state.visible && std::ssize(seats) < state.maxPlayers && !IsDeserted(); }
    /// The lists of open rooms where it belongs.
    std::set<std::string> Lists() const;
    /// The list that has all rooms for this wish.
    static std::string ListFor(const request::JoinRandomRoom& wish);
    bool Suits(const request::JoinRandomRoom& wish, const std::string& userId) const;
    bool HasSeat(const std::string& userId) const;
    bool HasResult() const { return table.HasResult(); }
    /// Everybody is there and knows the result.
    bool IsSettled() const;
    /// The number of the connection that holds the user's seat, 0 when the player is away.
    int ConnectionOf(const std::string& userId) const;

    void Enter(Connection& newcomer);
    /// Takes the seat over from a connection that still holds it.
    void Return(Connection& player);
    void Leave(Connection& player, bool becomeInactive);

    void Take(const Connection& from, const request::SetAccess& access);
    void Take(const Connection& from, const request::SetRoomProperties& written);
    void Take(const Connection& from, const request::SetPlayerProperties& written);
    void Take(const Connection& from, const request::SendEvent& event);

    /// What time brings: the referee's word, and the end of seats.
    void Update();
    /// When that is next, if nothing else happens.
    double NextTime() const;
    bool IsOver() const;

private:
    struct Seat {
        Player player;
        Connection* connection; ///< Null while the player is away.
        int roomChanges = 0;    ///< Made by this player since the last snapshot.
    };

    static auto IsOf(const std::string& userId)
    {
        return [&userId](const Seat& seat) { return seat.player.userId == userId; };
    }
    bool KnowsResult(const Connection& player) const;
    static bool IsActive(const Seat& seat) { return seat.connection != nullptr; }

    Seat& SeatOf(const Connection& connection) { return *std::ranges::find(seats, &connection, &Seat::connection); }
    /// Seconds for which a player who is away keeps his seat, and an empty room its players. No opener has a say in it.
    double Lifetime() const;
    void TellWhatFollows();
    void EndSeats();
    void Tell(const News& news, const Connection* except = nullptr) const;
    void SendSnapshot(const Seat& to) const;

    const std::function<double()>& seconds;
    Refusals& refusals;
    std::string name;
    RoomOptions state; ///< As asked for at the start, with what has changed since. Its properties stand in the table.
    Table table;
    int owner = 0;
    int lastNumber = 0;
    std::vector<Seat> seats;
    double emptySince = 0;
};

} // namespace realtime
