#include "match/match_facts.h"

#include "app/utility.h"
#include "board/aim.h"
#include "board/placement.h"
#include "board/wire.h"
#include "match/room_properties.h"
#include "match/room_values.h"
#include "platform/for_log.h"
#include "platform/json.h"

#include <algorithm>
#include <spdlog/spdlog.h>
#include <stdexcept>

using namespace GameConfig;
using namespace RoomPropertiesKey;

namespace {

using Player = MatchFacts::Player;
using Weapons = std::vector<WeaponData>;

template <class T>
T RequireValue(std::optional<T> value)
{
    Require(value.has_value(), "malformed");
    return *std::move(value);
}

/// The centre of a pattern is always one of its tiles.
bool HasShape(const std::vector<int>& shot, const data::Pattern& pattern)
{
    return shot.size() == pattern.size() && std::ranges::any_of(shot, [&](int center) {
               return CanMoveWeapon(pattern, IDToIndex(center)) &&
                   std::ranges::is_permutation(shot, TilesUnder(pattern, center));
           });
}

/// Returns null for the default weapon.
const WeaponData* WeaponOf(const Player& shooter, const std::vector<int>& shot, const Weapons& weapons)
{
    if (shot.size() == 1)
        return nullptr;
    const auto weapon = std::ranges::find_if(weapons, [&](const WeaponData& weapon) {
        const auto fits = [&](const auto& pattern) { return HasShape(shot, *pattern); };
        return shooter.loads.contains(weapon.key) && std::ranges::any_of(weapon.patterns->All(), fits);
    });
    Require(weapon != weapons.end(), "no weapon of this shape in the loadout");
    Require(shooter.loads.at(weapon->key) == 0, "the weapon is not loaded");
    Require(!shooter.LastSpecial(weapons), "a second special weapon in one turn");
    return &*weapon;
}

// Matches against the bot can outlive the process, so the start of a turn is stored as a date.

constexpr std::chrono::sys_days epoch{};

std::optional<OnlineTurnData> ParseTurn(const std::string& text, bool isDated)
{
    if (!isDated)
        return ParseOnlineTurnData(text);
    const auto turn = ParseOfflineTurnData(text);
    if (!turn)
        return std::nullopt;
    return OnlineTurnData{*turn, std::chrono::duration<double>(turn->sentTime - epoch).count()};
}

std::string ToDatedJson(const OnlineTurnData& turn)
{
    const std::chrono::duration<double> time(turn.sentTime);
    return ToJson(OfflineTurnData{turn, epoch + std::chrono::round<std::chrono::system_clock::duration>(time)});
}

void SetWeapons(Player& player, std::map<std::string, int> loads, const Weapons& weapons)
{
    Require(player.loads.empty(), "weapons already chosen");
    Require(loads.size() <= WeaponSlots, "too many weapons");
    for (const auto& [key, load] : loads) {
        const auto weapon = std::ranges::find(weapons, key, &WeaponData::key);
        Require(weapon != weapons.end(), "unknown weapon");
        Require(load == weapon->startup, "wrong initial load time");
    }
    player.loads = std::move(loads);
}

void SetFleet(Player& player, ShipData fleet)
{
    Require(!player.fleet, "fleet already placed");
    player.fleet = std::make_shared<const ShipData>(std::move(fleet));
}

// The opponent's view of a fleet is encoded as one character per tile: the ship's id if it has sunk, or `unknownShip`
// for a hit on any other ship. Once there is a result, all ships are visible.

constexpr int unknownShip = ShipCount;

std::string SeenShipsOf(const MatchFacts& match, int id)
{
    const Player& player = match[id];
    if (!player.fleet)
        return "";
    const TileSet shotAt = ToSet(player.shotAt);
    std::string seen(TileCount, '.');
    for (const ShipInfo& ship : player.fleet->ships) {
        const bool isKnown = match.loser || IsSunk(ship, shotAt);
        for (const int tile : ship.tiles)
            if (isKnown || shotAt[tile])
                seen[tile] = static_cast<char>('0' + (isKnown ? ship.index : unknownShip));
    }
    return seen;
}

std::optional<ShipData> ParseSeenShips(const std::string& seen)
{
    if (seen.size() != TileCount)
        return std::nullopt;
    ShipData fleet;
    for (int id = 0; id <= unknownShip; ++id) {
        ShipInfo& ship = fleet.ships.emplace_back(ShipInfo{.index = id});
        for (int tile = 0; tile < TileCount; ++tile)
            if (seen[tile] == '0' + id)
                ship.tiles.push_back(tile);
        ship.isVertical = ship.tiles.size() > 1 && ship.tiles[1] == ship.tiles[0] + BoardSize;
    }
    return fleet;
}

} // namespace

bool Player::HasLost() const
{
    const TileSet tiles = ToSet(shotAt);
    return fleet && std::ranges::all_of(fleet->ships, [&](const ShipInfo& ship) { return IsSunk(ship, tiles); });
}

const WeaponData* Player::LastSpecial(const Weapons& weapons) const
{
    const auto weapon = std::ranges::find_if(weapons, [&](const WeaponData& weapon) {
        const auto load = loads.find(weapon.key);
        return load != loads.end() && load->second == weapon.loadTime;
    });
    return weapon == weapons.end() ? nullptr : &*weapon;
}

int MatchFacts::PlayerOf(const std::string& userId) const
{
    const auto player = std::ranges::find(players, userId, &Player::userId);
    return player == players.end() ? 0 : static_cast<int>(player - players.begin()) + 1;
}

bool IsSunk(const ShipInfo& ship, const TileSet& shotAt)
{
    return std::ranges::all_of(ship.tiles, [&](int tile) { return shotAt[tile]; });
}

MatchFacts ReadMatch(const realtime::Properties& table)
{
    const auto read = [&](std::string_view key, auto parse) {
        const std::string* text = table.Find(key);
        auto value = text ? parse(*text) : std::nullopt;
        if (text && !value)
            spdlog::warn("Ignored invalid room property \"{}\": {}", key, ForLog(*text));
        return value;
    };
    const auto asItIs = [](const std::string& text) { return std::optional(text); };
    const auto parseNumber = [](const std::string& text) { return ReadJson<int>(text); };
    const std::string* other = table.Find(UserId[1]);
    const auto parseTurn = [&](const std::string& text) { return ParseTurn(text, other && *other == botUserId); };

    MatchFacts match;
    for (const int id : {1, 2}) {
        Player& player = match[id];
        player.userId = read(UserId[id - 1], asItIs).value_or("");
        player.streak = read(Streak[id - 1], parseNumber).value_or(0);
        auto fleet = read(Ships[id - 1], ParseShipData);
        if (!fleet)
            fleet = read(SeenShips[id - 1], ParseSeenShips);
        if (fleet)
            player.fleet = std::make_shared<const ShipData>(*std::move(fleet));
        player.shotAt = read(DestroyedTiles[id - 1], ParseTiles).value_or(std::vector<int>());
        player.loads = read(WeaponsCoolDown[id - 1], ParseCoolDowns).value_or(std::map<std::string, int>());
    }
    match.hasStarted = read(MatchStart, asItIs) == "True";
    match.turn = read(RoomPropertiesKey::Turn, parseTurn).value_or(OnlineTurnData());
    match.isOver = read(MatchFinish, asItIs) == "True";
    match.loser = read(MatchLoser, ParsePlayerId).value_or(0);
    return match;
}

realtime::Properties Changes(const MatchFacts& before, const MatchFacts& now)
{
    realtime::Properties changes;
    if (now.hasStarted && !before.hasStarted)
        changes.Set(MatchStart, "True");
    for (const int id : {1, 2}) {
        const Player &was = before[id], &is = now[id];
        if (is.userId != was.userId)
            changes.Set(UserId[id - 1], is.userId);
        if (is.shotAt != was.shotAt)
            changes.Set(DestroyedTiles[id - 1], ToJson(is.shotAt));
        if (is.loads != was.loads)
            changes.Set(WeaponsCoolDown[id - 1], ToJson(is.loads));
        if (const std::string seen = SeenShipsOf(now, id); seen != SeenShipsOf(before, id))
            changes.Set(SeenShips[id - 1], seen);
    }
    if (now.turn != before.turn && !now.isOver)
        changes.Set(RoomPropertiesKey::Turn, now[2].userId == botUserId ? ToDatedJson(now.turn) : ToJson(now.turn));
    if (now.isOver && !before.isOver)
        changes.Set(MatchFinish, "True");
    if (now.loser != before.loser) {
        changes.Set(MatchWinner, std::to_string(OpponentOf(now.loser)));
        changes.Set(MatchLoser, std::to_string(now.loser));
    }
    return changes;
}

std::string ApplyEntry(MatchFacts& match, int id, const realtime::Properties::Entry& written, const Weapons& weapons)
{
    const auto& [key, value] = written;
    Player& player = match[id];
    if (key == QuitGame) {
        Require(value == std::to_string(id), "resignation for the other player");
        End(match, match.HasBothFleets() ? id : 0); // without boards, devices cannot show a result
        return value;
    }
    Require(key == Streak[id - 1] || key == Ships[id - 1] || key == WeaponsCoolDown[id - 1],
            "not writable by this player");
    Require(!match.turn.playerId, "the match has already begun");
    if (key == Streak[id - 1]) {
        player.streak = RequireValue(ReadJson<int>(value));
        return std::to_string(player.streak);
    }
    if (key == WeaponsCoolDown[id - 1]) {
        SetWeapons(player, RequireValue(ParseCoolDowns(value)), weapons);
        return ToJson(player.loads);
    }
    SetFleet(player, RequireValue(ParseShipData(value)));
    return ToJson(*player.fleet);
}

void ApplyShot(MatchFacts& match, OnlineTurnData& turn, const FiredTilesData& shot, const Weapons& weapons)
{
    Require(!match.isOver, "the match is over");
    Require(turn.playerId == shot.senderId, "not this player's turn");
    Require(turn.remainingActions > 0, "no shots left in this turn");
    Player &shooter = match[shot.senderId], &target = match[shot.receiverId];
    if (const WeaponData* weapon = WeaponOf(shooter, shot.tilesId, weapons))
        shooter.loads[weapon->key] = weapon->loadTime;
    --turn.remainingActions;
    for (const int tile : shot.tilesId) {
        std::erase(target.shotAt, tile);
        target.shotAt.push_back(tile);
    }
    if (target.HasLost())
        End(match, shot.receiverId);
}

void BeginTurn(MatchFacts& match, int player, double now)
{
    match.turn = {{player, TurnActionsCount}, now};
    for (auto& [weapon, load] : match[player].loads)
        load = std::max(0, load - 1);
}

void End(MatchFacts& match, int loser)
{
    Require(!match.isOver, "the match is over");
    match.isOver = true;
    match.loser = loser;
}
