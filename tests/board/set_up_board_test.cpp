#include "board/set_up_board.h"

#include "platform/random.h"

#include <gmock/gmock.h>

#include <cmath>

using testing::ElementsAre;
using enum Orientation;

namespace {

constexpr Vector outside{0, -500};

/// 00....../.111..../.222..../.3333.../.44444..
const Fleet inRows{{{{0, 0}, 2, Horizontal},
                    {{1, 1}, 3, Horizontal},
                    {{2, 1}, 3, Horizontal},
                    {{3, 1}, 4, Horizontal},
                    {{4, 1}, 5, Horizontal}}};

struct SetUpBoardTest : testing::Test {
    /// The position of the ship when its head is exactly above this tile.
    Vector Above(int ship, int head) const
    {
        return PositionOf(ShipPosition{IDToIndex(head), shipKinds[ship].length, board[ship].orientation});
    }

    bool Drop(int ship, Vector place)
    {
        board.Carry(ship, place);
        return board.Drop(ship, random);
    }

    std::vector<int> Tiles(int ship) const
    {
        return board[ship].seat ? TilesOf(*board[ship].seat) : std::vector<int>();
    }

    Random random{1};
    SetUpBoard board{inRows};
};

TEST_F(SetUpBoardTest, PositionAfterDrop)
{
    enum class End { There, Back, Anywhere };
    const struct {
        const char* name;
        bool hasSeat;
        Vector place;
        End end;
    } cases[] = {
        {"free tiles", true, Above(1, 48), End::There},
        {"free tiles, after leaving the board", false, Above(1, 48), End::There},
        {"overlaps its old position", true, Above(1, 10), End::There},
        {"another ship", true, Above(1, 33), End::Back},
        {"another ship, after leaving the board", false, Above(1, 33), End::Anywhere},
        {"across the edge", true, {0, 380}, End::Back},
        {"across the edge, after leaving the board", false, {0, 380}, End::Anywhere},
        {"outside", true, outside, End::Anywhere},
        {"a little over the edge", true, {Above(1, 48).x - 40, Above(1, 48).y}, End::There},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        board = SetUpBoard(inRows);
        if (!test.hasSeat)
            board.Carry(1, outside);
        EXPECT_EQ(Drop(1, test.place), test.end == End::There);
        ASSERT_EQ(Tiles(1).size(), 3u);
        EXPECT_EQ(board[1].middle, PositionOf(*board[1].seat));
        EXPECT_TRUE(test.end != End::Back || Tiles(1).front() == 9);
        EXPECT_TRUE(test.end != End::There || std::abs(board[1].middle.x - test.place.x) <= 40);
        EXPECT_TRUE(test.end != End::There || std::abs(board[1].middle.y - test.place.y) <= 40);
        EXPECT_TRUE(IsLegal(ToShipData(board.Seats(), true)));
    }
}

TEST_F(SetUpBoardTest, DraggedShipShowsWhereItFits)
{
    board.Carry(1, Above(1, 10));
    EXPECT_TRUE(board.BerthOf(1)->isFree) << "the ship does not block itself";
    board.Carry(1, Above(1, 16));
    EXPECT_FALSE(board.BerthOf(1)->isFree);
    EXPECT_THAT(TilesOf(board.BerthOf(1)->position), ElementsAre(16, 17, 18));
    board.Carry(1, {0, 380});
    EXPECT_FALSE(board.BerthOf(1));
}

TEST_F(SetUpBoardTest, ShipKeepsSeatUntilDraggedOffBoard)
{
    board.Carry(1, Above(1, 48));
    EXPECT_FALSE(Drop(0, Above(0, 9)));
    EXPECT_FALSE(board.Missing());
    board.Carry(1, outside);
    EXPECT_EQ(board.Missing(), 1);
    EXPECT_TRUE(Drop(0, Above(0, 9)));
}

TEST_F(SetUpBoardTest, ShipRotatesAroundOneOfItsTiles)
{
    board = SetUpBoard({{{{7, 0}, 2, Horizontal},
                         {{4, 1}, 3, Horizontal},
                         {{7, 2}, 3, Horizontal},
                         {{6, 4}, 4, Horizontal},
                         {{5, 3}, 5, Horizontal}}});
    std::vector<std::vector<int>> places;
    for (int turn = 0; turn < 3; ++turn) {
        board.Turn(1, random);
        places.push_back(Tiles(1));
    }
    EXPECT_THAT(places, ElementsAre(ElementsAre(17, 25, 33), ElementsAre(16, 17, 18), ElementsAre(0, 8, 16)));

    board.Carry(1, Above(1, 0));
    board.Turn(1, random);
    EXPECT_TRUE(board[1].isInHand) << "dragged ships do not rotate";
    EXPECT_EQ(board[1].orientation, Vertical);
}

TEST_F(SetUpBoardTest, ShipWithoutRoomToRotateChangesOrientationWhenPlacedAgain)
{
    board = SetUpBoard({{{{0, 0}, 2, Horizontal},
                         {{3, 5}, 3, Horizontal},
                         {{1, 0}, 3, Horizontal},
                         {{7, 0}, 4, Horizontal},
                         {{5, 0}, 5, Horizontal}}});
    board.Turn(0, random);
    EXPECT_EQ(board[0].orientation, Vertical);
    Drop(0, outside);
    EXPECT_EQ(board[0].orientation, Horizontal);
    Drop(1, outside);
    EXPECT_EQ(board[1].orientation, Horizontal) << "other ships keep their orientation";
    board.Deal(inRows);
    Drop(0, outside);
    EXPECT_EQ(board[0].orientation, Vertical) << "also after a new deal";
}

/// Random actions with several fingers at once. Ships must never overlap.
TEST(SetUpBoardPlay, RandomActionsKeepFleetValid)
{
    for (std::uint32_t seed = 0; seed < 300; ++seed) {
        SCOPED_TRACE(seed);
        Random random(seed);
        SetUpBoard board(RandomFleet(random));
        for (int act = 0; act < 200; ++act) {
            const int ship = random.Below(5);
            if (const int kind = random.Below(4); kind == 0)
                board.Turn(ship, random);
            else if (kind == 1)
                board.Drop(ship, random);
            else
                board.Carry(ship, {random.Below(1000) - 500.f, random.Below(1000) - 500.f});
        }
        for (int ship = 0; ship < 5; ++ship)
            board.Drop(ship, random);
        ASSERT_FALSE(board.Missing());
        ASSERT_TRUE(IsLegal(ToShipData(board.Seats(), true)));
    }
}

} // namespace
