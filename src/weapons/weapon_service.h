#pragma once

#include "weapons/records.h"

#include <string>
#include <string_view>
#include <vector>

class Context;
class Inventory;

/// What the game's data say of a weapon. Times are turns of its owner.
struct WeaponData {
    std::string key;
    std::shared_ptr<WeaponPatterns> patterns;
    int loadTime; ///< after a shot, from 1
    int startup;  ///< before it may fire at all, the owner's first turn counted: 0 and 1 are ready in that one
};

/// The weapons of `json`, in its order. One that is not sound is logged and left out.
///
/// A pattern is drawn row by row: '#' is a covered tile, '@' the covered centre, '.' an open one. Tiles keep that
/// order.
std::vector<WeaponData> ReadWeapons(std::string_view json);

/// Answers what the game asks about weapons: all there are, and who brings which.
/// The one-tile weapon that everybody has is not among them.
class WeaponService {
public:
    static constexpr int SlotCount = 4;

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
