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

/// Whether a shot has been ordered in this frame. It must not change any more.
bool IsFiring(Context& game) { return !game.With<FireButton>().empty(); }

bool CanAim(Context& game) { return game.Holder<Turn>().Has<SelfPlayer>() && !IsFiring(game); }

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
    if (weapon && !IsLocked(weapon) && !IsFiring(app.game))
        weapon.Replace<WeaponStatus>(on ? WeaponsStatus::Selected : WeaponsStatus::DeSelected);
}

void AimAt(App& app, Vector place)
{
    if (!CanAim(app.game))
        return;
    const int tile = NearestTile(place);
    const bool hasFired = !app.game.Has<CurrentWeapon>(); // a special weapon
    if (hasFired)
        TakeInHand<PlayerSide>(app.game, GetDefaultWeapon<PlayerSide>(app.game));
    const Entity weapon = app.game.Holder<CurrentWeapon>();
    if (hasFired || weapon.Get<WeaponCenter>().value != tile) // each new aim is sent to the opponent
        Aim(weapon, tile);
}

void NextPattern(App& app)
{
    if (const Entity weapon = app.game.Holder<CurrentWeapon>(); weapon && CanAim(app.game))
        TurnPattern(weapon, weapon.Get<AllPatterns>().value->Next());
}
