#pragma once

#include "board/geometry.h"
#include "board/weapon_patterns.h"

/// How many tiles a pattern extends beyond each edge of the board.
struct Overflow {
    int up = 0, down = 0, left = 0, right = 0;

    bool operator==(const Overflow&) const = default;
};

Overflow OverflowOf(const data::Pattern& pattern, BoardIndex center);

/// Whether the whole pattern is on the board. The centre itself may be outside.
bool CanMoveWeapon(const data::Pattern& pattern, BoardIndex center);

/// The nearest centre at which the whole pattern is on the board. The pattern must not be larger than the board.
BoardIndex MoveOntoBoard(const data::Pattern& pattern, BoardIndex center);

/// The next tile to aim at after `tile`: an intact neighbour (right, left, below, above, then the diagonals), otherwise
/// the middle one of all intact tiles, or -1 if there are none.
int NextTile(int tile, const TileSet& destroyed);
