#include "board/wire.h"

#include "app/json.h"
#include "board/fleet.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <ctime>
#include <fmt/format.h>
#include <spdlog/spdlog.h>

using Json = nlohmann::ordered_json;
using std::chrono::system_clock;

namespace {

struct DatedTurn : TurnData {
    std::string sentTime;
};

} // namespace

template <>
inline constexpr std::tuple form<ShipInfo>{Named{"Index", &ShipInfo::index}, Named{"IsVertical", &ShipInfo::isVertical},
                                           Named{"Position", &ShipInfo::position}, Named{"Tiles", &ShipInfo::tiles}};
template <>
inline constexpr std::tuple form<ShipData>{Named{"IsHuman", &ShipData::isHuman}, Named{"Ships", &ShipData::ships}};
template <>
inline constexpr std::tuple form<FiredTilesData>{Named{"ReceiverId", &FiredTilesData::receiverId},
                                                 Named{"SenderId", &FiredTilesData::senderId},
                                                 Named{"TilesId", &FiredTilesData::tilesId}};
template <>
inline constexpr std::tuple form<OnlineTurnData>{Named{"SentTime", &OnlineTurnData::sentTime},
                                                 Named{"PlayerId", &TurnData::playerId},
                                                 Named{"RemainingActions", &TurnData::remainingActions}};
template <>
inline constexpr std::tuple form<DatedTurn>{Named{"SentTime", &DatedTurn::sentTime},
                                            Named{"PlayerId", &TurnData::playerId},
                                            Named{"RemainingActions", &TurnData::remainingActions}};

/// Two numbers.
void Read(const nlohmann::json& json, Vector& point)
{
    detail::Read(json.at(0), point.x);
    detail::Read(json.at(1), point.y);
}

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

/// Two digits and the like.
std::optional<int> Number(std::string_view text, std::size_t from, std::size_t length)
{
    int number = 0;
    const std::string_view digits = text.size() < from ? "" : text.substr(from, length);
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    const bool isWhole = error == std::errc() && end == digits.data() + length && digits.front() != '-';
    return isWhole ? std::optional(number) : std::nullopt;
}

std::optional<system_clock::time_point> ToTime(std::string_view text)
{
    using namespace std::chrono;
    const std::size_t zone = std::min(text.find_first_of("Z+-", 19), text.size());
    const bool isUtc = text.substr(zone) == "Z";
    const auto years = Number(text, 0, 4), months = Number(text, 5, 2), days = Number(text, 8, 2);
    const auto hour = Number(text, 11, 2), minute = Number(text, 14, 2), second = Number(text, 17, 2);
    const auto aheadHours = isUtc ? 0 : Number(text, zone + 1, 2), aheadMinutes = isUtc ? 0 : Number(text, zone + 4, 2);
    if (!years || !months || !days || !hour || !minute || !second || !aheadHours || !aheadMinutes)
        return {};
    const year_month_day day{year{*years}, month(*months), std::chrono::day(*days)};
    if (!day.ok())
        return {};
    double fraction = 0;
    std::from_chars(text.data() + 19, text.data() + zone, fraction);
    const auto offset = hours{*aheadHours} + minutes{*aheadMinutes};
    return sys_days{day} + hours{*hour} + minutes{*minute} + seconds{*second} +
        round<system_clock::duration>(duration<double>(fraction)) - (text[zone] == '-' ? -offset : offset);
}

bool IsPlayer(int id) { return id == 1 || id == 2; }

bool IsSound(const ShipData& fleet) { return IsLegal(fleet); }

bool IsSound(const FiredTilesData& shot)
{
    return IsPlayer(shot.receiverId) && IsPlayer(shot.senderId) && shot.receiverId != shot.senderId &&
        std::ranges::all_of(shot.tilesId, [](int tile) { return InRange(tile); });
}

bool IsSound(const TurnData& turn)
{
    return IsPlayer(turn.playerId) && turn.remainingActions >= 1 &&
        turn.remainingActions <= GameConfig::TurnActionsCount;
}

template <class Record>
std::optional<Record> Parse(std::string_view text, const char* kind)
{
    auto record = ReadJson<Record>(text);
    if (record && IsSound(*record))
        return record;
    spdlog::warn("Dropped {} that cannot be", kind);
    return {};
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
    const auto turn = Parse<DatedTurn>(text, "a turn");
    const auto time = turn ? ToTime(turn->sentTime) : std::nullopt;
    return time ? std::optional(OfflineTurnData{*turn, *time}) : std::nullopt;
}

float SecondsLeft(const OnlineTurnData& turn, double now)
{
    constexpr double whole = GameConfig::PlayerTurnTime;
    return static_cast<float>(std::clamp(turn.sentTime + whole - now, 0., whole));
}
