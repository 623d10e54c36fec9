#pragma once

#include "weapons/sides.h"

// Selecting and aiming weapons.

/// Selects the weapon and deselects all others of this side.
template <class Side>
void TakeInHand(Context& game, Entity weapon)
{
    for (const Entity other : game.With<typename Side::InHand>())
        other.Clear<typename Side::InHand>();
    weapon.Set<typename Side::InHand>();
}

/// Aims at the tile, or at the nearest one where the whole pattern is on the board.
void Aim(Entity weapon, int tile);

/// Changes the weapon's pattern, and moves the weapon if the new pattern would extend beyond the board.
void TurnPattern(Entity weapon, const WeaponPatterns::Pattern& pattern);
