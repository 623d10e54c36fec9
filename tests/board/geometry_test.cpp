#include "board/geometry.h"

#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>
#include <string>

TEST(Geometry, IndicesAndIdsMatch)
{
    for (int tile = 0; tile < GameConfig::TileCount; ++tile)
        EXPECT_EQ(IndexToID(IDToIndex(tile)), tile);
    EXPECT_EQ(IDToIndex(GameConfig::DefaultWeaponCenter), (BoardIndex{3, 3}));
    EXPECT_EQ(IndexToID({0, 7}), 7);
}

TEST(Geometry, InvalidTilesThrow)
{
    const struct {
        std::function<int()> ask;
        std::string message;
    } cases[] = {
        {[] {
             return IndexToID({0, 8});
         },
         "Index (0, 8) is out of range"}, // not the first tile of the next row
        {[] {
             return IndexToID({-1, 0});
         },
         "Index (-1, 0) is out of range"},
        {[] { return IDToIndex(64).row; }, "Id 64 is out of range"},
        {[] { return IDToIndex(-1).row; }, "Id -1 is out of range"},
        {[] { return OpponentOf(3); }, "Player Id Is Not valid. Player Id : 3"},
    };
    for (const auto& [ask, message] : cases) {
        SCOPED_TRACE(message);
        try {
            ask();
            ADD_FAILURE() << "no exception was thrown";
        } catch (const std::invalid_argument& error) {
            EXPECT_EQ(error.what(), message);
        }
    }
    EXPECT_EQ(OpponentOf(1), 2);
    EXPECT_EQ(OpponentOf(2), 1);
}

TEST(Geometry, PositionsAreRelativeToCentreWithYUp)
{
    EXPECT_EQ(PositionOf(0), (Vector{-297.5, 297.5}));
    EXPECT_EQ(PositionOf(63), (Vector{297.5, -297.5}));
    EXPECT_EQ(PositionOf(10), (Vector{-127.5, 212.5}));
}

TEST(Geometry, BorderBelongsToLowerId)
{
    for (int tile = 0; tile < GameConfig::TileCount; ++tile)
        EXPECT_EQ(NearestTile(PositionOf(tile)), tile);

    const auto [x, y] = PositionOf(9);
    const struct {
        Vector point;
        int tile;
    } cases[] = {
        {{x + 42.5f, y}, 9},         {{x + 42.6f, y}, 10},        {{x, y - 42.5f}, 9}, {{x, y - 42.6f}, 17},
        {{x + 42.5f, y - 42.5f}, 9}, {{x - 42.5f, y + 42.5f}, 0}, {{-9999, 9999}, 0},  {{9999, -9999}, 63},
    };
    for (const auto& [point, tile] : cases)
        EXPECT_EQ(NearestTile(point), tile) << point.x << ", " << point.y;
}
