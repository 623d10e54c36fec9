#include "board/geometry.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>

using namespace GameConfig;

TileSet ToSet(const std::vector<int>& tiles)
{
    TileSet set;
    for (const int tile : tiles)
        set.set(tile);
    return set;
}

bool InRange(BoardIndex index)
{
    return index.row >= MinRow && index.row <= MaxRow && index.column >= MinColumn && index.column <= MaxColumn;
}

bool InRange(int tile) { return tile >= 0 && tile < TileCount; }

int IndexToID(BoardIndex index)
{
    if (!InRange(index))
        throw std::invalid_argument(fmt::format("Index ({}, {}) is out of range", index.row, index.column));
    return index.row * BoardSize + index.column;
}

BoardIndex IDToIndex(int tile)
{
    if (!InRange(tile))
        throw std::invalid_argument(fmt::format("Id {} is out of range", tile));
    return {tile / BoardSize, tile % BoardSize};
}

int OpponentOf(int player)
{
    if (player != 1 && player != 2)
        throw std::invalid_argument(fmt::format("Player Id Is Not valid. Player Id : {}", player));
    return 3 - player;
}

Vector PositionOf(int tile)
{
    constexpr float middle = MaxRow / 2.f;
    const auto [row, column] = IDToIndex(tile);
    return {(column - middle) * CellSize, (middle - row) * CellSize};
}

Vector MiddleOf(const std::vector<int>& tiles)
{
    const Vector first = PositionOf(tiles.front()), last = PositionOf(tiles.back());
    return {(first.x + last.x) / 2, (first.y + last.y) / 2};
}

int NearestTile(Vector point)
{
    // Points on the border of two tiles belong to the left or upper one.
    const auto place = [](float fromEdge) {
        return static_cast<int>(std::clamp(std::ceil(fromEdge / CellSize) - 1, 0.f, static_cast<float>(MaxRow)));
    };
    constexpr float edge = BoardSize * CellSize / 2.f;
    return IndexToID({place(edge - point.y), place(edge + point.x)});
}
