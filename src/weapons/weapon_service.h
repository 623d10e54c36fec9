#pragma once

#include "board/weapon_data.h"

#include <string>
#include <string_view>
#include <vector>

class Context;
class Inventory;

/// Information about special weapons, and about those that each side takes into the match. Does not include the default
/// weapon.
class WeaponService {
public:
    /// The player's weapons are read from `inventory`, the opponent's from `game`.
    WeaponService(Context& game, const Inventory& inventory, std::vector<WeaponData> weapons);

    /// In slot order, without free slots.
    std::vector<std::string> GetEquippedWeaponsKeys() const;
    /// The weapons in the opponent's profile. Empty until it is known.
    std::vector<std::string> GetBotEquippedWeaponsKeys() const;

    /// The number of weapons that the player must take into a match: all owned weapons, up to the number of slots.
    int GetRequiredWeaponsAmount() const;
    bool HasEnoughEquippedWeapons() const;

    const std::vector<WeaponData>& All() const { return weapons; }
    bool IsWeapon(std::string_view key) const;
    /// Throws if the key is unknown.
    const WeaponData& GetWeapon(std::string_view key) const;

private:
    Context& game;
    const Inventory& inventory;
    std::vector<WeaponData> weapons;
};
