#pragma once

#include "board/game_config.h"
#include "board/records.h"

#include <bitset>

/// A tile's position on its board. Row 0 is at the top, column 0 on the left.
struct BoardIndex {
    int row = 0;
    int column = 0;

    bool operator==(const BoardIndex&) const = default;
};

/// A set of tile ids.
using TileSet = std::bitset<GameConfig::TileCount>;

TileSet ToSet(const std::vector<int>& tiles);

bool InRange(BoardIndex index);
bool InRange(int tile);

/// Throws if the position is not on the board.
int IndexToID(BoardIndex index);
/// Throws if there is no such tile.
BoardIndex IDToIndex(int tile);

/// Throws unless `player` is 1 or 2.
int OpponentOf(int player);

// Positions in board units, relative to the centre of the board.

/// The centre of a tile.
Vector PositionOf(int tile);
/// The centre of a straight line of tiles, given in order from either end.
Vector MiddleOf(const std::vector<int>& tiles);
/// The tile nearest to a point, which may be outside the board. If two are equally near, the one with the lower id.
int NearestTile(Vector point);
