#include "online/photon_callbacks_service.h"

#include "ecs/context.h"
#include "match/components.h"
#include "match/room_values.h"
#include "online/components.h"

#include <spdlog/spdlog.h>

PhotonCallbacksService::PhotonCallbacksService(realtime::Client& client, Context& game) : client(client), game(game)
{
    client.Add(*this);
}

PhotonCallbacksService::~PhotonCallbacksService() { client.Remove(*this); }

void PhotonCallbacksService::Connected() { spdlog::info("[Photon] OnConnected"); }

void PhotonCallbacksService::ConnectedToMaster()
{
    spdlog::info("[Photon] OnConnectedToMaster");
    game.Create().Set<OnConnectedToMaster>();
}

void PhotonCallbacksService::AuthenticationFailed(const std::string& message)
{
    spdlog::error("[Photon] OnCustomAuthenticationFailed, debugMessage : {}", message);
    game.Create().Set<OnCustomAuthenticationFailed>();
}

void PhotonCallbacksService::Disconnected(realtime::DisconnectCause cause)
{
    spdlog::info("[Photon] OnDisconnected, cause : {}", Name(cause));
    game.Create().Add<OnDisconnected>(cause);
}

void PhotonCallbacksService::JoinedLobby()
{
    spdlog::info("[Photon] OnJoinedLobby");
    game.Create().Set<OnJoinedLobby>();
}

void PhotonCallbacksService::CreatedRoom() { spdlog::info("[Photon] OnCreatedRoom"); }

void PhotonCallbacksService::CreateRoomFailed(short returnCode, const std::string& message)
{
    spdlog::info("[Photon] OnCreateRoomFailed, returnCode : {}, message : {}", returnCode, message);
}

void PhotonCallbacksService::JoinedRoom()
{
    spdlog::info("[Photon] OnJoinedRoom");
    game.Create().Set<OnJoinedRoom>();
}

void PhotonCallbacksService::JoinRoomFailed(short returnCode, const std::string& message)
{
    spdlog::info("[Photon] OnJoinRoomFailed, returnCode : {}, message : {}", returnCode, message);
    game.Create().Set<OnJoinRoomFailed>();
}

void PhotonCallbacksService::JoinRandomRoomFailed(short returnCode, const std::string& message)
{
    spdlog::info("[Photon] OnJoinRandomFailed, returnCode : {}, message : {}", returnCode, message);
    game.Create().Set<OnJoinRandomRoomFailed>();
}

void PhotonCallbacksService::LeftRoom() { spdlog::info("[Photon] OnLeftRoom"); }

void PhotonCallbacksService::PlayerEnteredRoom(const realtime::Player& player)
{
    spdlog::info("[Photon] OnPlayerEnteredRoom, ActorNum : {}", player.number);
    game.Create().Set<OnPlayerEnteredRoom>();
}

void PhotonCallbacksService::PlayerLeftRoom(const realtime::Player& player)
{
    spdlog::info("[Photon] OnPlayerLeftRoom, ActorNum : {}", player.number);
}

void PhotonCallbacksService::OwnerChanged(const realtime::Player& player)
{
    spdlog::info("[Photon] OnMasterClientSwitched, ActorNum : {}", player.number);
}

void PhotonCallbacksService::RoomPropertiesChanged(const realtime::Properties&)
{
    game.Create().Set<RoomPropertiesThatChanged>();
}

void PhotonCallbacksService::PlayerPropertiesChanged(const realtime::Player&, const realtime::Properties&)
{
    game.Create().Set<PlayerPropertiesThatChanged>();
}

void PhotonCallbacksService::EventReceived(std::uint8_t code, const std::string& text)
{
    if (code != PhotonEventCodes::Selected)
        return;
    if (auto tiles = ParseTiles(text))
        game.Create().Add<ShowNewSelectedTiles>(std::move(*tiles));
}
