#include "board/wire.h"

#include "app/time_text.h"
#include "board/fleet.h"
#include "platform/json.h"

#include <algorithm>
#include <charconv>
#include <cmath>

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

namespace {

/// Converts 0.1f to 0.1 instead of 0.10000000149011612, so that the JSON is short.
double Shortest(float number)
{
    char text[32];
    const auto end = std::to_chars(text, text + sizeof text, number).ptr;
    double shortest = number;
    std::from_chars(text, end, shortest);
    return shortest;
}

} // namespace

// A point is encoded as an array of two numbers.

void Read(const nlohmann::json& json, Vector& point)
{
    detail::Read(json.at(0), point.x);
    detail::Read(json.at(1), point.y);
}

nlohmann::ordered_json Write(const Vector& point) { return {Shortest(point.x), Shortest(point.y)}; }

namespace {

bool IsPlayer(int id) { return id == 1 || id == 2; }

bool IsValid(const ShipData& fleet) { return IsLegal(fleet); }

bool IsValid(const FiredTilesData& shot)
{
    return IsPlayer(shot.receiverId) && IsPlayer(shot.senderId) && shot.receiverId != shot.senderId &&
        std::ranges::all_of(shot.tilesId, [](int tile) { return InRange(tile); });
}

bool IsValid(const TurnData& turn)
{
    return IsPlayer(turn.playerId) && turn.remainingActions >= 1 &&
        turn.remainingActions <= GameConfig::TurnActionsCount;
}

template <class Record>
std::optional<Record> Parse(std::string_view text)
{
    auto record = ReadJson<Record>(text);
    return record && IsValid(*record) ? record : std::nullopt;
}

} // namespace

std::string ToJson(const ShipData& fleet) { return WriteJson(fleet); }
std::string ToJson(const FiredTilesData& shot) { return WriteJson(shot); }
std::string ToJson(const OnlineTurnData& turn) { return WriteJson(turn); }
std::string ToJson(const OfflineTurnData& turn) { return WriteJson(DatedTurn{turn, ToLocalIsoTime(turn.sentTime)}); }

std::optional<ShipData> ParseShipData(std::string_view text) { return Parse<ShipData>(text); }
std::optional<FiredTilesData> ParseFiredTilesData(std::string_view text) { return Parse<FiredTilesData>(text); }
std::optional<OnlineTurnData> ParseOnlineTurnData(std::string_view text) { return Parse<OnlineTurnData>(text); }
std::optional<OfflineTurnData> ParseOfflineTurnData(std::string_view text)
{
    const auto turn = Parse<DatedTurn>(text);
    const auto time = turn ? ParseTime(turn->sentTime) : std::nullopt;
    return time ? std::optional(OfflineTurnData{*turn, *time}) : std::nullopt;
}

float SecondsLeft(const OnlineTurnData& turn, double now)
{
    constexpr double whole = GameConfig::PlayerTurnTime;
    return static_cast<float>(std::clamp(turn.sentTime + whole - now, 0., whole));
}
