#include "app/app.h"
#include "board/lookup.h"
#include "match/components.h"
#include "match/match_facts.h"
#include "online/components.h"
#include "weapons/features.h"
#include "weapons/sides.h"
#include "weapons/weapon_service.h"

#include <algorithm>

namespace {

/// 0 when it is not this side's turn.
template <class Side>
int ActionsLeft(App& app)
{
    const Entity player = app.game.Holder<Turn>();
    return player.Has<typename Side::Owner>() ? player.Get<Turn>().value : 0;
}

template <class Side>
bool TurnBegins(App& app)
{
    return ActionsLeft<Side>(app) == GameConfig::TurnActionsCount;
}

/// A side has one weapon in hand at most.
template <class Side>
void TakeInHand(App& app, Entity weapon)
{
    for (const Entity other : Side::Weapons(app.game))
        if (other != weapon)
            other.Clear<typename Side::InHand>();
    weapon.Set<typename Side::InHand>();
}

/// Aims at the tile, or as near to it as the whole pattern fits on the board.
void Aim(Entity weapon, const data::Pattern& pattern, int tile)
{
    weapon.Replace<MoveWeaponByID>(IndexToID(MoveOntoBoard(pattern, IDToIndex(tile))));
}

void Aim(Entity weapon, int tile) { Aim(weapon, *weapon.Get<CurrentPattern>().value, tile); }

template <class Side>
Entity MiddleOfTarget(App& app)
{
    const Entity tile = GetTile<typename Side::Target>(app.game, GameConfig::DefaultWeaponCenter);
    return tile.Has<Destroyed>() ? GetNextTile<typename Side::Target>(app.game, GameConfig::DefaultWeaponCenter) : tile;
}

// Into a match.

template <class Side>
Entity CreateWeapon(App& app, const WeaponData& data)
{
    const Entity weapon = app.game.Create();
    weapon.Set<Weapon>();
    weapon.Set<BotWeapon>(Side::isBot);
    weapon.Add<WeaponKey>(data.key);
    weapon.Add<WeaponCoolDown>(data.startup);
    weapon.Add<AllPatterns>(data.patterns);
    weapon.Add<CurrentPattern>(data.patterns->Default());
    weapon.Add<WeaponCenter>(GameConfig::DefaultWeaponCenter);
    weapon.Add<WeaponReloadTime>(data.loadTime);
    return weapon;
}

WeaponData DefaultWeapon()
{
    const std::vector<data::Pattern> oneTile{{{0, 0}}};
    return {std::string(GameConfig::Default), std::make_shared<WeaponPatterns>(oneTile), 0, 0};
}

void EquippedWeaponInitializeSystem(App& app, const Entities& players)
{
    for (const std::string& key : app.weapons.GetEquippedWeaponsKeys())
        CreateWeapon<PlayerSide>(app, app.weapons.GetWeapon(key));
    players.front().Set<WeaponsInitialized>();
}

void DefaultWeaponInitializeSystem(App& app, const Entities&) { CreateWeapon<PlayerSide>(app, DefaultWeapon()); }

void BotWeaponInitializeSystem(App& app, const Entities&)
{
    const Entity bot = app.game.Holder<Bot>();
    const std::vector<std::string> keys = app.weapons.GetBotEquippedWeaponsKeys();
    if (!bot || bot.Has<BotWeaponsInitialized>() || keys.empty())
        return;
    for (const std::string& key : keys)
        CreateWeapon<BotSide>(app, app.weapons.GetWeapon(key));
    bot.Set<BotWeaponsInitialized>();
    bot.Set<WeaponsInitialized>();
}

void BotDefaultWeaponInitializeSystem(App& app, const Entities&) { CreateWeapon<BotSide>(app, DefaultWeapon()); }

// Which weapons may fire.

/// At the start of a turn and after each of its shots. What the player has chosen stays in his hand until it has fired.
template <class Side>
void TakeDefaultWeapon_Turn_System(App& app, const Entities&)
{
    const Entity weapon = GetDefaultWeapon<Side>(app.game);
    if (!Side::isBot && app.game.Has<CurrentWeapon>())
        return;
    if (weapon)
        TakeInHand<Side>(app, weapon);
}

/// Loads are the room's word. After a special shot all special weapons wait for the owner's next turn.
template <class Side>
void LoadWeapons_RoomMatch_System(App& app, const Entities&)
{
    const Entity owner = app.game.Holder<typename Side::Owner>(), match = app.game.Holder<RoomMatch>();
    if (!owner || !match)
        return;
    const MatchFacts::Player& facts = (*match.Get<RoomMatch>().value)[owner.Get<PlayerID>().value];
    const bool areLocked = facts.AreWeaponsLocked(app.weapons.All());
    for (const Entity weapon : Side::Weapons(app.game)) {
        if (IsDefault(weapon))
            continue;
        const auto load = facts.loads.find(weapon.Get<WeaponKey>().value);
        if (load != facts.loads.end() && load->second != weapon.Get<WeaponCoolDown>().value)
            weapon.Replace<WeaponCoolDown>(load->second);
        weapon.Set<DisableUntilNextRound>(areLocked);
    }
}

/// After a special shot the hand stays empty until the room names the next action. The default weapon costs nothing.
template <class Side>
void UseWeapon_WeaponUsed_System(App&, const Entities& used)
{
    for (const Entity weapon : used) {
        weapon.Clear<WeaponUsed>();
        if (!IsDefault(weapon))
            weapon.Clear<typename Side::InHand>();
    }
}

/// A weapon that was switched on comes to hand, and the one whose place it takes is switched off.
/// With nothing in hand the default weapon returns.
template <class Side>
void TakeChosenWeapon_WeaponStatus_System(App& app, const Entities& switched)
{
    using InHand = typename Side::InHand;
    const auto take = [&](Entity weapon) {
        TakeInHand<Side>(app, weapon);
        weapon.Set<WeaponSelected>(!Side::isBot);
    };
    const auto isOn = [](Entity weapon) { return weapon.Get<WeaponStatus>().value == WeaponsStatus::Selected; };

    const Entity byDefault = GetDefaultWeapon<Side>(app.game);
    byDefault.Clear<InHand>();
    for (const Entity weapon : switched)
        if (!isOn(weapon))
            weapon.Clear<InHand>();
    for (const Entity weapon : switched) {
        if (!isOn(weapon) || weapon.Has<DisableUntilNextRound>())
            continue;
        if (const Entity previous = app.game.Holder<InHand>(); previous && previous != weapon)
            previous.Replace<WeaponStatus>(WeaponsStatus::DeSelected);
        take(weapon);
    }
    if (!app.game.Has<InHand>() && (!Side::isBot || ActionsLeft<Side>(app) > 0))
        take(byDefault);
}

/// All but the one that the player has chosen for his next shot.
void DeselectsAllWeapons_Turn_System(App& app, const Entities&)
{
    for (const Entity weapon : app.game.With<WeaponStatus, Without<CurrentWeapon>>())
        weapon.Replace<WeaponStatus>(WeaponsStatus::DeSelected);
}

// Where they aim.

/// A turn starts in the middle. After a shot the aim goes next to the tile of the opponent's board that was hit last:
/// the bot takes that tile's place on its own target.
template <class Side>
void AimForNextShot_Turn_System(App& app, const Entities&)
{
    const Entity weapon = app.game.Holder<typename Side::InHand>();
    if (!weapon || app.game.Has<MatchFinished>())
        return;
    const Entity last = TurnBegins<Side>(app) ? Entity() : app.game.Holder<LastHitTile>();
    const Entity tile =
        last ? GetNextTile<typename Side::Target>(app.game, last.Get<LastHitTile>().value) : MiddleOfTarget<Side>(app);
    if (tile)
        Aim(weapon, tile.Get<TileId>().value);
}

/// A chosen weapon starts where the one before it aimed.
void MoveWeaponByIDAfterWeaponSelectedSystem(App& app, const Entities& selected)
{
    const Entity last = app.game.Holder<LastWeaponCenter>();
    if (ActionsLeft<PlayerSide>(app) > 0)
        for (const Entity weapon : selected)
            Aim(weapon, last ? last.Get<LastWeaponCenter>().value : GameConfig::DefaultWeaponCenter);
}

void BotMoveWeaponByIDAfterWeaponSelectedSystem(App&, const Entities& switched)
{
    for (const Entity weapon : switched)
        if (weapon.Get<WeaponStatus>().value == WeaponsStatus::Selected)
            Aim(weapon, GameConfig::DefaultWeaponCenter);
}

void MoveWeaponByPositionSystem(App& app, const Entities& moved)
{
    if (ActionsLeft<PlayerSide>(app) > 0)
        for (const Entity weapon : moved)
            Aim(weapon, NearestTile(weapon.Get<MoveWeaponByPosition>().value));
}

void TurnPattern(Entity weapon, const WeaponPatterns::Pattern& pattern)
{
    Aim(weapon, *pattern, weapon.Get<WeaponCenter>().value);
    weapon.Replace<CurrentPattern>(pattern);
}

template <class Side>
void SetNextPatternSystem(App& app, const Entities&)
{
    const Entity weapon = app.game.Holder<typename Side::InHand>();
    if (weapon && ActionsLeft<Side>(app) > 0)
        TurnPattern(weapon, weapon.Get<AllPatterns>().value->Next());
}

/// By its place, or the first one when there is no such place. The place that `Next` goes on from stays.
void BotSetGivenPatternSystem(App& app, const Entities& asked)
{
    const Entity weapon = app.game.Holder<BotCurrentWeapon>();
    if (!weapon || ActionsLeft<BotSide>(app) < 1)
        return;
    const auto& patterns = weapon.Get<AllPatterns>().value->All();
    const auto place = static_cast<std::size_t>(asked.front().Get<EnableGivenPattern>().value);
    TurnPattern(weapon, patterns[place < patterns.size() ? place : 0]);
}

void SetWeaponCenterSystem(App&, const Entities& moved)
{
    for (const Entity weapon : moved)
        weapon.Replace<WeaponCenter>(weapon.Get<MoveWeaponByID>().value);
}

/// Of either side's weapons.
void SaveLastCenterSystem(App& app, const Entities& moved)
{
    app.game.Replace<LastWeaponCenter>(moved[moved.size() - 1].Get<WeaponCenter>().value);
}

} // namespace

// In both features a turn's start and a shot's price come first, so a weapon chosen in the same frame is one that may
// fire.

Feature WeaponsFeature(App& app)
{
    using Side = PlayerSide;
    Context& game = app.game;
    const Trigger boardStands = game.Added<BoardInitialized>().With<SelfPlayer>();
    const Trigger turn = game.Added<Turn>().With<SelfPlayer>();
    return Feature(app)
        .On<EquippedWeaponInitializeSystem>(boardStands)
        .On<DefaultWeaponInitializeSystem>(boardStands)
        .On<UseWeapon_WeaponUsed_System<Side>>(Side::WeaponGets<WeaponUsed>(game))
        .On<TakeDefaultWeapon_Turn_System<Side>>(turn)
        .On<LoadWeapons_RoomMatch_System<Side>>(game.Added<RoomMatch>(), game.Added<WeaponsInitialized>())
        .On<TakeChosenWeapon_WeaponStatus_System<Side>>(Side::WeaponGets<WeaponStatus>(game))
        .On<AimForNextShot_Turn_System<Side>>(turn)
        .On<MoveWeaponByIDAfterWeaponSelectedSystem>(game.Added<WeaponSelected>().With<CurrentWeapon>())
        .On<MoveWeaponByPositionSystem>(game.Added<MoveWeaponByPosition>().With<CurrentWeapon>())
        .On<SetNextPatternSystem<Side>>(game.Added<EnableNextPattern>())
        .On<SetWeaponCenterSystem>(Side::WeaponGets<MoveWeaponByID>(game))
        .On<SaveLastCenterSystem>(game.Added<WeaponCenter>())
        .On<DeselectsAllWeapons_Turn_System>(game.Added<Turn>());
}

Feature BotWeaponFeature(App& app)
{
    using Side = BotSide;
    Context& game = app.game;
    const Trigger turn = game.Added<Turn>().With<Bot>();
    return Feature(app)
        .On<BotWeaponInitializeSystem>(game.Added<Bot>(), game.Added<WeaponListPlayerProperty>())
        .On<BotDefaultWeaponInitializeSystem>(game.Added<Bot>())
        .On<TakeDefaultWeapon_Turn_System<Side>>(turn)
        .On<LoadWeapons_RoomMatch_System<Side>>(game.Added<RoomMatch>(), game.Added<WeaponsInitialized>())
        .On<UseWeapon_WeaponUsed_System<Side>>(Side::WeaponGets<WeaponUsed>(game))
        .On<TakeChosenWeapon_WeaponStatus_System<Side>>(Side::WeaponGets<WeaponStatus>(game))
        .On<AimForNextShot_Turn_System<Side>>(turn)
        .On<BotMoveWeaponByIDAfterWeaponSelectedSystem>(game.Added<WeaponStatus>().With<BotCurrentWeapon>())
        .On<SetNextPatternSystem<Side>>(game.Added<EnableNextPattern>())
        .On<BotSetGivenPatternSystem>(game.Added<EnableGivenPattern>())
        .On<SetWeaponCenterSystem>(Side::WeaponGets<MoveWeaponByID>(game));
}
