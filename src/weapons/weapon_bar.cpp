#include "weapons/weapon_bar.h"

#include "app/app.h"
#include "board/geometry.h"
#include "weapons/handling.h"
#include "weapons/weapon_service.h"

namespace {

bool IsLocked(Entity weapon) { return weapon.Get<WeaponCoolDown>().value > 0 || weapon.Has<DisableUntilNextRound>(); }

WeaponSlot SlotOf(const App& app, Entity weapon)
{
    const std::string& key = weapon.Get<WeaponKey>().value;
    return {.key = key,
            .loadTime = app.weapons.GetWeapon(key).loadTime,
            .turnsLeft = weapon.Get<WeaponCoolDown>().value,
            .isLocked = IsLocked(weapon),
            .isOn = weapon.Has<WeaponStatus>() && weapon.Get<WeaponStatus>().value == WeaponsStatus::Selected};
}

/// The weapon that the player can aim now, if any.
Entity AimingWeapon(const Context& game)
{
    return game.Holder<Turn>().Has<SelfPlayer>() ? game.Holder<CurrentWeapon>() : Entity();
}

} // namespace

std::vector<WeaponSlot> WeaponBar(App& app)
{
    std::vector<WeaponSlot> bar;
    for (const Entity weapon : app.game.With<Weapon>())
        if (!IsDefault(weapon))
            bar.push_back(SlotOf(app, weapon));
    return bar;
}

void SwitchWeapon(App& app, const std::string& key, bool on)
{
    const Entity weapon = GetWeapon<PlayerSide>(app.game, key);
    if (weapon && !IsLocked(weapon))
        weapon.Replace<WeaponStatus>(on ? WeaponsStatus::Selected : WeaponsStatus::DeSelected);
}

void AimAt(App& app, Vector place)
{
    const Entity weapon = AimingWeapon(app.game);
    const int tile = NearestTile(place);
    if (weapon && weapon.Get<WeaponCenter>().value != tile) // each new aim is sent to the opponent
        Aim(weapon, tile);
}

void NextPattern(App& app)
{
    if (const Entity weapon = AimingWeapon(app.game))
        TurnPattern(weapon, weapon.Get<AllPatterns>().value->Next());
}
