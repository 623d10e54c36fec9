#pragma once

#include "online/realtime/client.h"
#include "online/realtime/link.h"
#include "online/realtime/rooms.h"

#include <gmock/gmock.h>

namespace realtime {

/// A client that records its events as text.
struct Device : Listener {
    explicit Device(std::unique_ptr<Link> link) : client(std::move(link)) { client.Add(*this); }
    Device(Rooms& rooms, const std::string& userId) : Device(LinkTo(rooms))
    {
        client.Connect(userId);
        Frame();
    }

    /// Returns the events since the last call.
    std::vector<std::string> Events() { return std::exchange(events, {}); }
    /// Runs a frame and returns its events.
    std::vector<std::string> Frame()
    {
        events.clear();
        client.Dispatch();
        return Events();
    }

    std::vector<int> Players() const
    {
        std::vector<int> numbers;
        for (const Player& player : client.CurrentRoom()->players)
            numbers.push_back(player.number);
        return numbers;
    }
    std::string Property(std::string_view key) const
    {
        const std::string* value = client.CurrentRoom()->properties.Find(key);
        return value ? *value : "(none)";
    }

    Client client;

private:
    static std::string Text(const Player& player)
    {
        return std::to_string(player.number) + (player.isInactive ? " inactive" : "");
    }
    static std::string Text(const Properties& properties)
    {
        std::string text;
        for (const auto& [key, value] : properties)
            text += ' ' + key + '=' + value;
        return text;
    }

    void Connected() override { events.push_back("connected"); }
    void Welcomed() override { events.push_back("connected to master"); }
    void AuthenticationFailed(const std::string& message) override { events.push_back("not let in: " + message); }
    void Disconnected(DisconnectCause cause) override { events.push_back("disconnected: " + std::string(Name(cause))); }
    void JoinedLobby() override { events.push_back("joined lobby"); }
    void CreatedRoom() override { events.push_back("created room"); }
    void CreateRoomFailed(short, const std::string& message) override { events.push_back("create failed: " + message); }
    void JoinedRoom() override { events.push_back("joined room"); }
    void JoinRoomFailed(short, const std::string& message) override { events.push_back("join failed: " + message); }
    void JoinRandomRoomFailed(short, const std::string& message) override
    {
        events.push_back("random join failed: " + message);
    }
    void LeftRoom() override { events.push_back("left room"); }
    void PlayerEnteredRoom(const Player& player) override { events.push_back("entered: " + Text(player)); }
    void PlayerLeftRoom(const Player& player) override { events.push_back("left: " + Text(player)); }
    void OwnerChanged(const Player& owner) override { events.push_back("owner: " + Text(owner)); }
    void RoomPropertiesChanged(const Properties& changed) override { events.push_back("room:" + Text(changed)); }
    void PlayerPropertiesChanged(const Player& player, const Properties& changed) override
    {
        events.push_back("player " + Text(player) + ":" + Text(changed));
    }
    void EventReceived(std::uint8_t code, const std::string& text) override
    {
        events.push_back("event " + std::to_string(code) + ": " + text);
    }

    std::vector<std::string> events;
};

/// Rooms with a clock that tests advance.
struct RoomsTest : testing::Test {
    double now = 100;
    Rooms rooms{[this] { return now; }};

    /// The first device creates the room, and the others join it in this order.
    void Meet(std::vector<Device*> devices, RoomOptions options = {})
    {
        options.maxPlayers = static_cast<int>(devices.size());
        devices.front()->client.CreateRoom("sea", options);
        devices.front()->Frame();
        for (std::size_t i = 1; i < devices.size(); ++i) {
            devices[i]->client.JoinRandomRoom({}, options.maxPlayers);
            devices[i]->Frame();
        }
        for (Device* device : devices)
            device->Frame();
    }
};

} // namespace realtime
