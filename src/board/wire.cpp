#include "board/wire.h"

#include "board/fleet.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <ctime>
#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <spdlog/spdlog.h>
#include <stdexcept>

using Json = nlohmann::ordered_json;
using std::chrono::system_clock;

namespace {

/// 0.1f as 0.1, not as the 0.10000000149011612 that the same bits are in double precision.
double Shortest(float number)
{
    char text[32];
    const auto end = std::to_chars(text, text + sizeof text, number).ptr;
    double shortest = number;
    std::from_chars(text, end, shortest);
    return shortest;
}

/// Local time, so that the text says when it was for the player; the offset keeps the moment.
std::string ToText(system_clock::time_point time)
{
    using namespace std::chrono;
    const auto wholeSeconds = floor<seconds>(time);
    const std::time_t moment = system_clock::to_time_t(wholeSeconds);
    std::tm local{};
    localtime_r(&moment, &local);

    std::string text = fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", local.tm_year + 1900, local.tm_mon + 1,
                                   local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec);
    using Ticks = duration<std::int64_t, std::ratio<1, 10'000'000>>;
    if (const auto ticks = floor<Ticks>(time - wholeSeconds).count()) {
        text += fmt::format(".{:07}", ticks);
        text.erase(text.find_last_not_of('0') + 1);
    }
    const long minutes = std::labs(local.tm_gmtoff) / 60;
    return text + fmt::format("{}{:02}:{:02}", local.tm_gmtoff < 0 ? '-' : '+', minutes / 60, minutes % 60);
}

void Require(bool right, const char* what)
{
    if (!right)
        throw std::invalid_argument(what);
}

/// Two digits and the like.
int Number(std::string_view text, std::size_t from, std::size_t length)
{
    int number = 0;
    const std::string_view digits = text.size() < from ? "" : text.substr(from, length);
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    Require(error == std::errc() && end == digits.data() + length && digits.front() != '-', "no date and time");
    return number;
}

system_clock::time_point ToTime(std::string_view text)
{
    using namespace std::chrono;
    const year_month_day day{year{Number(text, 0, 4)}, month(Number(text, 5, 2)), std::chrono::day(Number(text, 8, 2))};
    Require(day.ok(), "no such day");
    system_clock::time_point time =
        sys_days{day} + hours{Number(text, 11, 2)} + minutes{Number(text, 14, 2)} + seconds{Number(text, 17, 2)};

    const std::size_t zone = text.find_first_of("Z+-", 19);
    Require(zone != text.npos, "no offset from UTC");
    double fraction = 0;
    std::from_chars(text.data() + 19, text.data() + zone, fraction);
    time += round<system_clock::duration>(duration<double>(fraction));
    if (text[zone] == 'Z')
        return time;
    const auto offset = hours{Number(text, zone + 1, 2)} + minutes{Number(text, zone + 4, 2)};
    return text[zone] == '-' ? time + offset : time - offset;
}

int PlayerId(const Json& json, const char* name)
{
    const int player = json.at(name);
    Require(player == 1 || player == 2, "no such player");
    return player;
}

ShipInfo ReadShip(const Json& json)
{
    const auto& position = json.at("Position");
    return {.index = json.at("Index"),
            .isVertical = json.at("IsVertical"),
            .position = {position.at(0), position.at(1)},
            .tiles = json.at("Tiles")};
}

void Read(const Json& json, ShipData& fleet)
{
    fleet.isHuman = json.at("IsHuman");
    for (const Json& ship : json.at("Ships"))
        fleet.ships.push_back(ReadShip(ship));
    Require(IsLegal(fleet), "not five whole ships apart from each other");
}

void Read(const Json& json, FiredTilesData& shot)
{
    shot = {PlayerId(json, "ReceiverId"), PlayerId(json, "SenderId"), json.at("TilesId")};
    Require(shot.receiverId != shot.senderId, "a shot at oneself");
    Require(std::ranges::all_of(shot.tilesId, [](int tile) { return InRange(tile); }), "a shot beside the board");
}

void Read(const Json& json, TurnData& turn)
{
    turn.playerId = PlayerId(json, "PlayerId");
    turn.remainingActions = json.at("RemainingActions");
    Require(turn.remainingActions >= 1 && turn.remainingActions <= GameConfig::TurnActionsCount,
            "no such number of actions");
}

void Read(const Json& json, OnlineTurnData& turn)
{
    Read(json, static_cast<TurnData&>(turn));
    turn.sentTime = json.at("SentTime");
}

void Read(const Json& json, OfflineTurnData& turn)
{
    Read(json, static_cast<TurnData&>(turn));
    turn.sentTime = ToTime(json.at("SentTime").get_ref<const std::string&>());
}

template <class Record>
std::optional<Record> Parse(std::string_view text, const char* kind)
{
    try {
        Record record;
        Read(Json::parse(text), record);
        return record;
    } catch (const std::exception& error) {
        spdlog::warn("Dropped {} that cannot be: {}", kind, error.what());
        return {};
    }
}

template <class Time>
std::string TurnText(const Time& sentTime, const TurnData& turn)
{
    return Json{{"SentTime", sentTime}, {"PlayerId", turn.playerId}, {"RemainingActions", turn.remainingActions}}
        .dump();
}

} // namespace

std::string ToJson(const ShipData& fleet)
{
    Json ships = Json::array();
    for (const ShipInfo& ship : fleet.ships)
        ships.push_back(Json{{"Index", ship.index},
                             {"IsVertical", ship.isVertical},
                             {"Position", {Shortest(ship.position.x), Shortest(ship.position.y)}},
                             {"Tiles", ship.tiles}});
    return Json{{"IsHuman", fleet.isHuman}, {"Ships", ships}}.dump();
}

std::string ToJson(const FiredTilesData& shot)
{
    return Json{{"ReceiverId", shot.receiverId}, {"SenderId", shot.senderId}, {"TilesId", shot.tilesId}}.dump();
}

std::string ToJson(const OnlineTurnData& turn) { return TurnText(turn.sentTime, turn); }
std::string ToJson(const OfflineTurnData& turn) { return TurnText(ToText(turn.sentTime), turn); }

std::optional<ShipData> ParseShipData(std::string_view text) { return Parse<ShipData>(text, "a fleet"); }
std::optional<FiredTilesData> ParseFiredTilesData(std::string_view text)
{
    return Parse<FiredTilesData>(text, "a shot");
}
std::optional<OnlineTurnData> ParseOnlineTurnData(std::string_view text)
{
    return Parse<OnlineTurnData>(text, "a turn");
}
std::optional<OfflineTurnData> ParseOfflineTurnData(std::string_view text)
{
    return Parse<OfflineTurnData>(text, "a turn");
}

float SecondsLeft(const OnlineTurnData& turn, double now)
{
    constexpr double whole = GameConfig::PlayerTurnTime;
    return static_cast<float>(std::clamp(turn.sentTime + whole - now, 0., whole));
}
