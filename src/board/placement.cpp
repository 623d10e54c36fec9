#include "board/placement.h"

#include "board/aim.h"

std::vector<int> TilesUnder(const data::Pattern& pattern, int center)
{
    const BoardIndex index = IDToIndex(center);
    std::vector<int> tiles;
    tiles.reserve(pattern.size());
    for (const Coordinate& offset : pattern)
        tiles.push_back(IndexToID({index.row + offset.x, index.column + offset.y}));
    return tiles;
}

std::vector<std::pair<int, std::vector<int>>> PlacementsOf(const data::Pattern& pattern)
{
    std::vector<std::pair<int, std::vector<int>>> placements;
    for (int center = 0; center < GameConfig::TileCount; ++center)
        if (CanMoveWeapon(pattern, IDToIndex(center)))
            placements.emplace_back(center, TilesUnder(pattern, center));
    return placements;
}
