#include "weapons/weapon_bar.h"

#include "app/app.h"
#include "board/geometry.h"
#include "weapons/handling.h"

namespace {

WeaponSlot SlotOf(Entity weapon)
{
    const int turnsLeft = weapon.Get<WeaponCoolDown>().value;
    return {.key = weapon.Get<WeaponKey>().value,
            .loadTime = weapon.Get<WeaponReloadTime>().value,
            .turnsLeft = turnsLeft,
            .isLocked = turnsLeft > 0 || weapon.Has<DisableUntilNextRound>(),
            .isOn = weapon.Has<WeaponStatus>() && weapon.Get<WeaponStatus>().value == WeaponsStatus::Selected};
}

/// The one that the player may aim now, or none.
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
            bar.push_back(SlotOf(weapon));
    return bar;
}

void SwitchWeapon(App& app, const std::string& key, bool on)
{
    const Entity weapon = GetWeapon<PlayerSide>(app.game, key);
    if (weapon && !SlotOf(weapon).isLocked)
        weapon.Replace<WeaponStatus>(on ? WeaponsStatus::Selected : WeaponsStatus::DeSelected);
}

void AimAt(App& app, Vector place)
{
    if (const Entity weapon = AimingWeapon(app.game))
        Aim(weapon, NearestTile(place));
}

void NextPattern(App& app)
{
    if (const Entity weapon = AimingWeapon(app.game))
        TurnPattern(weapon, weapon.Get<AllPatterns>().value->Next());
}
