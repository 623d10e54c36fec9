#pragma once

#include "board/records.h"

#include <string>
#include <vector>

class App;

/// A slot of the weapon bar, as its weapon is now.
struct WeaponSlot {
    std::string key;
    int loadTime;  ///< in turns
    int turnsLeft; ///< until it has loaded
    bool isLocked; ///< it is loading, or waits for the next turn
    bool isOn;     ///< the switch

    bool operator==(const WeaponSlot&) const = default;
};

/// The player's weapons in this match, in the order of the loadout; none before the match has its board.
/// It changes with `WeaponCoolDown`, `WeaponStatus` and `DisableUntilNextRound`.
std::vector<WeaponSlot> WeaponBar(App& app);

/// The player switches a slot on or off. A locked one stays as it is.
void SwitchWeapon(App& app, const std::string& key, bool on);

/// `place` lies on the opponent's board, in its units.
void AimAt(App& app, Vector place);
/// Turns the weapon in hand.
void NextPattern(App& app);
