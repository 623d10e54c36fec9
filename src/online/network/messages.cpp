#include "online/network/messages.h"

#include "board/game_config.h"

#include <algorithm>
#include <cctype>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <tuple>
#include <utility>

namespace realtime {

namespace {

using Json = nlohmann::json;

// Fields of all messages, in the order in which they are encoded. Messages start with their name, the records inside
// them do not.
// clang-format off

template <class Record>
constexpr auto form = nullptr;

template <> constexpr std::tuple form<Hello>{"Hello", &Hello::version, &Hello::userId, &Hello::key};
template <> constexpr std::tuple form<Ping>{"Ping", &Ping::sent};
template <> constexpr std::tuple form<Pong>{"Pong", &Pong::sent, &Pong::serverTime};
template <> constexpr std::tuple form<Redirection>{"SentOn", &Redirection::server};

using namespace request;
template <> constexpr std::tuple form<JoinLobby>{"JoinLobby"};
template <> constexpr std::tuple form<JoinRandomRoom>{
    "JoinRandomRoom", &JoinRandomRoom::expected, &JoinRandomRoom::maxPlayers};
template <> constexpr std::tuple form<CreateRoom>{"CreateRoom", &CreateRoom::name, &CreateRoom::options};
template <> constexpr std::tuple form<RejoinRoom>{"RejoinRoom", &RejoinRoom::name};
template <> constexpr std::tuple form<LeaveRoom>{"LeaveRoom", &LeaveRoom::becomeInactive};
template <> constexpr std::tuple form<SetAccess>{"SetAccess", &SetAccess::open, &SetAccess::visible};
template <> constexpr std::tuple form<SetRoomProperties>{"SetRoomProperties", &SetRoomProperties::changes};
template <> constexpr std::tuple form<SetPlayerProperties>{"SetPlayerProperties", &SetPlayerProperties::changes};
template <> constexpr std::tuple form<SendEvent>{"SendEvent", &SendEvent::code, &SendEvent::text};

using namespace event;
template <> constexpr std::tuple form<Welcomed>{"Welcomed"};
template <> constexpr std::tuple form<Refused>{"Refused", &Refused::message};
template <> constexpr std::tuple form<Closed>{"Closed", &Closed::cause};
template <> constexpr std::tuple form<JoinedLobby>{"JoinedLobby"};
template <> constexpr std::tuple form<CreatedRoom>{"CreatedRoom"};
template <> constexpr std::tuple form<CreateRoomFailed>{"CreateRoomFailed", &CreateRoomFailed::reason};
template <> constexpr std::tuple form<JoinRoomFailed>{"JoinRoomFailed", &JoinRoomFailed::reason};
template <> constexpr std::tuple form<JoinRandomRoomFailed>{"JoinRandomRoomFailed", &JoinRandomRoomFailed::reason};
template <> constexpr std::tuple form<JoinedRoom>{"JoinedRoom", &JoinedRoom::room};
template <> constexpr std::tuple form<PlayerEntered>{"PlayerEntered", &PlayerEntered::player};
template <> constexpr std::tuple form<PlayerLeft>{"PlayerLeft", &PlayerLeft::player, &PlayerLeft::keepsSeat};
template <> constexpr std::tuple form<SeatLost>{"SeatLost", &SeatLost::player};
template <> constexpr std::tuple form<OwnerChanged>{"OwnerChanged", &OwnerChanged::player};
template <> constexpr std::tuple form<AccessChanged>{"AccessChanged", &AccessChanged::open, &AccessChanged::visible};
template <> constexpr std::tuple form<RoomPropertiesChanged>{
    "RoomPropertiesChanged", &RoomPropertiesChanged::changes, &RoomPropertiesChanged::ownChangesBefore};
template <> constexpr std::tuple form<PlayerPropertiesChanged>{
    "PlayerPropertiesChanged", &PlayerPropertiesChanged::player, &PlayerPropertiesChanged::changes};
template <> constexpr std::tuple form<EventSent>{"EventSent", &EventSent::code, &EventSent::text};

template <> constexpr std::tuple form<RoomOptions>{"", &RoomOptions::open, &RoomOptions::visible,
    &RoomOptions::maxPlayers, &RoomOptions::properties, &RoomOptions::listedKeys};
template <> constexpr std::tuple form<Room>{
    "", &Room::name, &Room::open, &Room::visible, &Room::owner, &Room::properties, &Room::players};
template <> constexpr std::tuple form<Player>{
    "", &Player::number, &Player::userId, &Player::isLocal, &Player::isInactive, &Player::awaySince, &Player::properties};

// clang-format on

template <class Record>
concept HasForm = !std::is_null_pointer_v<std::remove_const_t<decltype(form<Record>)>>;

/// Calls `visit` with the member pointer of each field.
template <class Record, class Visit>
void ForFields(Visit visit)
{
    std::apply([&](const char*, auto... fields) { (visit(fields), ...); }, form<Record>);
}

// Encoding.

Json Write(const auto& value) { return value; }
Json Write(DisconnectCause cause) { return static_cast<int>(cause); }
Json Write(Refusal reason) { return static_cast<int>(reason); }

Json Write(const Properties& properties)
{
    Json list = Json::array(); // an object would lose the order of the properties
    for (const auto& [key, value] : properties)
        list.insert(list.end(), {key, value});
    return list;
}

template <HasForm Record>
Json Write(const Record& record);

template <class T>
Json Write(const std::vector<T>& values)
{
    Json list = Json::array();
    for (const T& value : values)
        list.push_back(Write(value));
    return list;
}

template <HasForm Record>
void WriteFields(const Record& record, Json& list)
{
    ForFields<Record>([&](auto field) { list.push_back(Write(record.*field)); });
}

template <HasForm Record>
Json Write(const Record& record)
{
    Json list = Json::array();
    WriteFields(record, list);
    return list;
}

template <class... Records>
std::string Text(const std::variant<Records...>& message)
{
    const auto write = []<class Record>(const Record& record) {
        if constexpr (HasForm<Record>) {
            Json list = Json::array({std::get<0>(form<Record>)});
            WriteFields(record, list);
            return list.dump(-1, ' ', false, Json::error_handler_t::replace);
        } else {
            return Text(record);
        }
    };
    return std::visit(write, message);
}

// Decoding. Invalid input throws an exception.

void Require(bool right)
{
    if (!right)
        throw std::invalid_argument("unknown message type");
}

template <class Number>
void ReadWhole(const Json& json, Number& number, std::int64_t least, std::int64_t most)
{
    Require(json.is_number_integer());
    const auto value = json.get<std::int64_t>();
    Require(value >= least && value <= most);
    number = static_cast<Number>(value);
}

void Read(const Json& json, bool& value) { value = json.get<bool>(); }
void Read(const Json& json, int& value) { ReadWhole(json, value, 0, std::numeric_limits<int>::max()); }
void Read(const Json& json, std::uint8_t& value) { ReadWhole(json, value, 0, 255); }
void Read(const Json& json, std::string& value) { value = json.get_ref<const std::string&>(); }

void Read(const Json& json, double& value)
{
    Require(json.is_number());
    value = json;
}

void Read(const Json& json, DisconnectCause& cause)
{
    ReadWhole(json, cause, 0, static_cast<int>(DisconnectCause::ServerTooOld));
}

void Read(const Json& json, Refusal& reason)
{
    ReadWhole(json, reason, static_cast<int>(Refusal::AlreadyInARoom), static_cast<int>(Refusal::Full));
}

void Read(const Json& json, Properties& properties)
{
    Require(json.is_array() && json.size() % 2 == 0 && json.size() <= 2 * maxKeys);
    for (std::size_t i = 0; i < json.size(); i += 2)
        properties.Set(json[i].get_ref<const std::string&>(), json[i + 1].get_ref<const std::string&>());
}

template <HasForm Record>
void Read(const Json& json, Record& record);

template <class T>
void Read(const Json& json, std::vector<T>& values)
{
    Require(json.is_array() && json.size() <= maxKeys);
    for (const Json& value : json)
        Read(value, values.emplace_back());
}

void Check(const auto&) {}

void Check(const RoomOptions& options)
{
    Require(options.maxPlayers >= 1 && options.maxPlayers <= GameConfig::PlayerCount);
}

void Check(const Room& room) { Require(std::ranges::count(room.players, true, &Player::isLocal) == 1); }

/// The address becomes part of a URL, so it must not contain anything but a host and a port.
void Check(const Redirection& sent)
{
    const auto isFit = [](unsigned char letter) {
        return std::isalnum(letter) || std::string_view(".-:[]").find(letter) != std::string_view::npos;
    };
    Require(!sent.server.empty() && sent.server.size() <= 256 && std::ranges::all_of(sent.server, isFit));
}

void Check(const PlayerEntered& entered) { Require(!entered.player.isLocal); }

/// Reads the fields from the array, starting at `place`.
template <HasForm Record>
void ReadFields(const Json& json, std::size_t place, Record& record)
{
    Require(json.is_array() && json.size() == place + std::tuple_size_v<decltype(form<Record>)> - 1);
    ForFields<Record>([&](auto field) { Read(json[place++], record.*field); });
    Check(record);
}

template <HasForm Record>
void Read(const Json& json, Record& record)
{
    ReadFields(json, 0, record);
}

template <class... Records>
bool ReadNamed(const Json& json, std::variant<Records...>& message)
{
    const auto readAs = [&]<class Record>(Record record) {
        if constexpr (HasForm<Record>) {
            if (json.at(0).get_ref<const std::string&>() != std::get<0>(form<Record>))
                return false;
            ReadFields(json, 1, record);
        } else if (!ReadNamed(json, record)) {
            return false;
        }
        message = std::move(record);
        return true;
    };
    return (readAs(Records()) || ...);
}

template <class Message>
std::optional<Message> Parse(std::string_view text)
{
    try {
        Message message;
        if (ReadNamed(Json::parse(text), message))
            return message;
    } catch (const std::exception&) {
    }
    return std::nullopt;
}

} // namespace

std::string ToText(const ClientMessage& message) { return Text(message); }
std::string ToText(const ServerMessage& message) { return Text(message); }

std::optional<ClientMessage> ParseClientMessage(std::string_view text) { return Parse<ClientMessage>(text); }
std::optional<ServerMessage> ParseServerMessage(std::string_view text) { return Parse<ServerMessage>(text); }

} // namespace realtime
