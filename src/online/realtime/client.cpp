#include "online/realtime/client.h"

#include "online/realtime/link.h"

#include <algorithm>

namespace realtime {

namespace {

Player* Find(Room& room, int number)
{
    const auto found = std::ranges::find(room.players, number, &Player::number);
    return found == room.players.end() ? nullptr : &*found;
}

} // namespace

template <class... Parameters, class... Values>
void Client::Report(void (Listener::*callback)(Parameters...), const Values&... values)
{
    // Iterate by index, because callbacks can add and remove listeners.
    for (std::size_t i = 0; i < listeners.size(); ++i)
        (listeners[i]->*callback)(values...);
}

/// Updates the client's state for each message from the rooms, and notifies the listeners.
struct Client::Reader {
    Client& client;

    void operator()(const event::Welcomed&) const
    {
        client.state = State::Connected;
        client.Report(&Listener::Connected);
        client.Report(&Listener::Welcomed);
    }

    void operator()(const event::Refused& refused) const
    {
        End();
        client.Report(&Listener::AuthenticationFailed, refused.message);
        client.Report(&Listener::Disconnected, DisconnectCause::AuthenticationFailed);
    }

    void operator()(const event::Closed& closed) const
    {
        End();
        client.Report(&Listener::Disconnected, closed.cause);
    }

    void operator()(const event::JoinedLobby&) const { client.Report(&Listener::JoinedLobby); }
    void operator()(const event::CreatedRoom&) const { client.Report(&Listener::CreatedRoom); }
    void operator()(const event::CreateRoomFailed& failed) const
    {
        client.ReportFailure(&Listener::CreateRoomFailed, failed.reason);
    }
    void operator()(const event::JoinRoomFailed& failed) const
    {
        client.ReportFailure(&Listener::JoinRoomFailed, failed.reason);
    }
    void operator()(const event::JoinRandomRoomFailed& failed) const
    {
        client.ReportFailure(&Listener::JoinRandomRoomFailed, failed.reason);
    }

    void operator()(const event::JoinedRoom& joined) const
    {
        client.room = joined.room;
        client.ownChanges = 0;
        client.lastOwnChange.clear();
        client.Report(&Listener::JoinedRoom);
    }

    /// Ignores late messages from a room that was already left, and reports that this client itself has joined or left.
    void operator()(const auto& fromTheRoom) const
    {
        if (client.room)
            Handle(*client.room, fromTheRoom);
    }

private:
    void End() const
    {
        client.state = State::Disconnected;
        client.room.reset();
        ++client.endedConnections;
    }

    void Handle(Room& room, const event::PlayerEntered& entered) const
    {
        const Player player = entered.player;
        if (IsLocal(player.number))
            return;
        if (Player* returned = Find(room, player.number))
            *returned = player;
        else
            room.players.push_back(player);
        client.Report(&Listener::PlayerEnteredRoom, player);
    }

    void Handle(Room& room, const event::PlayerLeft& left) const
    {
        Player* listed = Find(room, left.player);
        if (!listed || listed->isLocal)
            return;
        listed->isInactive = left.keepsSeat;
        listed->awaySince = client.ServerTime();
        const Player player = *listed;
        if (!left.keepsSeat)
            Remove(room, left.player);
        client.Report(&Listener::PlayerLeftRoom, player);
    }

    void Handle(Room& room, const event::SeatLost& lost) const
    {
        if (!IsLocal(lost.player))
            Remove(room, lost.player);
    }

    void Handle(Room& room, const event::OwnerChanged& changed) const
    {
        const Player* listed = Find(room, changed.player);
        if (!listed)
            return;
        room.owner = changed.player;
        const Player owner = *listed;
        client.Report(&Listener::OwnerChanged, owner);
    }

    void Handle(Room& room, const event::AccessChanged& access) const
    {
        room.open = access.open;
        room.visible = access.visible;
    }

    void Handle(Room& room, const event::RoomPropertiesChanged& changed) const
    {
        for (const auto& [key, value] : changed.changes) {
            const auto own = client.lastOwnChange.find(key);
            if (own == client.lastOwnChange.end() || own->second <= changed.ownChangesBefore)
                room.properties.Set(key, value);
        }
        client.Report(&Listener::RoomPropertiesChanged, changed.changes);
    }

    void Handle(Room& room, const event::PlayerPropertiesChanged& changed) const
    {
        Player* listed = Find(room, changed.player);
        if (!listed)
            return;
        listed->properties.Merge(changed.changes);
        const Player player = *listed;
        client.Report(&Listener::PlayerPropertiesChanged, player, changed.changes);
    }

    void Handle(Room&, const event::EventSent& event) const
    {
        client.Report(&Listener::EventReceived, event.code, event.text);
    }

    bool IsLocal(int number) const { return client.LocalPlayer()->number == number; }

    static void Remove(Room& room, int number)
    {
        std::erase_if(room.players, [number](const Player& player) { return player.number == number; });
    }
};

Client::Client(std::unique_ptr<Link> link, OfflineRooms offlineRooms)
    : link(std::move(link)), offlineRooms(std::move(offlineRooms))
{
}
Client::~Client() = default;

void Client::Add(Listener& listener) { listeners.push_back(&listener); }
void Client::Remove(Listener& listener) { std::erase(listeners, &listener); }

void Client::Dispatch()
{
    for (const auto& report : std::exchange(due, {}))
        report();
    if (IsOffline() && room && ServerTime() >= offlineTable->NextTime())
        FollowOffline({});
    if (state != State::Connecting && state != State::Connected)
        return;
    const int endedBefore = endedConnections;
    for (const RoomEvent& event : link->Receive()) {
        std::visit(Reader{*this}, event);
        if (endedConnections != endedBefore)
            return;
    }
}

void Client::Connect(const std::string& userId, const std::string& server)
{
    if (state == State::Connecting || state == State::Connected)
        return;
    room.reset();
    this->userId = userId;
    state = State::Connecting;
    link->Open(userId, server);
}

void Client::StartOfflineMode(const std::string& userId)
{
    if (IsConnected())
        return;
    this->userId = userId;
    state = State::Offline;
    Report(&Listener::Welcomed);
}

void Client::Disconnect()
{
    if (!IsConnected())
        return;
    if (!IsOffline())
        link->Close();
    state = State::Disconnected;
    room.reset();
    ++endedConnections;
    due.push_back([this] { Report(&Listener::Disconnected, DisconnectCause::DisconnectByClientLogic); });
}

void Client::JoinLobby()
{
    if (IsOnline())
        link->Send(request::JoinLobby{});
}

void Client::JoinRandomRoom(const Properties& expected, int maxPlayers)
{
    if (IsOnline())
        link->Send(request::JoinRandomRoom{expected, maxPlayers});
    else if (IsOffline() && room)
        ReportFailure(&Listener::JoinRandomRoomFailed, Refusal::AlreadyInARoom);
    else if (IsOffline())
        EnterOfflineRoom(std::string(offlineRoom), expected);
}

void Client::CreateRoom(const std::string& name, const RoomOptions& options)
{
    if (IsOnline()) {
        link->Send(request::CreateRoom{name, options});
    } else if (IsOffline() && room) {
        ReportFailure(&Listener::CreateRoomFailed, Refusal::AlreadyInARoom);
    } else if (IsOffline()) {
        Report(&Listener::CreatedRoom);
        EnterOfflineRoom(name, options.properties);
    }
}

void Client::RejoinRoom(const std::string& name)
{
    if (IsOnline())
        link->Send(request::RejoinRoom{name});
    else if (IsOffline())
        ReportFailure(&Listener::JoinRoomFailed, Refusal::OnlineOnly);
}

void Client::JoinRoom(const std::string& name, const Properties& table)
{
    if (IsOnline())
        due.push_back([this] { ReportFailure(&Listener::JoinRoomFailed, Refusal::OfflineOnly); });
    else if (IsOffline() && room)
        ReportFailure(&Listener::JoinRoomFailed, Refusal::AlreadyInARoom);
    else if (IsOffline())
        EnterOfflineRoom(name, table);
}

void Client::LeaveRoom(bool becomeInactive)
{
    if (!room)
        return;
    room.reset();
    if (IsOffline())
        return Report(&Listener::LeftRoom);
    link->Send(request::LeaveRoom{becomeInactive});
    due.push_back([this] { Report(&Listener::LeftRoom); });
}

void Client::SetOpen(bool open)
{
    if (IsOwner())
        SetAccess(open, room->visible);
}

void Client::SetVisible(bool visible)
{
    if (IsOwner())
        SetAccess(room->open, visible);
}

void Client::SetRoomProperties(const Properties& changes)
{
    if (!room)
        return;
    if (IsOffline()) {
        Refusals refusals;
        return FollowOffline(offlineTable->Write(userId, changes, ServerTime(), refusals));
    }
    room->properties.Merge(changes);
    if (IsOnline()) {
        ++ownChanges;
        for (const auto& [key, value] : changes)
            lastOwnChange[key] = ownChanges;
        link->Send(request::SetRoomProperties{changes});
    }
    Report(&Listener::RoomPropertiesChanged, changes);
}

void Client::SetPlayerProperties(const Properties& changes)
{
    if (!room)
        return;
    Player& player = *Find(*room, LocalPlayer()->number);
    player.properties.Merge(changes);
    if (IsOnline())
        link->Send(request::SetPlayerProperties{changes});
    Report(&Listener::PlayerPropertiesChanged, Player(player), changes);
}

void Client::SendEvent(std::uint8_t code, const std::string& text)
{
    if (room && IsOnline())
        link->Send(request::SendEvent{code, text});
}

bool Client::IsOwner() const { return room && room->owner == LocalPlayer()->number; }

const Player* Client::LocalPlayer() const
{
    return room ? &*std::ranges::find_if(room->players, &Player::isLocal) : nullptr;
}

double Client::ServerTime() const { return IsOffline() ? offlineRooms.seconds() : link->ServerTime(); }
std::string Client::Server() const { return link->Server(); }

void Client::ReportFailure(void (Listener::*failed)(short, const std::string&), Refusal reason)
{
    Report(failed, static_cast<short>(reason), Message(reason));
}

void Client::EnterOfflineRoom(const std::string& name, const Properties& table)
{
    offlineTable.emplace(table, offlineRooms.makeReferee);
    offlineTable->Arrive(userId);
    room = Room{name, true, true, 1, table, {{1, userId, true}}};
    Report(&Listener::JoinedRoom);
    if (room)
        FollowOffline({});
}

void Client::FollowOffline(Properties changes)
{
    changes.Merge(offlineTable->Follow(ServerTime()));
    if (changes.empty())
        return;
    room->properties.Merge(changes);
    Report(&Listener::RoomPropertiesChanged, changes);
}

void Client::SetAccess(bool open, bool visible)
{
    room->open = open;
    room->visible = visible;
    if (IsOnline())
        link->Send(request::SetAccess{open, visible});
}

} // namespace realtime
