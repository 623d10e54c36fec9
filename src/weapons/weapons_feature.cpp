#include "app/app.h"
#include "board/aim.h"
#include "board/lookup.h"
#include "board/placement.h"
#include "match/components.h"
#include "match/match_facts.h"
#include "weapons/features.h"
#include "weapons/handling.h"
#include "weapons/weapon_service.h"

namespace {

// Setting up a match.

template <class Side>
void CreateWeapon(Context& game, const WeaponData& data)
{
    const Entity weapon = game.Create();
    weapon.Set<typename Side::Weapon>();
    weapon.Add<WeaponKey>(data.key);
    weapon.Add<WeaponCoolDown>(data.startup);
    weapon.Add<AllPatterns>(data.patterns);
    weapon.Add<CurrentPattern>(data.patterns->Default());
    weapon.Add<WeaponCenter>(GameConfig::DefaultWeaponCenter);
}

WeaponData DefaultWeapon()
{
    const std::vector<data::Pattern> oneTile{{{0, 0}}};
    return {std::string(GameConfig::Default), std::make_shared<WeaponPatterns>(oneTile), 0, 0};
}

template <class Side>
void CreateWeapons_System(App& app, const Entities&)
{
    for (const std::string& key :
         Side::isBot ? app.weapons.GetBotEquippedWeaponsKeys() : app.weapons.GetEquippedWeaponsKeys())
        CreateWeapon<Side>(app.game, app.weapons.GetWeapon(key));
    CreateWeapon<Side>(app.game, DefaultWeapon());
}

// Which weapons can fire.

/// Load times are set by the room. After a special shot, all special weapons are disabled until the owner's next turn.
template <class Side>
void LoadWeapons_RoomMatch_System(App& app, const Entities& matches)
{
    const Entity owner = app.game.Holder<typename Side::Owner>();
    if (!owner)
        return;
    const MatchFacts& match = *matches.front().Get<RoomMatch>().value;
    const MatchFacts::Player& facts = match[owner.Get<PlayerID>().value];
    const bool areLocked = facts.LastSpecial(app.weapons.All());
    for (const Entity weapon : app.game.With<typename Side::Weapon>()) {
        if (IsDefault(weapon))
            continue;
        const auto load = facts.loads.find(weapon.Get<WeaponKey>().value);
        if (load != facts.loads.end() && load->second != weapon.Get<WeaponCoolDown>().value)
            weapon.Replace<WeaponCoolDown>(load->second);
        weapon.Set<DisableUntilNextRound>(areLocked);
    }
}

/// Runs at the start of a turn and after each shot. The player's selected weapon stays selected until it has fired,
/// unless it was selected before the room disabled it.
template <class Side>
void TakeDefaultWeapon_Turn_System(App& app, const Entities&)
{
    const Entity weapon = app.game.Holder<typename Side::InHand>();
    if (Side::isBot || !weapon || weapon.Has<DisableUntilNextRound>() || weapon.Get<WeaponCoolDown>().value > 0)
        TakeInHand<Side>(app.game, GetDefaultWeapon<Side>(app.game));
}

/// Selects a weapon that was switched on and switches off the previous one, whose target it takes over. If no weapon is
/// selected, selects the default weapon.
void TakeChosenWeapon_WeaponStatus_System(App& app, const Entities& switched)
{
    const Entity before = app.game.Holder<CurrentWeapon>();
    Entity now = before;
    for (const Entity weapon : switched) {
        const bool isOn = weapon.Get<WeaponStatus>().value == WeaponsStatus::Selected;
        if (!isOn && weapon == now)
            now = {};
        if (!isOn || weapon == now || weapon.Has<DisableUntilNextRound>())
            continue;
        if (now.Has<WeaponStatus>())
            now.Replace<WeaponStatus>(WeaponsStatus::DeSelected);
        now = weapon;
    }
    if (!now)
        now = GetDefaultWeapon<PlayerSide>(app.game);
    if (now == before)
        return;
    TakeInHand<PlayerSide>(app.game, now);
    if (before && app.game.Holder<Turn>().Has<SelfPlayer>())
        Aim(now, before.Get<WeaponCenter>().value);
}

/// Switches off all weapons except the one selected for the next shot.
void DeselectWeapons_Turn_System(App& app, const Entities&)
{
    for (const Entity weapon : app.game.With<WeaponStatus, Without<CurrentWeapon>>())
        weapon.Replace<WeaponStatus>(WeaponsStatus::DeSelected);
}

// Where the weapons aim.

/// Whether the weapon would hit a tile that has not been shot at.
bool HasTarget(Entity weapon, const TileSet& destroyed)
{
    const auto tiles = TilesUnder(*weapon.Get<CurrentPattern>().value, weapon.Get<WeaponCenter>().value);
    return std::ranges::any_of(tiles, [&](int tile) { return !destroyed[tile]; });
}

/// A turn starts with the aim at the centre of the board. After a shot, the aim stays if it still has a target;
/// otherwise it moves next to the tile that was last shot at on the opponent's board. The bot uses the same position on
/// its target.
template <class Side>
void AimForNextShot_Turn_System(App& app, const Entities& players)
{
    const TileSet destroyed = DestroyedTiles<typename Side::Target>(app.game);
    const Entity last = app.game.Holder<LastHitTile>();
    const Entity weapon = app.game.Holder<typename Side::InHand>();
    const bool begins = players.front().Get<Turn>().value == GameConfig::TurnActionsCount;
    int tile = GameConfig::DefaultWeaponCenter;
    if (!begins && players.front().Has<ShotOnItsWay>() && HasTarget(weapon, destroyed))
        tile = weapon.Get<WeaponCenter>().value;
    else if (last && !begins)
        tile = NextTile(last.Get<LastHitTile>().value, destroyed);
    else if (destroyed[tile])
        tile = NextTile(tile, destroyed);
    if (InRange(tile))
        Aim(weapon, tile);
}

} // namespace

// The load times from the room are applied first, so that a weapon selected in the same frame is known to be able to
// fire.

Feature WeaponsFeature(App& app)
{
    using Side = PlayerSide;
    Context& game = app.game;
    const Trigger turn = game.Added<Turn>().With<SelfPlayer>();
    return Feature(app)
        .On<CreateWeapons_System<Side>>(game.Added<BoardInitialized>().With<SelfPlayer>())
        .On<LoadWeapons_RoomMatch_System<Side>>(game.Added<RoomMatch>())
        .On<TakeDefaultWeapon_Turn_System<Side>>(turn)
        .On<TakeChosenWeapon_WeaponStatus_System>(game.Added<WeaponStatus>())
        .On<DeselectWeapons_Turn_System>(game.Added<Turn>())
        .On<AimForNextShot_Turn_System<Side>>(turn);
}

Feature BotWeaponFeature(App& app)
{
    using Side = BotSide;
    Context& game = app.game;
    const Trigger turn = game.Added<Turn>().With<Bot>();
    return Feature(app)
        .On<CreateWeapons_System<Side>>(game.Added<Bot>())
        .On<LoadWeapons_RoomMatch_System<Side>>(game.Added<RoomMatch>())
        .On<TakeDefaultWeapon_Turn_System<Side>>(turn)
        .On<AimForNextShot_Turn_System<Side>>(turn);
}
