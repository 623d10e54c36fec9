#pragma once

#include "board/records.h"

#include <string>
#include <vector>

class App;

/// The current state of a slot in the weapon bar.
struct WeaponSlot {
    std::string key;
    int loadTime;  ///< in turns
    int turnsLeft; ///< turns until the weapon is loaded
    bool isLocked; ///< loading, or waiting for the next turn
    bool isOn;     ///< whether the slot is selected

    bool operator==(const WeaponSlot&) const = default;
};

/// The player's weapons in this match, in loadout order. Empty until the board is set up. Listen to `WeaponCoolDown`,
/// `WeaponStatus` and `DisableUntilNextRound` for changes.
std::vector<WeaponSlot> WeaponBar(App& app);

/// Selects or deselects a slot. Ignored if the slot is locked.
void SwitchWeapon(App& app, const std::string& key, bool on);

/// `place` is a point on the opponent's board, in board units.
void AimAt(App& app, Vector place);
/// Rotates the selected weapon.
void NextPattern(App& app);
