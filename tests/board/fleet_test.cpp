#include "board/fleet.h"

#include "platform/random.h"

#include <gmock/gmock.h>

#include <map>

using enum Orientation;
using testing::ElementsAre;

namespace {

ShipPosition Ship(int head, int length, Orientation orientation) { return {IDToIndex(head), length, orientation}; }

TileSet Tiles(std::initializer_list<int> tiles)
{
    TileSet set;
    for (const int tile : tiles)
        set.set(tile);
    return set;
}

TEST(Fleet, ShipCoversTilesFromHeadToTail)
{
    EXPECT_THAT(TilesOf(Ship(13, 3, Horizontal)), ElementsAre(13, 14, 15));
    EXPECT_THAT(TilesOf(Ship(13, 3, Vertical)), ElementsAre(13, 21, 29));
    EXPECT_EQ(PositionOf(Ship(0, 2, Horizontal)), (Vector{-255, 297.5}));
    EXPECT_EQ(PositionOf(Ship(0, 5, Vertical)), (Vector{-297.5, 127.5}));
}

TEST(Fleet, ShipsOnlyFitOnFreeTilesOfTheBoard)
{
    const struct {
        const char* name;
        ShipPosition ship;
        bool sits;
    } cases[] = {
        {"free", Ship(0, 2, Horizontal), true},
        {"beside another", Ship(1, 4, Vertical), true},
        {"on another", Ship(8, 3, Horizontal), false},
        {"into the next row", Ship(14, 3, Horizontal), false},
        {"under the board", Ship(48, 3, Vertical), false},
        {"from above the board", {{-1, 4}, 3, Vertical}, false},
    };
    for (const auto& test : cases)
        EXPECT_EQ(CanSit(test.ship, Tiles({10, 18, 26})), test.sits) << test.name;
}

TEST(Fleet, ShipRotatesAroundOneOfItsTiles)
{
    const struct {
        const char* name;
        ShipPosition ship;
        TileSet taken;
        std::optional<ShipPosition> turned;
    } cases[] = {
        {"from horizontal to vertical", Ship(33, 3, Horizontal), {}, Ship(17, 3, Vertical)},
        {"from vertical to horizontal", Ship(17, 3, Vertical), {}, Ship(16, 3, Horizontal)},
        {"extends downwards in the top row", Ship(2, 3, Horizontal), {}, Ship(2, 3, Vertical)},
        {"extends to the right in the left column", Ship(32, 2, Vertical), {}, Ship(32, 2, Horizontal)},
        {"rotates around its next tile if the head is blocked", Ship(33, 3, Horizontal), Tiles({25}),
         Ship(18, 3, Vertical)},
        {"extends downwards if everything above is blocked", Ship(33, 3, Horizontal), Tiles({17, 18, 19}),
         Ship(25, 3, Vertical)},
        {"no space to rotate", Ship(0, 2, Horizontal), Tiles({8, 9}), std::nullopt},
    };
    for (const auto& test : cases)
        EXPECT_EQ(TurnShip(test.ship, test.taken), test.turned) << test.name;
}

TEST(Fleet, FreePositionsAreEquallyLikely)
{
    Random random(7);
    TileSet taken = TileSet().set();
    for (const int free : {0, 1, 2, 40, 41, 63})
        taken.reset(free);
    std::map<int, int> heads;
    for (int i = 0; i < 30000; ++i)
        ++heads[IndexToID(RandomPosition(random, 2, Horizontal, taken).head)];
    EXPECT_THAT(heads, ElementsAre(testing::Key(0), testing::Key(1), testing::Key(40)));
    for (const auto& [head, times] : heads)
        EXPECT_NEAR(times, 10000, 400) << head;
}

TEST(Fleet, UsesOtherOrientationIfNecessary)
{
    Random random(7);
    TileSet taken; // a vertical wall that leaves at most four free tiles in each row
    for (int row = 0; row < 8; ++row)
        taken.set(row * 8 + 3 + row % 2);
    EXPECT_EQ(RandomPosition(random, 5, Horizontal, taken).orientation, Vertical);
    EXPECT_THROW(RandomPosition(random, 5, Horizontal, TileSet().set()), std::logic_error);
}

TEST(Fleet, RandomFleetIsLegal)
{
    Random random(7);
    for (int i = 0; i < 1000; ++i) {
        const ShipData fleet = ToShipData(RandomFleet(random), true);
        ASSERT_EQ(fleet.ships.size(), 5u);
        ASSERT_TRUE(IsLegal(fleet));
    }
}

TEST(Fleet, OnlyFiveCompleteSeparateShipsAreLegal)
{
    const Fleet rows{Ship(0, 2, Horizontal), Ship(8, 3, Horizontal), Ship(16, 3, Horizontal), Ship(24, 4, Horizontal),
                     Ship(32, 5, Horizontal)};
    const struct {
        const char* name;
        void (*spoil)(ShipData&);
    } cases[] = {
        {"a ship missing", [](ShipData& fleet) { fleet.ships.pop_back(); }},
        {"a sixth ship", [](ShipData& fleet) { fleet.ships.push_back(fleet.ships[0]); }},
        {"duplicate ship", [](ShipData& fleet) { fleet.ships[1].index = 2; }},
        {"unknown ship", [](ShipData& fleet) { fleet.ships[4].index = 5; }},
        {"no tiles", [](ShipData& fleet) { fleet.ships[0].tiles.clear(); }},
        {"too short", [](ShipData& fleet) { fleet.ships[3].tiles.pop_back(); }},
        {"outside the board",
         [](ShipData& fleet) {
             fleet.ships[0].tiles = {-1, 0};
         }},
        {"around a corner",
         [](ShipData& fleet) {
             fleet.ships[0].tiles = {7, 8};
         }},
        {"with a hole",
         [](ShipData& fleet) {
             fleet.ships[0].tiles = {0, 2};
         }},
        {"orientation does not match the tiles", [](ShipData& fleet) { fleet.ships[0].isVertical = true; }},
        {"overlaps another ship",
         [](ShipData& fleet) {
             fleet.ships[0].tiles = {8, 9};
         }},
    };
    ASSERT_TRUE(IsLegal(ToShipData(rows, false)));
    for (const auto& test : cases) {
        ShipData fleet = ToShipData(rows, false);
        test.spoil(fleet);
        EXPECT_FALSE(IsLegal(fleet)) << test.name;
    }
}

} // namespace
