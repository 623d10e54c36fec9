#include "online/realtime/rooms.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>
#include <set>

namespace realtime {

namespace {

/// The name of a list of open rooms.
std::string ListOf(int maxPlayers, const Properties::Entry& property = {})
{
    return std::to_string(maxPlayers) + ' ' + property.first + '\n' + property.second;
}

// A match that was found is spoiled when one of the two leaves at once, or lets the other wait for his fleet. Who does
// so again and again, finds nobody and is found by nobody for longer each time.
constexpr double secondsToSpoil = 10;
constexpr double secondsToMakeUp = 60;
constexpr double firstWait = 5, longestWait = 600;
constexpr int pardonedAtAddress = 3;

// Whoever waited for a fleet in vain meets only people who have shown one, for so long: spoilers who come from
// everywhere would have him again.
constexpr double secondsOfCaution = 60;

/// Whoever is still heard so long after a result has been told it, and does not come back for it.
constexpr double secondsToLearn = 2;

constexpr double never = std::numeric_limits<double>::infinity();

} // namespace

/// A user, an address, or everybody.
struct Rooms::Origin {
    std::size_t mostRooms;
    int pardoned; ///< Matches that may be spoiled without a wait.

    std::vector<LiveRoom*> opened; ///< The oldest first.
    int spoiled = 0;               ///< Matches, less those that were played.
    double waitsUntil = 0;
    double wasFairAt = 0; ///< Was ready for a match then; 0 for never.
    double isCarefulUntil = 0;

    bool Trusts(const Origin& other, double now) const { return now >= isCarefulUntil || other.wasFairAt > 0; }

    void TakeIn(double secondsTogether, double now)
    {
        if (secondsTogether >= secondsToMakeUp)
            spoiled = std::max(0, spoiled - 1);
        else if (secondsTogether < secondsToSpoil && ++spoiled > pardoned)
            waitsUntil = now + std::min(firstWait * std::pow(4, spoiled - pardoned - 1), longestWait);
    }
};

struct Rooms::Connection {
    int number;
    std::string userId;
    std::function<void(const News&)> deliver;
    double lastHeard; ///< In `awakeFor`.
    std::vector<std::shared_ptr<Origin>> origins;
    LiveRoom* room = nullptr;

    Origin& User() const { return *origins[1]; }

    bool MustWait(double now) const
    {
        return std::ranges::any_of(origins, [now](const auto& origin) { return now < origin->waitsUntil; });
    }
};

/// A room with its seats. They stand in the order of their numbers. The owner is active whenever anyone is.
class Rooms::LiveRoom {
public:
    LiveRoom(Rooms& rooms, const request::CreateRoom& wish, const std::string& creator);

    /// What the rooms note down about it.
    struct Notes {
        int number = 0;                               ///< In order of opening.
        std::vector<std::shared_ptr<Origin>> openers; ///< Whose space it takes.
        bool isHidden = false;                        ///< From random joins.
        std::optional<double> metAt;                  ///< When somebody last joined somebody else.
        bool hasMatch = false;
        bool hasEnded = false;
        double resultAt = never; ///< In `awakeFor`.
        Rank rank;               ///< In the lists of open rooms that follow.
        std::set<std::string> lists;
        double dueAt = never;
    };
    Notes notes;

    const std::string& Name() const { return name; }
    bool IsDeserted() const { return std::ranges::none_of(seats, IsActive); }
    std::size_t PlayerCount() const { return seats.size(); }
    bool IsOpen() const { return state.open && state.visible && std::ssize(seats) < state.maxPlayers && !IsDeserted(); }
    /// The lists of open rooms where it belongs. A join looks into the first that it can name.
    std::set<std::string> Lists() const;
    bool Suits(const request::JoinRandomRoom& wish, const std::string& userId) const;
    bool HasSeat(const std::string& userId) const;
    bool HasResult() const { return table.HasResult(); }
    /// Those who are there, and have brought what it takes to begin or not.
    std::vector<Connection*> Present(bool isReady) const;
    /// The number of the connection that holds the user's seat, 0 when the player is away.
    int ConnectionOf(const std::string& userId) const;

    void Enter(Connection& newcomer);
    /// Takes the seat over from a connection that still holds it.
    void Return(Connection& player);
    void Leave(Connection& player, bool becomeInactive);

    void Take(const Connection& from, const request::SetAccess& access);
    void Take(const Connection& from, const request::SetRoomProperties& written);
    void Take(const Connection& from, const request::SetPlayerProperties& written);
    void Take(const Connection& from, const request::SendEvent& event);

    /// What time brings: the referee's word, and the end of seats.
    void Update();
    /// When that is next, if nothing else happens.
    double NextTime() const;
    bool IsOver() const;

private:
    struct Seat {
        Player player;
        Connection* connection; ///< Null while the player is away.
        int roomChanges = 0;    ///< Made by this player since the last snapshot.
    };

    static auto IsOf(const std::string& userId)
    {
        return [&userId](const Seat& seat) { return seat.player.userId == userId; };
    }
    static bool IsActive(const Seat& seat) { return seat.connection != nullptr; }

    Seat& SeatOf(const Connection& connection) { return *std::ranges::find(seats, &connection, &Seat::connection); }
    double Now() const { return rooms.seconds(); }
    /// In seconds.
    double Lifetime(std::chrono::milliseconds asked) const;
    void TellWhatFollows();
    void EndSeats();
    void Tell(const News& news, const Connection* except = nullptr) const;
    void SendSnapshot(const Seat& to) const;

    Rooms& rooms;
    std::string name;
    RoomOptions state; ///< As asked for at the start, with what has changed since. Its properties stand in the table.
    Table table;
    int owner = 0;
    int lastNumber = 0;
    std::vector<Seat> seats;
    double emptySince = 0;
};

Rooms::LiveRoom::LiveRoom(Rooms& rooms, const request::CreateRoom& wish, const std::string& creator)
    : rooms(rooms), name(wish.name), state(wish.options), table({}, rooms.makeReferee)
{
    table.Write(creator, std::exchange(state.properties, {}), Now(), rooms.tally.refusals);
}

bool Rooms::LiveRoom::Suits(const request::JoinRandomRoom& wish, const std::string& userId) const
{
    const auto isListed = [this](const Properties::Entry& expected) {
        const std::string* value = table.Read().Find(expected.first);
        return value && *value == expected.second && std::ranges::count(state.listedKeys, expected.first) > 0;
    };
    return IsOpen() && state.maxPlayers == wish.maxPlayers && !HasSeat(userId) &&
        std::ranges::all_of(wish.expected, isListed);
}

std::set<std::string> Rooms::LiveRoom::Lists() const
{
    std::set<std::string> lists{ListOf(state.maxPlayers)};
    for (const std::string& key : state.listedKeys)
        if (const std::string* value = table.Read().Find(key))
            lists.insert(ListOf(state.maxPlayers, {key, *value}));
    return lists;
}

bool Rooms::LiveRoom::HasSeat(const std::string& userId) const { return std::ranges::any_of(seats, IsOf(userId)); }

std::vector<Rooms::Connection*> Rooms::LiveRoom::Present(bool isReady) const
{
    std::vector<Connection*> present;
    for (const Seat& seat : seats)
        if (seat.connection && table.IsReady(seat.player.userId) == isReady)
            present.push_back(seat.connection);
    return present;
}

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
    table.Arrive(newcomer.userId);
    SendSnapshot(seats.back());
    Tell(news::PlayerEntered{seats.back().player}, &newcomer);
    TellWhatFollows();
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
    table.Arrive(player.userId);
    SendSnapshot(seat);
    Tell(news::PlayerEntered{seat.player}, &player);
}

void Rooms::LiveRoom::Leave(Connection& player, bool becomeInactive)
{
    const bool knowsResult = player.lastHeard > notes.resultAt + secondsToLearn;
    const bool keepsSeat = becomeInactive && state.playerLifetime.count() > 0 && !knowsResult;
    const auto seat = std::ranges::find(seats, &player, &Seat::connection);
    const int number = seat->player.number;
    player.room = nullptr;
    seat->connection = nullptr;
    seat->player.isInactive = true;
    seat->player.awaySince = Now();
    table.Leave(player.userId, Now());
    if (!keepsSeat)
        seats.erase(seat);
    Tell(news::PlayerLeft{number, keepsSeat});

    const auto heir = std::ranges::find_if(seats, IsActive);
    if (heir == seats.end()) {
        emptySince = Now();
    } else if (number == owner) {
        owner = heir->player.number;
        Tell(news::OwnerChanged{owner});
    }
    TellWhatFollows();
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
    ++SeatOf(from).roomChanges;
    const Properties changes = table.Write(from.userId, written.changes, Now(), rooms.tally.refusals);
    const Properties following = table.Follow(Now());
    Properties news = changes;
    news.Merge(following);
    for (const Seat& seat : seats)
        if (const Properties& unknown = seat.connection == &from ? following : news;
            seat.connection && !unknown.empty())
            seat.connection->deliver(news::RoomPropertiesChanged{unknown, seat.roomChanges});
}

void Rooms::LiveRoom::TellWhatFollows()
{
    const Properties following = table.Follow(Now());
    for (const Seat& seat : seats)
        if (seat.connection && !following.empty())
            seat.connection->deliver(news::RoomPropertiesChanged{following, seat.roomChanges});
}

void Rooms::LiveRoom::Take(const Connection& from, const request::SetPlayerProperties& written)
{
    Player& player = SeatOf(from).player;
    Properties changes;
    for (const Properties::Entry& entry : written.changes)
        if (player.properties.HasSpaceFor(entry)) {
            player.properties.Set(entry.first, entry.second);
            changes.Set(entry.first, entry.second);
        }
    if (!changes.empty())
        Tell(news::PlayerPropertiesChanged{player.number, changes}, &from);
}

void Rooms::LiveRoom::Take(const Connection& from, const request::SendEvent& event)
{
    Tell(news::EventSent{event.code, event.text}, &from);
}

void Rooms::LiveRoom::Update()
{
    if (Now() >= table.NextTime())
        TellWhatFollows();
    EndSeats();
}

void Rooms::LiveRoom::EndSeats()
{
    for (auto seat = seats.begin(); seat != seats.end();) {
        if (IsActive(*seat) || Now() - seat->player.awaySince <= Lifetime(state.playerLifetime)) {
            ++seat;
            continue;
        }
        const int number = seat->player.number;
        seat = seats.erase(seat);
        Tell(news::SeatLost{number});
    }
}

double Rooms::LiveRoom::NextTime() const
{
    double next = table.NextTime();
    for (const Seat& seat : seats)
        if (!IsActive(seat))
            next = std::min(next, seat.player.awaySince + Lifetime(state.playerLifetime));
    return IsDeserted() ? std::min(next, emptySince + Lifetime(state.emptyRoomLifetime)) : next;
}

double Rooms::LiveRoom::Lifetime(std::chrono::milliseconds asked) const
{
    return table.HasResult() ? resultLifetime : std::chrono::duration<double>(asked).count();
}

bool Rooms::LiveRoom::IsOver() const
{
    return std::ranges::none_of(seats, IsActive) && Now() - emptySince > Lifetime(state.emptyRoomLifetime);
}

void Rooms::LiveRoom::Tell(const News& news, const Connection* except) const
{
    for (const Seat& seat : seats)
        if (seat.connection && seat.connection != except)
            seat.connection->deliver(news);
}

void Rooms::LiveRoom::SendSnapshot(const Seat& to) const
{
    Room room{name, state.open, state.visible, owner, table.Read(), {}};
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
        if (LiveRoom* room = rooms.FindOpen(wish, client))
            return rooms.Enter(*room, client);
        client.deliver(news::JoinRandomRoomFailed{rooms.IsFull() ? Refusal::Full : Refusal::NoMatch});
    }

    void operator()(const request::CreateRoom& wish) const
    {
        if (client.room)
            return client.deliver(news::CreateRoomFailed{Refusal::AlreadyInARoom});
        if (rooms.Find(wish.name))
            return client.deliver(news::CreateRoomFailed{Refusal::NameTaken});
        if (rooms.IsFull() || !rooms.MakeSpace(client))
            return client.deliver(news::CreateRoomFailed{Refusal::Full});
        client.deliver(news::CreatedRoom{});
        rooms.Enter(rooms.Create(wish, client), client);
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
        rooms.List(*room);
        rooms.End(replaced, DisconnectCause::DisconnectByServerLogic);
    }

    void operator()(const request::LeaveRoom& wish) const
    {
        if (client.room)
            rooms.Leave(client, wish.becomeInactive);
    }

    void operator()(const request::SendEvent& event) const
    {
        if (client.room)
            client.room->Take(client, event);
    }

    void operator()(const auto& toTheRoom) const
    {
        if (!client.room)
            return;
        client.room->Take(client, toTheRoom);
        rooms.List(*client.room);
    }
};

Rooms::Rooms(std::function<double()> seconds, MakeReferee makeReferee, Capacity capacity)
    : seconds(std::move(seconds)),
      makeReferee(std::move(makeReferee)),
      lastUpdate(ServerTime()),
      capacity(capacity),
      everybody(std::make_shared<Origin>(capacity.Rooms(), std::numeric_limits<int>::max()))
{
}

Rooms::~Rooms() = default;

int Rooms::Open(const std::string& userId, std::function<void(const News&)> deliver, const std::string& address)
{
    if (userId.empty()) {
        deliver(news::Refused{"A user id is needed"});
        return 0;
    }
    const int number = ++lastConnection;
    deliver(news::Welcomed{});
    std::vector<std::shared_ptr<Origin>> from{everybody, FindOrigin("user " + userId, capacity.roomsOfUser, 0)};
    if (!address.empty())
        from.push_back(FindOrigin("address " + address, capacity.roomsOfAddress, pardonedAtAddress));
    connections[number] =
        std::make_unique<Connection>(Connection{number, userId, std::move(deliver), awakeFor, std::move(from)});
    return number;
}

void Rooms::Take(int connection, const Request& request)
{
    const auto client = connections.find(connection);
    if (client == connections.end())
        return;
    client->second->lastHeard = awakeFor;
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
    std::vector<LiveRoom*> due;
    for (const auto& [time, room] : dueRooms) {
        if (time.first > now)
            break;
        due.push_back(room);
    }
    for (LiveRoom* room : due) {
        room->Update();
        if (room->IsOver())
            End(*room);
        else
            List(*room);
    }
    ForgetOrigins();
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

Rooms::LiveRoom* Rooms::Find(const std::string& name)
{
    const auto room = rooms.find(name);
    return room == rooms.end() ? nullptr : room->second.get();
}

Rooms::LiveRoom* Rooms::FindOpen(const request::JoinRandomRoom& wish, const Connection& client)
{
    if (isResting)
        return nullptr;
    if (client.MustWait(seconds())) {
        ++tally.refusals["has spoiled matches"];
        return nullptr;
    }
    const auto list = openRooms.find(wish.expected.empty() ? ListOf(wish.maxPlayers)
                                                           : ListOf(wish.maxPlayers, *wish.expected.begin()));
    if (list == openRooms.end())
        return nullptr;
    const auto suits = [&, now = seconds()](const auto& ranked) {
        const Origin &newcomer = client.User(), &opener = *ranked.second->notes.openers[1];
        return newcomer.Trusts(opener, now) && opener.Trusts(newcomer, now) &&
            ranked.second->Suits(wish, client.userId);
    };
    const auto room = std::ranges::find_if(list->second, suits);
    return room == list->second.end() ? nullptr : room->second;
}

void Rooms::List(LiveRoom& room)
{
    Unlist(room);
    if (room.HasResult()) {
        CountEnd(room);
        room.notes.resultAt = std::min(room.notes.resultAt, awakeFor);
    }
    room.notes.dueAt = room.NextTime();
    if (room.notes.dueAt < never)
        dueRooms[{room.notes.dueAt, room.notes.number}] = &room;
    if (!room.IsOpen() || room.notes.isHidden)
        return;
    room.notes.rank = {-static_cast<int>(room.PlayerCount()), room.notes.number};
    room.notes.lists = room.Lists();
    for (const std::string& name : room.notes.lists)
        openRooms[name][room.notes.rank] = &room;
}

void Rooms::Unlist(LiveRoom& room)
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
    for (const auto& origin : client.origins) {
        if (origin->opened.size() < origin->mostRooms)
            continue;
        const auto deserted = std::ranges::find_if(origin->opened, &LiveRoom::IsDeserted);
        if (deserted == origin->opened.end())
            return false;
        End(**deserted);
    }
    return true;
}

Rooms::LiveRoom& Rooms::Create(const request::CreateRoom& wish, const Connection& client)
{
    auto& room = rooms[wish.name] = std::make_unique<LiveRoom>(*this, wish, client.userId);
    room->notes = {.number = ++lastRoom, .openers = client.origins, .isHidden = client.MustWait(seconds())};
    for (const auto& origin : client.origins)
        origin->opened.push_back(room.get());
    return *room;
}

void Rooms::Enter(LiveRoom& room, Connection& newcomer)
{
    if (!room.IsDeserted())
        room.notes.metAt = seconds();
    if (room.notes.metAt && !std::exchange(room.notes.hasMatch, true))
        ++tally.begun;
    room.Enter(newcomer);
    List(room);
}

void Rooms::Leave(Connection& player, bool becomeInactive)
{
    LiveRoom& room = *player.room;
    if (const auto metAt = std::exchange(room.notes.metAt, {})) { // who is left behind in time is not to blame
        const double together = seconds() - *metAt;
        const std::vector<Connection*> laggards =
            together < secondsToSpoil ? std::vector<Connection*>() : room.Present(false);
        for (const Connection* fair : room.Present(true)) {
            fair->User().wasFairAt = seconds();
            fair->User().isCarefulUntil = laggards.empty() ? 0 : seconds() + secondsOfCaution;
        }
        for (const Connection* laggard : laggards)
            for (const auto& origin : laggard->origins)
                origin->TakeIn(0, seconds());
        if (laggards.empty())
            for (const auto& origin : player.origins)
                origin->TakeIn(together, seconds());
    }
    room.Leave(player, becomeInactive);
    const bool mayBeMissed = room.notes.hasMatch && room.PlayerCount() > 0;
    if (room.IsDeserted() && !mayBeMissed)
        End(room);
    else
        List(room);
}

void Rooms::End(LiveRoom& room)
{
    Unlist(room);
    CountEnd(room);
    for (const auto& origin : room.notes.openers)
        std::erase(origin->opened, &room);
    rooms.erase(std::string(room.Name()));
}

void Rooms::CountEnd(LiveRoom& room)
{
    if (room.notes.hasMatch && !std::exchange(room.notes.hasEnded, true))
        ++tally.ended;
}

std::shared_ptr<Rooms::Origin> Rooms::FindOrigin(const std::string& name, std::size_t mostRooms, int pardoned)
{
    std::shared_ptr<Origin>& origin = origins[name];
    if (!origin)
        origin = std::make_shared<Origin>(mostRooms, pardoned);
    return origin;
}

void Rooms::ForgetOrigins()
{
    const double now = seconds();
    if (now < nextForgetting)
        return;
    nextForgetting = now + 60;
    std::erase_if(origins, [now](const auto& entry) {
        const auto& [name, origin] = entry;
        return origin.use_count() == 1 && now > std::max(origin->waitsUntil, origin->wasFairAt) + longestWait;
    });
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
