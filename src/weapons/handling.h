#pragma once

#include "weapons/sides.h"

// What a hand does with a weapon.

/// A side has one weapon in hand at most.
template <class Side>
void TakeInHand(Context& game, Entity weapon)
{
    for (const Entity other : game.With<typename Side::InHand>())
        other.Clear<typename Side::InHand>();
    weapon.Set<typename Side::InHand>();
}

/// Aims at the tile, or as near to it as the whole pattern fits on the board.
void Aim(Entity weapon, int tile);

/// Gives the weapon this pattern, which moves inward where it would stick out over the board's edge.
void TurnPattern(Entity weapon, const WeaponPatterns::Pattern& pattern);
