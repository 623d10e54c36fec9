#include "app/app.h"
#include "board/components.h"
#include "board/features.h"
#include "board/lookup.h"
#include "match/components.h"
#include "match/rules.h"
#include "online/components.h"
#include "online/features.h"
#include "online/realtime/client.h"
#include "online/room_properties.h"
#include "online/systems.h"
#include "weapons/sides.h"

#include <algorithm>

void NoteRestored(App& app, std::string_view key)
{
    if (IsRestoring(app.game))
        app.game.Create().Add<DecreaseRequirements>(std::string(key));
}

namespace {

void CreatePlayer(App& app, int id, bool isSelf)
{
    const Entity player = app.game.Create();
    player.Set<Player>();
    player.Add<PlayerID>(id);
    if (isSelf)
        player.Set<SelfPlayer>();
    else
        player.Set<OtherPlayer>();
}

/// Players are counted in the order in which they came into the room. Alone, the player is the first.
void CreatePlayer_MatchStart_System(App& app, const Entities&)
{
    NoteRestored(app, RoomPropertiesKey::MatchStart);
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (IsRestoring(app.game) || !room)
        return;
    const auto local = std::ranges::find(room->players, true, &realtime::Player::isLocal);
    const int selfId = local - room->players.begin() + 1;
    for (int id = 1; id <= GameConfig::PlayerCount; ++id)
        CreatePlayer(app, id, id == selfId);
}

template <class UserId>
void Reconnect_CreatePlayer(App& app, int id)
{
    const Entity cached = app.game.Holder<UserId>();
    if (cached && !app.game.Find<PlayerID>(id))
        CreatePlayer(app, id, cached.template Get<UserId>().value == app.realtime.UserId());
}

void Reconnect_CreatePlayer_CachedUserId_System(App& app, const Entities&)
{
    if (!IsRestoring(app.game))
        return;
    Reconnect_CreatePlayer<CachedPlayerOneUserId>(app, 1);
    Reconnect_CreatePlayer<CachedPlayerTwoUserId>(app, 2);
}

/// Gives a parked value to its player as soon as both are there. A player keeps the first one.
template <class Target, class Cached>
void Give(App& app, int id, std::string_view key)
{
    const Entity player = app.game.Find<PlayerID>(id);
    const Entity cached = app.game.Holder<Cached>();
    if (!player || !cached || player.Has<Target>())
        return;
    player.Add<Target>(cached.template Get<Cached>().value);
    cached.Destroy();
    NoteRestored(app, key);
}

void AddPlayerUserId_System(App& app, const Entities&)
{
    Give<PlayerUserID, CachedPlayerOneUserId>(app, 1, RoomPropertiesKey::UserId[0]);
    Give<PlayerUserID, CachedPlayerTwoUserId>(app, 2, RoomPropertiesKey::UserId[1]);
}

void AddPlayerStreak_System(App& app, const Entities&)
{
    Give<PlayerStreak, CachedPlayerOneStreak>(app, 1, RoomPropertiesKey::Streak[0]);
    Give<PlayerStreak, CachedPlayerTwoStreak>(app, 2, RoomPropertiesKey::Streak[1]);
}

void AddPlayerShips_System(App& app, const Entities&)
{
    Give<PlayerShipDataFromPhoton, CachedPlayerOneShips>(app, 1, RoomPropertiesKey::Ships[0]);
    Give<PlayerShipDataFromPhoton, CachedPlayerTwoShips>(app, 2, RoomPropertiesKey::Ships[1]);
}

void AddFiredTiles_System(App& app, const Entities&)
{
    const Entity cached = app.game.Holder<CachedFire>();
    if (!cached)
        return;
    const FiredTilesData& shot = cached.Get<CachedFire>().value;
    const Entity receiver = app.game.Find<PlayerID>(shot.receiverId);
    if (!receiver || !receiver.Has<BoardInitialized>())
        return;
    for (const int tile : shot.tilesId)
        GetPlayerTile(app.game, shot.receiverId, tile).Set<Hit>();
    cached.Destroy();
}

/// The player's weapons, where they are on this device: one's own and the bot's.
Entities WeaponsOf(App& app, Entity player)
{
    return player.Has<Bot>() ? BotSide::Weapons(app.game) : PlayerSide::Weapons(app.game);
}

template <class Cached>
void RestoreCoolDowns(App& app, std::string_view key)
{
    const Entity cached = app.game.Holder<Cached>();
    if (!cached)
        return;
    const auto& [coolDowns, playerId] = cached.template Get<Cached>();
    const Entity player = app.game.Find<PlayerID>(playerId);
    if (!player || !player.Has<WeaponsInitialized>())
        return;
    for (const Entity weapon : WeaponsOf(app, player))
        if (const auto turns = coolDowns.find(weapon.Get<WeaponKey>().value); turns != coolDowns.end())
            weapon.Replace<WeaponCoolDown>(turns->second);
    cached.Destroy();
    NoteRestored(app, key);
}

void AddWeaponsCoolDown_System(App& app, const Entities&)
{
    if (!IsRestoring(app.game))
        return;
    RestoreCoolDowns<CachedPlayerOneWeaponsCoolDown>(app, RoomPropertiesKey::WeaponsCoolDown[0]);
    RestoreCoolDowns<CachedPlayerTwoWeaponsCoolDown>(app, RoomPropertiesKey::WeaponsCoolDown[1]);
}

void AddDisableWeapons_System(App& app, const Entities&)
{
    const Entity cached = app.game.Holder<CachedDisableWeapon>();
    if (!cached || !IsRestoring(app.game))
        return;
    const Entity player = app.game.Find<PlayerID>(cached.Get<CachedDisableWeapon>().value);
    if (!player || !player.Has<WeaponsInitialized>())
        return;
    for (const Entity weapon : WeaponsOf(app, player))
        if (!IsDefault(weapon))
            weapon.Set<DisableUntilNextRound>();
    cached.Destroy();
    NoteRestored(app, RoomPropertiesKey::DisableWeapons);
}

void DecreaseRequirements_MatchFinish_System(App& app, const Entities&)
{
    NoteRestored(app, RoomPropertiesKey::MatchFinish);
}

} // namespace

Feature CreateComponentsFromRoomPropertiesFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .EveryFrame<CreateComponentsFromRoomPropertiesSystem>()
        .On<CreatePlayer_MatchStart_System>(game.Added<MatchStarted>())
        .On<Reconnect_CreatePlayer_CachedUserId_System>(game.Added<CachedPlayerOneUserId>(),
                                                        game.Added<CachedPlayerTwoUserId>())
        .On<AddPlayerUserId_System>(game.Added<Player>(), game.Added<CachedPlayerOneUserId>(),
                                    game.Added<CachedPlayerTwoUserId>())
        .On<AddPlayerStreak_System>(game.Added<Player>(), game.Added<CachedPlayerOneStreak>(),
                                    game.Added<CachedPlayerTwoStreak>())
        .On<AddPlayerShips_System>(game.Added<Player>(), game.Added<CachedPlayerOneShips>(),
                                   game.Added<CachedPlayerTwoShips>())
        .Include(RestoreBoardsFeature(app))
        .On<AddFiredTiles_System>(game.Added<CachedFire>(), game.Added<BoardInitialized>())
        .On<AddWeaponsCoolDown_System>(game.Added<WeaponsInitialized>(), game.Added<CachedPlayerOneWeaponsCoolDown>(),
                                       game.Added<CachedPlayerTwoWeaponsCoolDown>())
        .On<AddDisableWeapons_System>(game.Added<WeaponsInitialized>(), game.Added<CachedDisableWeapon>())
        .On<AddTurn_CachedTurn_System>(game.Added<Player>(), game.Added<CachedTurnOnline>(),
                                       game.Added<CachedTurnOffline>())
        .On<DecreaseRequirements_MatchFinish_System>(game.Added<MatchFinished>());
}
