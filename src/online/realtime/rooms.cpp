#include "online/realtime/rooms.h"

#include <algorithm>

namespace realtime {

namespace {

bool HasSpace(const Properties& table, const Properties::Entry& written)
{
    std::size_t size = written.first.size() + written.second.size();
    for (const auto& [key, value] : table)
        if (key != written.first)
            size += key.size() + value.size();
    return size <= maxTableSize && (table.size() < maxKeys || table.Find(written.first));
}

/// Stores what `isAccepted`, and returns it.
Properties Store(Properties& table, const Properties& changes, const auto& isAccepted)
{
    Properties stored;
    for (const Properties::Entry& written : changes)
        if (HasSpace(table, written) && isAccepted(written)) {
            table.Set(written.first, written.second);
            stored.Set(written.first, written.second);
        }
    return stored;
}

} // namespace

struct Rooms::Connection {
    int number;
    std::string userId;
    std::function<void(const News&)> deliver;
    double lastHeard; ///< In `awakeFor`.
    LiveRoom* room = nullptr;
};

/// A room with its seats. They stand in the order of their numbers. The owner is active whenever anyone is.
class Rooms::LiveRoom {
public:
    LiveRoom(const request::CreateRoom& wish, const std::string& creator, const MayWrite& mayWrite);

    const std::string& Name() const { return name; }
    std::size_t PlayerCount() const { return seats.size(); }
    bool Suits(const request::JoinRandomRoom& wish, const std::string& userId) const;
    bool HasSeat(const std::string& userId) const;
    /// The number of the connection that holds the user's seat, 0 when the player is away.
    int ConnectionOf(const std::string& userId) const;

    void Enter(Connection& newcomer);
    /// Takes the seat over from a connection that still holds it.
    void Return(Connection& player);
    void Leave(Connection& player, bool becomeInactive, double now);

    void Take(const Connection& from, const request::SetAccess& access);
    void Take(const Connection& from, const request::SetRoomProperties& written);
    void Take(const Connection& from, const request::SetPlayerProperties& written);
    void Take(const Connection& from, const request::SendEvent& event);

    void EndSeats(double now);
    bool IsOver(double now) const;

private:
    struct Seat {
        Player player;
        Connection* connection; ///< Null while the player is away.
        double awaySince = 0;
        int roomChanges = 0; ///< Made by this player since the last snapshot.
    };

    static auto IsOf(const std::string& userId)
    {
        return [&userId](const Seat& seat) { return seat.player.userId == userId; };
    }
    static bool IsActive(const Seat& seat) { return seat.connection != nullptr; }

    Seat& SeatOf(const Connection& connection) { return *std::ranges::find(seats, &connection, &Seat::connection); }
    /// Returns what was written.
    Properties Write(const Writer& writer, const Properties& changes);
    void Tell(const News& news, const Connection* except = nullptr) const;
    void SendSnapshot(const Seat& to) const;

    const MayWrite& mayWrite;
    std::string name;
    RoomOptions state; ///< As asked for at the start, with what has changed since.
    int owner = 0;
    int lastNumber = 0;
    std::vector<Seat> seats;
    double emptySince = 0;
};

Rooms::LiveRoom::LiveRoom(const request::CreateRoom& wish, const std::string& creator, const MayWrite& mayWrite)
    : mayWrite(mayWrite), name(wish.name), state(wish.options)
{
    state.properties = {};
    Write({creator, 1, true}, wish.options.properties);
}

Properties Rooms::LiveRoom::Write(const Writer& writer, const Properties& changes)
{
    return Store(state.properties, changes, [&](const Properties::Entry& written) {
        return !mayWrite || mayWrite(writer, state.properties, written);
    });
}

bool Rooms::LiveRoom::Suits(const request::JoinRandomRoom& wish, const std::string& userId) const
{
    const auto isListed = [this](const Properties::Entry& expected) {
        const std::string* value = state.properties.Find(expected.first);
        return value && *value == expected.second && std::ranges::count(state.listedKeys, expected.first) > 0;
    };
    return state.open && state.visible && state.maxPlayers == wish.maxPlayers && std::ssize(seats) < state.maxPlayers &&
        std::ranges::any_of(seats, IsActive) && !HasSeat(userId) && std::ranges::all_of(wish.expected, isListed);
}

bool Rooms::LiveRoom::HasSeat(const std::string& userId) const { return std::ranges::any_of(seats, IsOf(userId)); }

int Rooms::LiveRoom::ConnectionOf(const std::string& userId) const
{
    const auto seat = std::ranges::find_if(seats, IsOf(userId));
    return seat != seats.end() && seat->connection ? seat->connection->number : 0;
}

void Rooms::LiveRoom::Enter(Connection& newcomer)
{
    const int number = ++lastNumber;
    if (seats.empty())
        owner = number;
    newcomer.room = this;
    seats.push_back({{.number = number, .userId = newcomer.userId}, &newcomer});
    SendSnapshot(seats.back());
    Tell(news::PlayerEntered{seats.back().player}, &newcomer);
}

void Rooms::LiveRoom::Return(Connection& player)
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
    SendSnapshot(seat);
    Tell(news::PlayerEntered{seat.player}, &player);
}

void Rooms::LiveRoom::Leave(Connection& player, bool becomeInactive, double now)
{
    const bool keepsSeat = becomeInactive && state.playerLifetime.count() > 0;
    const auto seat = std::ranges::find(seats, &player, &Seat::connection);
    const int number = seat->player.number;
    player.room = nullptr;
    seat->connection = nullptr;
    seat->player.isInactive = true;
    seat->awaySince = now;
    if (!keepsSeat)
        seats.erase(seat);
    Tell(news::PlayerLeft{number, keepsSeat});

    const auto heir = std::ranges::find_if(seats, IsActive);
    if (heir == seats.end()) {
        emptySince = now;
    } else if (number == owner) {
        owner = heir->player.number;
        Tell(news::OwnerChanged{owner});
    }
}

void Rooms::LiveRoom::Take(const Connection& from, const request::SetAccess& access)
{
    if (SeatOf(from).player.number != owner)
        return;
    state.open = access.open;
    state.visible = access.visible;
    Tell(news::AccessChanged{access.open, access.visible}, &from);
}

void Rooms::LiveRoom::Take(const Connection& from, const request::SetRoomProperties& written)
{
    Seat& writer = SeatOf(from);
    ++writer.roomChanges;
    const int place = static_cast<int>(&writer - seats.data()) + 1;
    const Properties changes = Write({from.userId, place, writer.player.number == owner}, written.changes);
    if (changes.empty())
        return;
    for (const Seat& seat : seats)
        if (seat.connection && seat.connection != &from)
            seat.connection->deliver(news::RoomPropertiesChanged{changes, seat.roomChanges});
}

void Rooms::LiveRoom::Take(const Connection& from, const request::SetPlayerProperties& written)
{
    Player& player = SeatOf(from).player;
    const Properties changes = Store(player.properties, written.changes, [](const auto&) { return true; });
    if (!changes.empty())
        Tell(news::PlayerPropertiesChanged{player.number, changes}, &from);
}

void Rooms::LiveRoom::Take(const Connection& from, const request::SendEvent& event)
{
    Tell(news::EventSent{event.code, event.text}, &from);
}

void Rooms::LiveRoom::EndSeats(double now)
{
    const double lifetime = std::chrono::duration<double>(state.playerLifetime).count();
    for (auto seat = seats.begin(); seat != seats.end();) {
        if (IsActive(*seat) || now - seat->awaySince <= lifetime) {
            ++seat;
            continue;
        }
        const int number = seat->player.number;
        seat = seats.erase(seat);
        Tell(news::SeatLost{number});
    }
}

bool Rooms::LiveRoom::IsOver(double now) const
{
    const double lifetime = std::chrono::duration<double>(state.emptyRoomLifetime).count();
    return std::ranges::none_of(seats, IsActive) && now - emptySince > lifetime;
}

void Rooms::LiveRoom::Tell(const News& news, const Connection* except) const
{
    for (const Seat& seat : seats)
        if (seat.connection && seat.connection != except)
            seat.connection->deliver(news);
}

void Rooms::LiveRoom::SendSnapshot(const Seat& to) const
{
    Room room{name, state.open, state.visible, owner, state.properties, {}};
    for (const Seat& seat : seats) {
        room.players.push_back(seat.player);
        room.players.back().isLocal = &seat == &to;
    }
    to.connection->deliver(news::JoinedRoom{std::move(room)});
}

/// Serves one connection's requests.
struct Rooms::Desk {
    Rooms& rooms;
    Connection& client;

    void operator()(const request::JoinLobby&) const { client.deliver(news::JoinedLobby{}); }

    void operator()(const request::JoinRandomRoom& wish) const
    {
        if (client.room)
            return client.deliver(news::JoinRandomRoomFailed{Refusal::AlreadyInARoom});
        LiveRoom* best = nullptr;
        for (LiveRoom& room : rooms.rooms)
            if (room.Suits(wish, client.userId) && (!best || room.PlayerCount() > best->PlayerCount()))
                best = &room;
        if (!best)
            return client.deliver(news::JoinRandomRoomFailed{Refusal::NoMatch});
        best->Enter(client);
    }

    void operator()(const request::CreateRoom& wish) const
    {
        if (client.room)
            return client.deliver(news::CreateRoomFailed{Refusal::AlreadyInARoom});
        if (rooms.Find(wish.name))
            return client.deliver(news::CreateRoomFailed{Refusal::NameTaken});
        client.deliver(news::CreatedRoom{});
        rooms.rooms.emplace_back(wish, client.userId, rooms.mayWrite).Enter(client);
    }

    void operator()(const request::RejoinRoom& wish) const
    {
        if (client.room)
            return client.deliver(news::JoinRoomFailed{Refusal::AlreadyInARoom});
        LiveRoom* room = rooms.Find(wish.name);
        if (!room)
            return client.deliver(news::JoinRoomFailed{Refusal::NoRoom});
        if (!room->HasSeat(client.userId))
            return client.deliver(news::JoinRoomFailed{Refusal::NoSeat});
        const int replaced = room->ConnectionOf(client.userId);
        room->Return(client);
        rooms.End(replaced, DisconnectCause::DisconnectByServerLogic);
    }

    void operator()(const request::LeaveRoom& wish) const
    {
        if (client.room)
            client.room->Leave(client, wish.becomeInactive, rooms.seconds());
    }

    void operator()(const auto& toTheRoom) const
    {
        if (client.room)
            client.room->Take(client, toTheRoom);
    }
};

Rooms::Rooms(std::function<double()> seconds, MayWrite mayWrite)
    : seconds(std::move(seconds)), mayWrite(std::move(mayWrite)), lastUpdate(ServerTime())
{
}

Rooms::~Rooms() = default;

int Rooms::Open(const std::string& userId, std::function<void(const News&)> deliver)
{
    if (userId.empty()) {
        deliver(news::Refused{"A user id is needed"});
        return 0;
    }
    const int number = ++lastConnection;
    deliver(news::Welcomed{});
    connections[number] = std::make_unique<Connection>(Connection{number, userId, std::move(deliver), awakeFor});
    return number;
}

void Rooms::Take(int connection, const Request& request)
{
    SignOfLife(connection);
    if (const auto client = connections.find(connection); client != connections.end())
        std::visit(Desk{*this, *client->second}, request);
}

void Rooms::SignOfLife(int connection)
{
    if (const auto client = connections.find(connection); client != connections.end())
        client->second->lastHeard = awakeFor;
}

void Rooms::Close(int connection)
{
    const auto client = connections.find(connection);
    if (client == connections.end())
        return;
    if (LiveRoom* room = client->second->room)
        room->Leave(*client->second, true, seconds());
    connections.erase(client);
}

void Rooms::Update()
{
    const double now = seconds();
    awakeFor += std::min(now - lastUpdate, 1.0);
    lastUpdate = now;
    for (auto next = connections.begin(); next != connections.end();) {
        const Connection& client = *next++->second;
        if (awakeFor - client.lastHeard > silenceLimit)
            End(client.number, DisconnectCause::ClientTimeout);
    }
    for (LiveRoom& room : rooms)
        room.EndSeats(now);
    std::erase_if(rooms, [now](const LiveRoom& room) { return room.IsOver(now); });
}

Rooms::LiveRoom* Rooms::Find(const std::string& name)
{
    const auto room = std::ranges::find(rooms, name, &LiveRoom::Name);
    return room == rooms.end() ? nullptr : &*room;
}

void Rooms::End(int connection, DisconnectCause cause)
{
    const auto client = connections.find(connection);
    if (client == connections.end())
        return;
    client->second->deliver(news::Closed{cause});
    Close(connection);
}

} // namespace realtime
