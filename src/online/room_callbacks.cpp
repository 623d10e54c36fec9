#include "online/room_callbacks.h"

#include "ecs/context.h"
#include "match/components.h"
#include "match/room_values.h"
#include "online/components.h"

#include <spdlog/spdlog.h>

RoomCallbacks::RoomCallbacks(realtime::Client& client, Context& game) : client(client), game(game)
{
    client.Add(*this);
}

RoomCallbacks::~RoomCallbacks() { client.Remove(*this); }

void RoomCallbacks::Connected() { spdlog::info("[Rooms] OnConnected"); }

void RoomCallbacks::Welcomed()
{
    spdlog::info("[Rooms] OnConnectedToMaster");
    game.Create().Set<OnWelcomed>();
}

void RoomCallbacks::AuthenticationFailed(const std::string& message)
{
    spdlog::error("[Rooms] OnCustomAuthenticationFailed, debugMessage : {}", message);
    game.Create().Set<OnAuthenticationFailed>();
}

void RoomCallbacks::Disconnected(realtime::DisconnectCause cause)
{
    spdlog::info("[Rooms] OnDisconnected, cause : {}", Name(cause));
    game.Create().Add<OnDisconnected>(cause);
}

void RoomCallbacks::JoinedLobby()
{
    spdlog::info("[Rooms] OnJoinedLobby");
    game.Create().Set<OnJoinedLobby>();
}

void RoomCallbacks::CreatedRoom() { spdlog::info("[Rooms] OnCreatedRoom"); }

void RoomCallbacks::CreateRoomFailed(short returnCode, const std::string& message)
{
    spdlog::info("[Rooms] OnCreateRoomFailed, returnCode : {}, message : {}", returnCode, message);
}

void RoomCallbacks::JoinedRoom()
{
    spdlog::info("[Rooms] OnJoinedRoom");
    game.Create().Set<OnJoinedRoom>();
}

void RoomCallbacks::JoinRoomFailed(short returnCode, const std::string& message)
{
    spdlog::info("[Rooms] OnJoinRoomFailed, returnCode : {}, message : {}", returnCode, message);
    game.Create().Set<OnJoinRoomFailed>();
}

void RoomCallbacks::JoinRandomRoomFailed(short returnCode, const std::string& message)
{
    spdlog::info("[Rooms] OnJoinRandomFailed, returnCode : {}, message : {}", returnCode, message);
    game.Create().Set<OnJoinRandomRoomFailed>();
}

void RoomCallbacks::LeftRoom() { spdlog::info("[Rooms] OnLeftRoom"); }

void RoomCallbacks::PlayerEnteredRoom(const realtime::Player& player)
{
    spdlog::info("[Rooms] OnPlayerEnteredRoom, ActorNum : {}", player.number);
    game.Create().Set<OnPlayerEnteredRoom>();
}

void RoomCallbacks::PlayerLeftRoom(const realtime::Player& player)
{
    spdlog::info("[Rooms] OnPlayerLeftRoom, ActorNum : {}", player.number);
}

void RoomCallbacks::OwnerChanged(const realtime::Player& player)
{
    spdlog::info("[Rooms] OnMasterClientSwitched, ActorNum : {}", player.number);
}

void RoomCallbacks::RoomPropertiesChanged(const realtime::Properties&)
{
    game.Create().Set<RoomPropertiesThatChanged>();
}

void RoomCallbacks::PlayerPropertiesChanged(const realtime::Player&, const realtime::Properties&)
{
    game.Create().Set<PlayerPropertiesThatChanged>();
}

void RoomCallbacks::EventReceived(std::uint8_t code, const std::string& text)
{
    if (code != RoomEventCodes::Selected)
        return;
    if (auto tiles = ParseTiles(text))
        game.Create().Add<ShowNewSelectedTiles>(std::move(*tiles));
}
