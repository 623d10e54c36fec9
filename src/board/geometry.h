#pragma once

#include "board/game_config.h"
#include "board/records.h"

#include <bitset>

/// A tile's place on its board. Row 0 is at the top, column 0 on the left.
struct BoardIndex {
    int row = 0;
    int column = 0;

    bool operator==(const BoardIndex&) const = default;
};

/// Some of a board's tiles, by id.
using TileSet = std::bitset<GameConfig::TileCount>;

TileSet ToSet(const std::vector<int>& tiles);

bool InRange(BoardIndex index);
bool InRange(int tile);

/// Fails for a place outside the board, also when its id would be that of another tile.
int IndexToID(BoardIndex index);
/// Fails for what is no tile.
BoardIndex IDToIndex(int tile);

/// Fails for all but 1 and 2.
int OpponentOf(int player);

// Positions on every board are seen from its middle.

/// The middle of a tile.
Vector PositionOf(int tile);
/// The middle of tiles that lie in a row, first to last or last to first.
Vector MiddleOf(const std::vector<int>& tiles);
/// The tile nearest to a point on the board or beside it; of two as near, the one with the lower id.
int NearestTile(Vector point);
