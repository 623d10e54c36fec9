#pragma once

#include "online/realtime/client.h"

class Context;

/// What players tell each other in a room without storing it.
namespace PhotonEventCodes {
constexpr std::uint8_t Selected = 1; ///< the tiles under the aim, as a list
constexpr std::uint8_t Voice = 2;    ///< a packet of speech, in base64
} // namespace PhotonEventCodes

/// Turns what a client of the rooms reports into entities. They wait for the next run of the systems.
class PhotonCallbacksService final : public realtime::Listener {
public:
    /// Both have to outlive it.
    PhotonCallbacksService(realtime::Client& client, Context& game);
    ~PhotonCallbacksService() override;

    void Connected() override;
    void ConnectedToMaster() override;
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
