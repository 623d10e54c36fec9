#pragma once

#include "online/realtime/client.h"
#include "online/room_event_codes.h"

class Context;

/// Converts the events of the room client to entities, for the next run of the systems.
class RoomCallbacks final : public realtime::Listener {
public:
    /// Both must outlive this object.
    RoomCallbacks(realtime::Client& client, Context& game);
    ~RoomCallbacks() override;

    void Connected() override;
    void Welcomed() override;
    void AuthenticationFailed(const std::string& message) override;
    void Disconnected(realtime::DisconnectCause cause) override;

    void JoinedLobby() override;
    void CreatedRoom() override;
    void CreateRoomFailed(short returnCode, const std::string& message) override;
    void JoinedRoom() override;
    void JoinRoomFailed(short returnCode, const std::string& message) override;
    void JoinRandomRoomFailed(short returnCode, const std::string& message) override;
    void LeftRoom() override;

    void PlayerEnteredRoom(const realtime::Player& player) override;
    void PlayerLeftRoom(const realtime::Player& player) override;
    void OwnerChanged(const realtime::Player& player) override;

    void RoomPropertiesChanged(const realtime::Properties& changed) override;
    void PlayerPropertiesChanged(const realtime::Player& player, const realtime::Properties& changed) override;
    void EventReceived(std::uint8_t code, const std::string& text) override;

private:
    realtime::Client& client;
    Context& game;
};
