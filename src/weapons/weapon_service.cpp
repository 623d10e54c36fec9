#include "weapons/weapon_service.h"

#include "collection/loadout.h"
#include "ecs/context.h"
#include "weapons/components.h"

#include <algorithm>
#include <spdlog/spdlog.h>

namespace {

std::vector<std::string> WithoutEmpty(std::vector<std::string> keys)
{
    std::erase(keys, "");
    return keys;
}

} // namespace

WeaponService::WeaponService(Context& game, const Inventory& inventory, std::vector<WeaponData> weapons)
    : game(game), inventory(inventory), weapons(std::move(weapons))
{
}

std::vector<std::string> WeaponService::GetEquippedWeaponsKeys() const
{
    std::vector<std::string> keys;
    for (const WeaponItem weapon : ReadLoadout(inventory))
        if (weapon)
            keys.push_back(weapon->key);
    return keys;
}

std::vector<std::string> WeaponService::GetBotEquippedWeaponsKeys() const
{
    const Entity profile = game.Holder<WeaponListPlayerProperty>();
    return profile ? WithoutEmpty(profile.Get<WeaponListPlayerProperty>().value) : std::vector<std::string>();
}

int WeaponService::GetRequiredWeaponsAmount() const { return RequiredWeapons(inventory); }

bool WeaponService::HasEnoughEquippedWeapons() const
{
    return std::ssize(GetEquippedWeaponsKeys()) == GetRequiredWeaponsAmount();
}

bool WeaponService::IsWeapon(std::string_view key) const
{
    return std::ranges::count(weapons, key, &WeaponData::key) > 0;
}

const WeaponData& WeaponService::GetWeapon(std::string_view key) const
{
    const auto weapon = std::ranges::find(weapons, key, &WeaponData::key);
    if (weapon == weapons.end())
        throw std::out_of_range(fmt::format("Unknown weapon \"{}\"", key));
    return *weapon;
}
