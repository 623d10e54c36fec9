#pragma once

#include "board/records.h"
#include "ecs/marks.h"
#include "online/realtime/records.h"
#include "online/records.h"

// Players are numbered 1 and 2. A tile is row * 8 + column on its own board. One component per line.
// clang-format off
// Connection events.
struct OnWelcomed {};
struct OnDisconnected { realtime::DisconnectCause value; };
struct OnAuthenticationFailed {};

// Room events.
struct OnJoinedLobby {};
struct OnJoinedRoom {};
struct OnJoinRoomFailed {};
struct OnJoinRandomRoomFailed {};
struct OnPlayerEnteredRoom {};

// The opponent's aim on the player's board.
struct ShowNewSelectedTiles : Message { std::vector<int> value; };

// The profiles of both players, on one entity each.
struct PlayerPropertyOwner {
    data::PlayerPropertyOwner value;
    static constexpr auto findOneBy = &PlayerPropertyOwner::value;
};
struct PlayerPropertyUserID { std::string userID; static constexpr auto findOneBy = &PlayerPropertyUserID::userID; };
struct PlayerPropertySpot { PlayerPropertySpots value; };
struct PlayerPropertiesThatChanged : Message {};
