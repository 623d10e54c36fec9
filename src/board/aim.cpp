#include "board/aim.h"

#include <algorithm>
#include <vector>

using namespace GameConfig;

namespace {

/// How many tiles a pattern extends beyond each edge of the board.
struct Overflow {
    int up = 0, down = 0, left = 0, right = 0;

    bool operator==(const Overflow&) const = default;
};

Overflow OverflowOf(const data::Pattern& pattern, BoardIndex center)
{
    Overflow most;
    for (const auto& [rows, columns] : pattern) {
        const int row = center.row + rows, column = center.column + columns;
        most.up = std::max(most.up, MinRow - row);
        most.down = std::max(most.down, row - MaxRow);
        most.left = std::max(most.left, MinColumn - column);
        most.right = std::max(most.right, column - MaxColumn);
    }
    return most;
}

} // namespace

bool CanMoveWeapon(const data::Pattern& pattern, BoardIndex center)
{
    return OverflowOf(pattern, center) == Overflow{};
}

BoardIndex MoveOntoBoard(const data::Pattern& pattern, BoardIndex center)
{
    const auto [up, down, left, right] = OverflowOf(pattern, center);
    return {center.row + up - down, center.column + left - right};
}

int NextTile(int tile, const TileSet& destroyed)
{
    constexpr BoardIndex steps[] = {{0, 1}, {0, -1}, {1, 0}, {-1, 0}, {1, -1}, {1, 1}, {-1, 1}, {-1, -1}};
    const auto [row, column] = IDToIndex(tile);
    for (const auto [down, right] : steps) {
        const BoardIndex neighbour{row + down, column + right};
        if (InRange(neighbour) && !destroyed[IndexToID(neighbour)])
            return IndexToID(neighbour);
    }

    std::vector<int> standing;
    for (int other = 0; other < TileCount; ++other)
        if (!destroyed[other])
            standing.push_back(other);
    return standing.empty() ? -1 : standing[standing.size() / 2];
}
