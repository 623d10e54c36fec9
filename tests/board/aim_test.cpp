#include "board/aim.h"

#include <gtest/gtest.h>

TEST(Aim, MovesPatternOntoBoard)
{
    const data::Pattern one{{0, 0}}, plus{{0, 0}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}}, tall{{-1, 0}, {-2, 0}, {0, 0}};
    const struct {
        const char* name;
        const data::Pattern& pattern;
        BoardIndex center;
        bool fits;
        BoardIndex moved;
    } cases[] = {
        {"a corner", one, {0, 0}, true, {0, 0}},
        {"centre outside the board", one, {-1, 8}, false, {0, 7}},
        {"beyond the upper edge", plus, {0, 3}, false, {1, 3}},
        {"beyond two edges", plus, {7, 7}, false, {6, 6}},
        {"beyond the left edge", plus, {3, 0}, false, {3, 1}},
        {"the farthest tile counts", tall, {0, 0}, false, {2, 0}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        EXPECT_EQ(CanMoveWeapon(test.pattern, test.center), test.fits);
        EXPECT_EQ(MoveOntoBoard(test.pattern, test.center), test.moved);
    }
}

TEST(Aim, NextTileIsFirstIntactNeighbour)
{
    TileSet destroyed;
    for (const int expected : {28, 26, 35, 19, 34, 36, 20, 18}) {
        EXPECT_EQ(NextTile(27, destroyed), expected);
        destroyed.set(expected);
    }
    EXPECT_EQ(NextTile(27, destroyed), 33) << "the middle one of 56 intact tiles";

    EXPECT_EQ(NextTile(0, {}), 1);
    EXPECT_EQ(NextTile(7, {}), 6) << "8 is at the other end of the next row";
    EXPECT_EQ(NextTile(0, TileSet().set()), -1);
}
