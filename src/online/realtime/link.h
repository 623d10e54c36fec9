#pragma once

#include "online/realtime/records.h"

#include <cstdint>
#include <memory>
#include <variant>

namespace realtime {

/// What a client asks of the rooms.
namespace request {

struct JoinLobby {};
struct JoinRandomRoom {
    Properties expected;
    int maxPlayers;
};
struct CreateRoom {
    std::string name;
    RoomOptions options;
};
struct RejoinRoom {
    std::string name;
};
struct LeaveRoom {
    bool becomeInactive;
};
struct SetAccess {
    bool open;
    bool visible;
};
struct SetRoomProperties {
    Properties changes;
};
struct SetPlayerProperties {
    Properties changes;
};
struct SendEvent {
    std::uint8_t code;
    std::string text;
};

} // namespace request

using Request = std::variant<request::JoinLobby, request::JoinRandomRoom, request::CreateRoom, request::RejoinRoom,
                             request::LeaveRoom, request::SetAccess, request::SetRoomProperties,
                             request::SetPlayerProperties, request::SendEvent>;

/// What the rooms tell a client. Players go by their numbers.
namespace news {

struct Welcomed {};
struct Refused { ///< Not let in; the connection is over.
    std::string message;
};
struct Closed { ///< The connection is over.
    DisconnectCause cause;
};
struct JoinedLobby {};
struct CreatedRoom {}; ///< `JoinedRoom` comes next.
struct CreateRoomFailed {
    Refusal reason;
};
struct JoinRoomFailed {
    Refusal reason;
};
struct JoinRandomRoomFailed {
    Refusal reason;
};
struct JoinedRoom { ///< All that has happened in the room so far; what happens next follows in order, without gaps.
    Room room;
};
struct PlayerEntered {
    Player player;
};
struct PlayerLeft {
    int player;
    bool keepsSeat;
};
struct SeatLost { ///< The seat of a player who had left before.
    int player;
};
struct OwnerChanged {
    int player;
};
struct AccessChanged {
    bool open;
    bool visible;
};
struct RoomPropertiesChanged {
    Properties changes;
    /// How many of the receiver's own changes the room had taken in before this one. Later ones overrule it.
    int ownChangesBefore;
};
struct PlayerPropertiesChanged {
    int player;
    Properties changes;
};
struct EventSent {
    std::uint8_t code;
    std::string text;
};

} // namespace news

using News =
    std::variant<news::Welcomed, news::Refused, news::Closed, news::JoinedLobby, news::CreatedRoom,
                 news::CreateRoomFailed, news::JoinRoomFailed, news::JoinRandomRoomFailed, news::JoinedRoom,
                 news::PlayerEntered, news::PlayerLeft, news::SeatLost, news::OwnerChanged, news::AccessChanged,
                 news::RoomPropertiesChanged, news::PlayerPropertiesChanged, news::EventSent>;

/// One client's way to the rooms: a call within the process, or a network. It keeps the order in both directions.
class Link {
public:
    virtual ~Link() = default;

    /// The first news is `Welcomed`, `Refused` or `Closed`. Never called while open. A match goes on where it began:
    /// for the way back, `server` is what `Server` said then.
    virtual void Open(const std::string& userId, const std::string& server = "") = 0;
    virtual void Send(const Request& request) = 0;
    /// What was on its way to the client is lost.
    virtual void Close() = 0;

    /// The news since the last call. Calling it is the client's sign of life.
    virtual std::vector<News> Receive() = 0;
    /// The rooms' clock in seconds, in step from the first news on. Never runs back.
    virtual double ServerTime() const = 0;
    /// Where the rooms are; empty in this process. It may change until a room is entered.
    virtual std::string Server() const = 0;
};

} // namespace realtime
