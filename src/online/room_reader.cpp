#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "board/wire.h"
#include "economy/save_store.h"
#include "match/components.h"
#include "match/rules.h"
#include "online/components.h"
#include "online/realtime/client.h"
#include "online/room_properties.h"
#include "online/room_values.h"
#include "online/systems.h"
#include "player/components.h"
#include "player/player_prefs_keys.h"
#include "progression/components.h"
#include "weapons/components.h"
#include "weapons/weapon_service.h"

namespace {

using Read = void(App& app, const std::string& value);

/// Parks a value until the player or the board it belongs to is there.
template <class Cached, auto parse>
void Park(App& app, const std::string& value)
{
    if (auto parsed = parse(value))
        app.game.Replace<Cached>(std::move(*parsed));
}

template <class Cached, int playerId>
void ParkCoolDowns(App& app, const std::string& value)
{
    if (auto coolDowns = ParseCoolDowns(value, [&](std::string_view key) { return app.weapons.IsWeapon(key); }))
        app.game.Replace<Cached>(std::move(*coolDowns), playerId);
}

std::optional<std::string> AsItIs(std::string_view value) { return std::string(value); }

void ReadMatchStart(App& app, const std::string& value)
{
    if (value != "True")
        return;
    app.game.Set<MatchStarted>();
    app.core.Set<JustPlayedAMatch>();
}

void ReadFire(App& app, const std::string& value)
{
    if (IsRestoring(app.game))
        return; // its tiles are among the destroyed ones
    if (auto shot = ParseFiredTilesData(value)) {
        app.game.Create().Add<FireRoomPropertiesFromPhoton>(*shot);
        app.game.Replace<CachedFire>(std::move(*shot));
    }
}

void ReadTurn(App& app, const std::string& value)
{
    if (app.realtime.IsOffline())
        Park<CachedTurnOffline, ParseOfflineTurnData>(app, value);
    else
        Park<CachedTurnOnline, ParseOnlineTurnData>(app, value);
}

void ReadMatchFinish(App& app, const std::string&)
{
    if (const Entity player = app.game.Holder<Turn>())
        player.Remove<Turn>();
    if (const Entity player = app.game.Holder<TurnTimer>()) {
        player.Remove<TurnTimer>();
        player.Clear<TimeOut>();
    }
    app.game.Set<MatchFinished>();
}

/// Each device marks its own player only. A second result changes nothing: rewards hang on the first.
template <class Result, class Rewards>
void ReadResult(App& app, const std::string& value)
{
    const std::optional<int> id = ParsePlayerId(value);
    const Entity self = app.game.Holder<SelfPlayer>();
    if (!id || !self || self.Get<PlayerID>().value != *id || app.game.Has<Winner>() || app.game.Has<Loser>() ||
        IsRestoring(app.game))
        return;
    self.Set<Result>();
    app.core.Replace<Rewards>(ParseInteger(app.save.GetString(PlayerPrefsKeys::SelectedIslandId, "0")).value_or(0));
}

const std::map<std::string_view, Read*> readers{
    {RoomPropertiesKey::MatchStart, ReadMatchStart},
    {RoomPropertiesKey::UserId[0], Park<CachedPlayerOneUserId, AsItIs>},
    {RoomPropertiesKey::UserId[1], Park<CachedPlayerTwoUserId, AsItIs>},
    {RoomPropertiesKey::Streak[0], Park<CachedPlayerOneStreak, ParseInteger>},
    {RoomPropertiesKey::Streak[1], Park<CachedPlayerTwoStreak, ParseInteger>},
    {RoomPropertiesKey::Ships[0], Park<CachedPlayerOneShips, ParseShipData>},
    {RoomPropertiesKey::Ships[1], Park<CachedPlayerTwoShips, ParseShipData>},
    {RoomPropertiesKey::Fire, ReadFire},
    {RoomPropertiesKey::DestroyedTiles[0], Park<CachedPlayerOneDestroyedTiles, ParseTiles>},
    {RoomPropertiesKey::DestroyedTiles[1], Park<CachedPlayerTwoDestroyedTiles, ParseTiles>},
    {RoomPropertiesKey::WeaponsCoolDown[0], ParkCoolDowns<CachedPlayerOneWeaponsCoolDown, 1>},
    {RoomPropertiesKey::WeaponsCoolDown[1], ParkCoolDowns<CachedPlayerTwoWeaponsCoolDown, 2>},
    {RoomPropertiesKey::DisableWeapons, Park<CachedDisableWeapon, ParsePlayerId>},
    {RoomPropertiesKey::Turn, ReadTurn},
    {RoomPropertiesKey::MatchFinish, ReadMatchFinish},
    {RoomPropertiesKey::MatchWinner, ReadResult<Winner, GetWinnerMapRewards>},
    {RoomPropertiesKey::MatchLoser, ReadResult<Loser, GetLoserMapRewards>},
    {RoomPropertiesKey::QuiteGame, Park<PlayerQuiteGame, ParsePlayerId>},
};

} // namespace

void CreateComponentsFromRoomPropertiesSystem(App& app, const Entities&)
{
    bool hasFired = false;
    for (const Entity news : app.game.With<RoomPropertiesThatChanged>()) {
        const auto& [key, value] = news.Get<RoomPropertiesThatChanged>();
        if (key == RoomPropertiesKey::Fire) {
            if (hasFired)
                return;
            if (app.game.Has<CachedFire>())
                continue; // an earlier shot still waits for its board
            hasFired = true;
        }
        if (const auto reader = readers.find(key); reader != readers.end())
            reader->second(app, value);
        news.Destroy();
    }
}
