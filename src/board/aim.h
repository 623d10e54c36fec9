#pragma once

#include "board/geometry.h"
#include "board/weapon_patterns.h"

/// By how many tiles a pattern sticks out on each side of the board; on a side where several do, the farthest counts.
struct Overflow {
    int up = 0, down = 0, left = 0, right = 0;

    bool operator==(const Overflow&) const = default;
};

Overflow OverflowOf(const data::Pattern& pattern, BoardIndex center);

/// Whether every tile of the pattern lies on the board. The centre itself may stand beside it.
bool CanMoveWeapon(const data::Pattern& pattern, BoardIndex center);

/// The nearest centre at which the pattern lies on the board, provided that it is no larger than the board.
BoardIndex MoveOntoBoard(const data::Pattern& pattern, BoardIndex center);

/// The tile to aim at next to `tile`: a neighbour that still stands (right, left, below, above, then the diagonals),
/// else one from the middle of all that stand, else -1.
int NextTile(int tile, const TileSet& destroyed);
