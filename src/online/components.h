#pragma once

#include "board/records.h"
#include "ecs/marks.h"
#include "online/realtime/records.h"
#include "online/records.h"

// Players are 1 and 2, a tile is row * 8 + column on its own board. One component a line, as a table.
// clang-format off
// The connection.
struct OnWelcomed {};
struct OnDisconnected { realtime::DisconnectCause value; };
struct OnAuthenticationFailed {};

// Rooms, and the opponent found there.
struct OnJoinedLobby {};
struct OnJoinedRoom {};
struct OnJoinRoomFailed {};
struct OnJoinRandomRoomFailed {};
struct OnPlayerEnteredRoom {};

// The opponent's aim on the own board.
struct ShowNewSelectedTiles : Message { std::vector<int> value; };

// The profiles of both players, each on an entity of its own.
struct PlayerPropertyOwner {
    data::PlayerPropertyOwner value;
    static constexpr auto findOneBy = &PlayerPropertyOwner::value;
};
struct PlayerPropertyUserID { std::string userID; static constexpr auto findOneBy = &PlayerPropertyUserID::userID; };
struct PlayerPropertySpot { PlayerPropertySpots value; };
struct PlayerPropertiesThatChanged : Message {};
