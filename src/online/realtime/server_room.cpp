#include "online/realtime/server_room.h"

#include "board/game_config.h"

namespace realtime {

namespace {

/// Key of a list of open rooms.
std::string ListOf(int maxPlayers, const Properties::Entry& property = {})
{
    return std::to_string(maxPlayers) + ' ' + property.first + '\n' + property.second;
}

} // namespace

ServerRoom::ServerRoom(const request::CreateRoom& request, const std::string& creator, const MakeReferee& makeReferee,
                       const std::function<double()>& seconds, Refusals& refusals)
    : seconds(seconds), refusals(refusals), name(request.name), state(request.options), table({}, makeReferee)
{
    table.Write(creator, std::exchange(state.properties, {}), seconds(), refusals);
}

bool ServerRoom::Suits(const request::JoinRandomRoom& request, const std::string& userId) const
{
    const auto isListed = [this](const Properties::Entry& expected) {
        const std::string* value = table.Read().Find(expected.first);
        return value && *value == expected.second && std::ranges::count(state.listedKeys, expected.first) > 0;
    };
    return IsOpen() && state.maxPlayers == request.maxPlayers && !HasSeat(userId) &&
        std::ranges::all_of(request.expected, isListed);
}

std::set<std::string> ServerRoom::Lists() const
{
    std::set<std::string> lists{ListOf(state.maxPlayers)};
    for (const std::string& key : state.listedKeys)
        if (const std::string* value = table.Read().Find(key))
            lists.insert(ListOf(state.maxPlayers, {key, *value}));
    return lists;
}

std::string ServerRoom::ListFor(const request::JoinRandomRoom& request)
{
    return request.expected.empty() ? ListOf(request.maxPlayers)
                                    : ListOf(request.maxPlayers, *request.expected.begin());
}

bool ServerRoom::HasSeat(const std::string& userId) const { return std::ranges::any_of(seats, IsOf(userId)); }

int ServerRoom::ConnectionOf(const std::string& userId) const
{
    const auto seat = std::ranges::find_if(seats, IsOf(userId));
    return seat != seats.end() && seat->connection ? seat->connection->number : 0;
}

void ServerRoom::Enter(Connection& newcomer)
{
    const int number = ++lastNumber;
    if (seats.empty())
        owner = number;
    newcomer.room = this;
    seats.push_back({{.number = number, .userId = newcomer.userId}, &newcomer});
    table.Arrive(newcomer.userId);
    SendSnapshot(seats.back());
    SendToAll(event::PlayerEntered{seats.back().player}, &newcomer);
    ApplyDueChanges();
}

void ServerRoom::Return(Connection& player)
{
    Seat& seat = *std::ranges::find_if(seats, IsOf(player.userId));
    if (std::ranges::none_of(seats, IsActive))
        owner = seat.player.number;
    if (seat.connection)
        seat.connection->room = nullptr;
    player.room = this;
    seat.connection = &player;
    seat.player.isInactive = false;
    seat.roomChanges = 0;
    table.Arrive(player.userId);
    SendSnapshot(seat);
    SendToAll(event::PlayerEntered{seat.player}, &player);
}

void ServerRoom::Leave(Connection& player, bool keepsSeat)
{
    const auto seat = std::ranges::find(seats, &player, &Seat::connection);
    const int number = seat->player.number;
    player.room = nullptr;
    seat->connection = nullptr;
    seat->player.isInactive = true;
    seat->player.awaySince = seconds();
    table.Leave(player.userId, seconds());
    if (!keepsSeat)
        seats.erase(seat);
    SendToAll(event::PlayerLeft{number, keepsSeat});

    const auto nextOwner = std::ranges::find_if(seats, IsActive);
    if (nextOwner == seats.end()) {
        emptySince = seconds();
    } else if (number == owner) {
        owner = nextOwner->player.number;
        SendToAll(event::OwnerChanged{owner});
    }
    ApplyDueChanges();
}

void ServerRoom::Handle(const Connection& from, const request::SetAccess& access)
{
    if (SeatOf(from).player.number != owner)
        return;
    state.open = access.open;
    state.visible = access.visible;
    SendToAll(event::AccessChanged{access.open, access.visible}, &from);
}

void ServerRoom::Handle(const Connection& from, const request::SetRoomProperties& written)
{
    ++SeatOf(from).roomChanges;
    const Properties changes = table.Write(from.userId, written.changes, seconds(), refusals);
    const Properties following = table.Follow(seconds());
    Properties event = changes;
    event.Merge(following);
    for (const Seat& seat : seats)
        if (const Properties& unknown = seat.connection == &from ? following : event;
            seat.connection && !unknown.empty())
            seat.connection->deliver(event::RoomPropertiesChanged{unknown, seat.roomChanges});
}

void ServerRoom::ApplyDueChanges()
{
    const Properties following = table.Follow(seconds());
    for (const Seat& seat : seats)
        if (seat.connection && !following.empty())
            seat.connection->deliver(event::RoomPropertiesChanged{following, seat.roomChanges});
}

void ServerRoom::Handle(const Connection& from, const request::SetPlayerProperties& written)
{
    Player& player = SeatOf(from).player;
    Properties changes;
    for (const Properties::Entry& entry : written.changes)
        if (player.properties.HasSpaceFor(entry)) {
            player.properties.Set(entry.first, entry.second);
            changes.Set(entry.first, entry.second);
        }
    if (!changes.empty())
        SendToAll(event::PlayerPropertiesChanged{player.number, changes}, &from);
}

void ServerRoom::Handle(const Connection& from, const request::SendEvent& event)
{
    SendToAll(event::EventSent{event.code, event.text}, &from);
}

void ServerRoom::Update()
{
    if (seconds() >= table.NextTime())
        ApplyDueChanges();
    EndSeats();
}

void ServerRoom::EndSeats()
{
    for (auto seat = seats.begin(); seat != seats.end();) {
        if (IsActive(*seat) || seconds() - seat->player.awaySince <= Lifetime()) {
            ++seat;
            continue;
        }
        const int number = seat->player.number;
        seat = seats.erase(seat);
        SendToAll(event::SeatLost{number});
    }
}

double ServerRoom::NextTime() const
{
    double next = table.NextTime();
    for (const Seat& seat : seats)
        if (!IsActive(seat))
            next = std::min(next, seat.player.awaySince + Lifetime());
    return IsDeserted() ? std::min(next, emptySince + Lifetime()) : next;
}

double ServerRoom::Lifetime() const { return table.HasResult() ? Referee::resultLifetime : GameConfig::LongestAbsence; }

bool ServerRoom::IsOver() const { return std::ranges::none_of(seats, IsActive) && seconds() - emptySince > Lifetime(); }

void ServerRoom::SendToAll(const RoomEvent& event, const Connection* except) const
{
    for (const Seat& seat : seats)
        if (seat.connection && seat.connection != except)
            seat.connection->deliver(event);
}

void ServerRoom::SendSnapshot(const Seat& to) const
{
    Room room{name, state.open, state.visible, owner, table.ReadAs(to.player.userId), {}};
    for (const Seat& seat : seats) {
        room.players.push_back(seat.player);
        room.players.back().isLocal = &seat == &to;
    }
    to.connection->deliver(event::JoinedRoom{std::move(room)});
}

} // namespace realtime
