#pragma once

#include "online/realtime/records.h"

#include <cstdint>
#include <memory>
#include <variant>

namespace realtime {

/// Requests of a client to the rooms.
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

/// Messages from the rooms to a client. Players are identified by number.
namespace event {

struct Welcomed {};
struct Refused { ///< Authentication failed. This ends the connection.
    std::string message;
};
struct Closed { ///< Ends the connection.
    DisconnectCause cause;
};
struct JoinedLobby {};
struct CreatedRoom {}; ///< Followed by `JoinedRoom`.
struct CreateRoomFailed {
    Refusal reason;
};
struct JoinRoomFailed {
    Refusal reason;
};
struct JoinRandomRoomFailed {
    Refusal reason;
};
struct JoinedRoom { ///< A snapshot of the room. All later changes follow in order, without gaps.
    Room room;
};
struct PlayerEntered {
    Player player;
};
struct PlayerLeft {
    int player;
    bool keepsSeat;
};
struct SeatLost { ///< The seat of an inactive player has expired.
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
    /// The number of the receiver's own changes that the room had processed before this one. Later own changes override
    /// it.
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

} // namespace event

using RoomEvent =
    std::variant<event::Welcomed, event::Refused, event::Closed, event::JoinedLobby, event::CreatedRoom,
                 event::CreateRoomFailed, event::JoinRoomFailed, event::JoinRandomRoomFailed, event::JoinedRoom,
                 event::PlayerEntered, event::PlayerLeft, event::SeatLost, event::OwnerChanged, event::AccessChanged,
                 event::RoomPropertiesChanged, event::PlayerPropertiesChanged, event::EventSent>;

/// The connection of one client to the rooms, in the same process or over a network. Messages keep their order in both
/// directions.
class Link {
public:
    virtual ~Link() = default;

    /// The first message is `Welcomed`, `Refused` or `Closed`. Must not be called while open. To return to a match,
    /// pass the value that `Server` had during the match.
    virtual void Open(const std::string& userId, const std::string& server = "") = 0;
    virtual void Send(const Request& request) = 0;
    /// Messages that are still in transit to the client are lost.
    virtual void Close() = 0;

    /// The messages received since the last call. Calling this also keeps the connection alive.
    virtual std::vector<RoomEvent> Receive() = 0;
    /// The rooms' clock in seconds. Valid after the first message, and never runs backwards.
    virtual double ServerTime() const = 0;
    /// The address of the server, or an empty string for rooms in this process. Can change until a room is entered.
    virtual std::string Server() const = 0;
};

} // namespace realtime
