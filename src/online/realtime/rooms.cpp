#include "online/realtime/rooms.h"

#include "online/realtime/server_room.h"

#include <limits>

namespace realtime {

/// Handles the requests of one connection.
struct Rooms::RequestHandler {
    Rooms& rooms;
    Connection& client;

    void operator()(const request::JoinLobby&) const { client.deliver(event::JoinedLobby{}); }

    void operator()(const request::JoinRandomRoom& request) const
    {
        if (client.room)
            return client.deliver(event::JoinRandomRoomFailed{Refusal::AlreadyInARoom});
        if (ServerRoom* room = rooms.FindOpen(request, client))
            return rooms.Enter(*room, client);
        client.deliver(event::JoinRandomRoomFailed{rooms.IsFull() ? Refusal::Full : Refusal::NoMatch});
    }

    void operator()(const request::CreateRoom& request) const
    {
        if (client.room)
            return client.deliver(event::CreateRoomFailed{Refusal::AlreadyInARoom});
        if (rooms.Find(request.name))
            return client.deliver(event::CreateRoomFailed{Refusal::NameTaken});
        if (rooms.IsFull() || !rooms.MakeSpace(client))
            return client.deliver(event::CreateRoomFailed{Refusal::Full});
        client.deliver(event::CreatedRoom{});
        rooms.Enter(rooms.Create(request, client), client);
    }

    void operator()(const request::RejoinRoom& request) const
    {
        if (client.room)
            return client.deliver(event::JoinRoomFailed{Refusal::AlreadyInARoom});
        ServerRoom* room = rooms.Find(request.name);
        if (!room)
            return client.deliver(event::JoinRoomFailed{Refusal::NoRoom});
        if (!room->HasSeat(client.userId))
            return client.deliver(event::JoinRoomFailed{Refusal::NoSeat});
        const int replaced = room->ConnectionOf(client.userId);
        rooms.Return(*room, client);
        rooms.End(replaced, DisconnectCause::DisconnectByServerLogic);
    }

    void operator()(const request::LeaveRoom& request) const
    {
        if (client.room)
            rooms.Leave(client, request.becomeInactive);
    }

    void operator()(const request::SendEvent& event) const
    {
        if (client.room)
            client.room->Handle(client, event);
    }

    void operator()(const auto& toTheRoom) const
    {
        if (!client.room)
            return;
        client.room->Handle(client, toTheRoom);
        rooms.List(*client.room);
    }
};

Rooms::Rooms(std::function<double()> seconds, MakeReferee makeReferee, Capacity capacity)
    : seconds(std::move(seconds)), makeReferee(std::move(makeReferee)), lastUpdate(ServerTime()), capacity(capacity)
{
}

Rooms::~Rooms() = default;

int Rooms::Open(const std::string& userId, std::function<void(const RoomEvent&)> deliver, const std::string& address)
{
    if (userId.empty()) {
        deliver(event::Refused{"A user id is needed"});
        return 0;
    }
    const int number = ++lastConnection;
    deliver(event::Welcomed{});
    std::vector<RoomLimit> roomLimits{{"everybody", capacity.Rooms()}, {"user " + userId, capacity.roomsOfUser}};
    if (!address.empty())
        roomLimits.push_back({"address " + address, capacity.roomsOfAddress});
    connections[number] =
        std::make_unique<Connection>(Connection{number, userId, std::move(deliver), awakeFor, std::move(roomLimits)});
    return number;
}

void Rooms::Handle(int connection, const Request& request)
{
    const auto client = connections.find(connection);
    if (client == connections.end())
        return;
    client->second->lastHeard = awakeFor;
    std::visit(RequestHandler{*this, *client->second}, request);
}

void Rooms::KeepAlive(int connection)
{
    if (const auto client = connections.find(connection); client != connections.end())
        client->second->lastHeard = awakeFor;
}

void Rooms::Close(int connection)
{
    const auto client = connections.find(connection);
    if (client == connections.end())
        return;
    if (client->second->room)
        Leave(*client->second, true);
    connections.erase(client);
}

void Rooms::Update()
{
    const double now = seconds();
    awakeFor += std::min(now - lastUpdate, 1.0);
    lastUpdate = now;
    EndSilent();
    std::vector<ServerRoom*> due;
    for (const auto& [time, room] : dueRooms) {
        if (time.first > now)
            break;
        due.push_back(room);
    }
    for (ServerRoom* room : due) {
        room->Update();
        if (room->IsOver())
            End(*room);
        else
            List(*room);
    }
}

void Rooms::EndSilent()
{
    if (awakeFor <= nextSilence)
        return;
    double longest = awakeFor;
    for (auto next = connections.begin(); next != connections.end();) {
        const Connection& client = *next++->second;
        if (awakeFor - client.lastHeard > silenceLimit)
            End(client.number, DisconnectCause::ClientTimeout);
        else
            longest = std::min(longest, client.lastHeard);
    }
    nextSilence = longest + silenceLimit;
}

ServerRoom* Rooms::Find(const std::string& name)
{
    const auto room = rooms.find(name);
    return room == rooms.end() ? nullptr : room->second.get();
}

ServerRoom* Rooms::FindOpen(const request::JoinRandomRoom& request, const Connection& client)
{
    if (isDraining)
        return nullptr;
    const auto list = openRooms.find(ServerRoom::ListFor(request));
    if (list == openRooms.end())
        return nullptr;
    const auto suits = [&](const auto& ranked) { return ranked.second->Suits(request, client.userId); };
    const auto begin = list->second.begin(), end = list->second.end(), middle = list->second.lower_bound(RandomRank());
    auto room = std::find_if(middle, end, suits);
    if (room == end)
        room = std::find_if(begin, end, suits);
    return room == end ? nullptr : room->second;
}

void Rooms::List(ServerRoom& room)
{
    Unlist(room);
    if (room.HasResult())
        CountEnd(room);
    room.notes.dueAt = room.NextTime();
    if (room.notes.dueAt < never)
        dueRooms[{room.notes.dueAt, room.notes.number}] = &room;
    if (!room.IsOpen())
        return;
    room.notes.rank = RandomRank(room.notes.number);
    room.notes.lists = room.Lists();
    for (const std::string& name : room.notes.lists)
        openRooms[name][room.notes.rank] = &room;
}

void Rooms::Unlist(ServerRoom& room)
{
    dueRooms.erase({room.notes.dueAt, room.notes.number});
    for (const std::string& name : std::exchange(room.notes.lists, {})) {
        const auto list = openRooms.find(name);
        list->second.erase(room.notes.rank);
        if (list->second.empty())
            openRooms.erase(list);
    }
}

bool Rooms::MakeSpace(const Connection& client)
{
    for (const RoomLimit& limit : client.roomLimits) {
        const auto found = roomsByLimit.find(limit.name);
        if (found == roomsByLimit.end() || found->second.size() < limit.maxRooms)
            continue;
        const auto deserted = std::ranges::find_if(found->second, &ServerRoom::IsDeserted);
        if (deserted == found->second.end())
            return false;
        End(**deserted);
    }
    return true;
}

ServerRoom& Rooms::Create(const request::CreateRoom& request, const Connection& client)
{
    auto& room = rooms[request.name] =
        std::make_unique<ServerRoom>(request, client.userId, makeReferee, seconds, statistics.refusals);
    room->notes = {.number = ++lastRoom, .roomLimits = client.roomLimits};
    for (const RoomLimit& limit : client.roomLimits)
        roomsByLimit[limit.name].push_back(room.get());
    return *room;
}

void Rooms::Enter(ServerRoom& room, Connection& newcomer)
{
    if (!room.IsDeserted() && !std::exchange(room.notes.hasMatch, true))
        ++statistics.begun;
    room.Enter(newcomer);
    List(room);
}

void Rooms::Return(ServerRoom& room, Connection& player)
{
    room.Return(player);
    List(room);
}

void Rooms::Leave(Connection& player, bool becomeInactive)
{
    ServerRoom& room = *player.room;
    room.Leave(player, becomeInactive);
    const bool mayBeMissed = room.notes.hasMatch && room.PlayerCount() > 0;
    if (room.IsDeserted() && !mayBeMissed)
        End(room);
    else
        List(room);
}

void Rooms::End(ServerRoom& room)
{
    Unlist(room);
    CountEnd(room);
    for (const RoomLimit& limit : room.notes.roomLimits) {
        const auto found = roomsByLimit.find(limit.name);
        std::erase(found->second, &room);
        if (found->second.empty())
            roomsByLimit.erase(found);
    }
    rooms.erase(std::string(room.Name()));
}

void Rooms::CountEnd(ServerRoom& room)
{
    if (room.notes.hasMatch && !std::exchange(room.notes.hasEnded, true))
        ++statistics.ended;
}

void Rooms::End(int connection, DisconnectCause cause)
{
    const auto client = connections.find(connection);
    if (client == connections.end())
        return;
    client->second->deliver(event::Closed{cause});
    Close(connection);
}

} // namespace realtime
