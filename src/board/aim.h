#pragma once

#include "board/geometry.h"
#include "board/weapon_patterns.h"

/// Whether the whole pattern is on the board. The centre itself may be outside.
bool CanMoveWeapon(const data::Pattern& pattern, BoardIndex center);

/// The nearest centre at which the whole pattern is on the board. The pattern must not be larger than the board.
BoardIndex MoveOntoBoard(const data::Pattern& pattern, BoardIndex center);

/// The next tile to aim at after `tile`: an intact neighbour (right, left, below, above, then the diagonals), otherwise
/// the middle one of all intact tiles, or -1 if there are none.
int NextTile(int tile, const TileSet& destroyed);
