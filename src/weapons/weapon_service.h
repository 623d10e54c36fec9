#pragma once

#include "board/weapon_data.h"

#include <string>
#include <string_view>
#include <vector>

class Context;
class Inventory;

/// Answers what the game asks about weapons: all there are, and who brings which.
/// The one-tile weapon that everybody has is not among them.
class WeaponService {
public:
    static constexpr int SlotCount = WeaponSlots;

    /// The player's weapons are found in `inventory`, the opponent's in `game`.
    WeaponService(Context& game, const Inventory& inventory, std::vector<WeaponData> weapons);

    /// In the order of the slots, without the free ones.
    std::vector<std::string> GetEquippedWeaponsKeys() const;
    /// What the opponent has published; none while nothing is known of it.
    std::vector<std::string> GetBotEquippedWeaponsKeys() const;

    /// How many weapons the player must bring to a match: those he owns, as far as there are slots.
    int GetRequiredWeaponsAmount() const;
    bool HasEnoughEquippedWeapons() const;

    const std::vector<WeaponData>& All() const { return weapons; }
    bool IsWeapon(std::string_view key) const;
    /// Fails for an unknown key.
    const WeaponData& GetWeapon(std::string_view key) const;

private:
    Context& game;
    const Inventory& inventory;
    std::vector<WeaponData> weapons;
};
