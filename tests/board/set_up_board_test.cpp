#include "board_game.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <spdlog/sinks/ostream_sink.h>
#include <spdlog/spdlog.h>
#include <sstream>

using testing::Contains;
using testing::ElementsAre;

namespace {

/// Fails the test when a system did: the game itself only logs that and goes on.
class NoErrors {
public:
    NoErrors() : before(spdlog::default_logger())
    {
        auto sink = std::make_shared<spdlog::sinks::ostream_sink_st>(log);
        sink->set_level(spdlog::level::err);
        spdlog::set_default_logger(std::make_shared<spdlog::logger>("errors", std::move(sink)));
    }
    ~NoErrors()
    {
        spdlog::set_default_logger(before);
        EXPECT_EQ(log.str(), "");
    }

private:
    std::ostringstream log;
    std::shared_ptr<spdlog::logger> before;
};

/// The set-up board with its five ships in the dock.
struct SetUpBoard : testing::Test, BoardGame {
    SetUpBoard()
    {
        input.InstantiateBoardSetUp();
        Frame();
    }

    /// 00....../.111..../.222..../.3333.../.44444..
    void PlaceAll()
    {
        const int heads[] = {0, 9, 17, 25, 33};
        for (int ship = 0; ship < 5; ++ship)
            Drop(ship, heads[ship]);
        Frame();
    }

    bool IsPlaced(int ship) { return Ship(ship).Has<ShipLocalPosition, SavedShipPlaceOnBoard>(); }

    /// The hatching that the views are told of in the next frame, by tile; those told to show none are left out.
    std::map<int, HashurColor> HatchingAfterAFrame()
    {
        std::map<int, HashurColor> shown;
        const Subscription told = app.game.OnAdded<TileHashur>([&](Entity tile, const TileHashur& hatching) {
            if (hatching.value != HashurColor::Reset)
                shown[tile.Get<TileId>().value] = hatching.value;
        });
        Frame();
        return shown;
    }

    NoErrors noErrors;
};

constexpr Vector outside{0, -500};

// How long each wish takes, in frames.

TEST_F(SetUpBoard, ADropIsSnappedSavedAndMarkedInItsFrame)
{
    const Vector exact = Above(1, 10);
    Drag(1, {exact.x + 30, exact.y - 20});
    input.EndDrag(1);
    Frame();
    EXPECT_EQ(Ship(1).Get<ShipLocalPosition>().value, exact);
    EXPECT_THAT(Ship(1).Get<SavedShipPlaceOnBoard>().value, ElementsAre(10, 11, 12));
    EXPECT_EQ(Marks(), "......../..111.../");
}

TEST_F(SetUpBoard, ADropOutsideIsGivenAPlaceAtOnceAndSitsInTheNextFrame)
{
    Drag(4, outside);
    input.EndDrag(4);
    Frame();
    const int head = Ship(4).Get<ShipsHeadIsOnTile>().value;
    EXPECT_FALSE(IsPlaced(4));
    EXPECT_EQ(Marks(), "");
    Frame();
    EXPECT_TRUE(IsPlaced(4));
    EXPECT_EQ(Ship(4).Get<SavedShipPlaceOnBoard>().value.front(), head);
}

TEST_F(SetUpBoard, APressTurnsAShipOverTwoFrames)
{
    Drop(1, 33);
    Frame();
    input.ShipClicked(1);
    Frame();
    EXPECT_TRUE(Ship(1).Has<ShipVertical>());
    EXPECT_THAT(Ship(1).Get<SavedShipPlaceOnBoard>().value, ElementsAre(33, 34, 35));
    Frame();
    EXPECT_THAT(Ship(1).Get<SavedShipPlaceOnBoard>().value, ElementsAre(17, 25, 33));
    EXPECT_EQ(Marks(), "......../......../.1....../.1....../.1....../");
}

TEST_F(SetUpBoard, TheCleanUpDealsEveryShipAnewWithinThreeFrames)
{
    PlaceAll();
    const auto place = [this] { return Ship(4).Get<SavedShipPlaceOnBoard>().value; };
    const std::vector<int> before = place();
    input.CleanUpButton();
    Frame();
    EXPECT_EQ(Marks(), "");
    EXPECT_EQ(place(), before);
    Frame();
    EXPECT_FALSE(IsPlaced(4));
    Frame();
    EXPECT_NE(place(), before);
    EXPECT_EQ(std::ranges::count_if(Marks(), isdigit), 17);
}

TEST_F(SetUpBoard, TheTilesBeneathADraggedShipFollowEachStepAtOnce)
{
    for (const int head : {8, 9, 17}) {
        Drag(0, Above(0, head));
        EXPECT_THAT(HatchingAfterAFrame(),
                    ElementsAre(std::pair(head, HashurColor::Green), std::pair(head + 1, HashurColor::Green)));
    }
}

TEST_F(SetUpBoard, EveryDragAndEveryTurnIsAnsweredAfresh)
{
    for (const int head : {3, 40, 3}) {
        Drop(2, head);
        Frame();
        EXPECT_EQ(Ship(2).Get<SavedShipPlaceOnBoard>().value.front(), head);
    }
    for (const int head : {3, 1, 1}) {
        input.ShipClicked(2);
        Frame(2);
        EXPECT_EQ(Ship(2).Get<SavedShipPlaceOnBoard>().value.front(), head);
    }
}

TEST_F(SetUpBoard, MarksMoveOnlyAfterAllShipsOfAFrame)
{
    Drop(1, 0);
    Drop(0, 40);
    Frame();
    Drop(1, 16);
    Drop(0, 0); // where the other one is just leaving
    Frame();
    EXPECT_EQ(Marks(), "......../......../111...../......../......../00....../");
}

// Dragging and dropping.

TEST_F(SetUpBoard, TilesShowWhetherTheShipFits)
{
    Drop(1, 0);
    Drop(2, 9);
    Frame();
    const struct {
        const char* name;
        Vector place;
        std::map<int, HashurColor> hatching;
    } cases[] = {
        {"over its own tiles",
         Above(1, 1),
         {{1, HashurColor::Green}, {2, HashurColor::Green}, {3, HashurColor::Green}}},
        {"on another ship", Above(1, 8), {{8, HashurColor::Red}, {9, HashurColor::Red}, {10, HashurColor::Red}}},
        {"across the edge", {340, 0}, {}},
        {"outside", outside, {}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        Drag(1, test.place);
        EXPECT_EQ(HatchingAfterAFrame(), test.hatching);
    }
    Drag(1, Above(1, 40));
    input.EndDrag(1);
    EXPECT_EQ(HatchingAfterAFrame().size(), 0u) << "the drop takes it away, in the frame of the last step too";
}

TEST_F(SetUpBoard, WhereADroppedShipEndsUp)
{
    enum class End { There, Back, Anywhere };
    const struct {
        const char* name;
        bool fromDock;
        Vector place;
        End end;
    } cases[] = {
        {"free tiles", true, Above(1, 40), End::There},
        {"free tiles, from its place", false, Above(1, 40), End::There},
        {"partly on its own tiles", false, Above(1, 1), End::There},
        {"on another ship", true, Above(1, 32), End::Anywhere},
        {"on another ship, from its place", false, Above(1, 32), End::Back},
        {"across the edge", true, {0, 380}, End::Anywhere},
        {"across the edge, from its place", false, {0, 380}, End::Back},
        {"outside", true, outside, End::Anywhere},
        {"outside, from its place", false, outside, End::Anywhere},
        {"a little over the edge is forgiven", true, {-340 + 1.5f * 85 - 40, 297.5}, End::There},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        BoardGame game;
        game.input.InstantiateBoardSetUp();
        game.Frame();
        game.Drop(4, 32);
        if (!test.fromDock)
            game.Drop(1, 0);
        game.Frame();
        game.Drag(1, test.place);
        game.Frame();
        game.input.EndDrag(1);
        game.Frame(2);

        const Vector now = game.Ship(1).Get<ShipLocalPosition>().value;
        EXPECT_EQ(std::ranges::count(game.Marks(), '1'), 3);
        EXPECT_TRUE(test.end != End::There || std::hypot(now.x - test.place.x, now.y - test.place.y) <= 40);
        EXPECT_TRUE(test.end != End::Back || now == Above(1, 0));
    }
}

TEST_F(SetUpBoard, AShipThatWasNeverMovedAboveTheBoardSitsWhereItIsLetGo)
{
    input.BeginDrag(3);
    Ship(3).Replace<ShipPositionOnBoard>(Above(3, 26));
    input.EndDrag(3);
    Frame();
    EXPECT_THAT(Ship(3).Get<SavedShipPlaceOnBoard>().value, ElementsAre(26, 27, 28, 29));
}

TEST_F(SetUpBoard, AfterARefusedDropAShipTurnsFromWhereItIs)
{
    Drop(4, 0);
    Drop(1, 33);
    Frame();
    Drop(1, 1);
    Frame();
    input.ShipClicked(1);
    Frame(2);
    EXPECT_THAT(Ship(1).Get<SavedShipPlaceOnBoard>().value, ElementsAre(17, 25, 33));
}

TEST_F(SetUpBoard, TwoShipsNeverTakeTheSameTilesInOneFrame)
{
    Drop(1, 10);
    Drop(2, 11);
    Frame(2);
    EXPECT_THAT(Ship(1).Get<SavedShipPlaceOnBoard>().value, ElementsAre(10, 11, 12));
    EXPECT_EQ(std::ranges::count(Marks(), '1'), 3);
    EXPECT_EQ(std::ranges::count(Marks(), '2'), 3);
}

TEST_F(SetUpBoard, NorDoTwoThatTurnInOneFrame)
{
    Drop(2, 8);
    Frame();
    input.ShipClicked(2);
    Frame(2);
    Drop(2, 10);
    Drop(3, 32);
    Frame();
    ASSERT_EQ(Marks(), "......../..2...../..2...../..2...../3333..../");
    input.ShipClicked(2); // comes to lie to the left of its head
    input.ShipClicked(3); // would stand up in the first column, were the other one not about to be there
    Frame(2);
    EXPECT_EQ(Marks(), "......../2223..../...3..../...3..../...3..../");
}

TEST_F(SetUpBoard, AShipDraggedOffTheBoardLosesItsPlaceAtOnce)
{
    Drop(2, 20);
    Frame();
    Drag(2, outside);
    Frame();
    EXPECT_FALSE(IsPlaced(2));
    EXPECT_EQ(Marks(), "");
    Drop(2, 29);
    Frame();
    EXPECT_EQ(Marks(), "......../......../......../.....222/");
}

// Turning.

TEST_F(SetUpBoard, AShipThatCannotTurnMovesToWhereItCan)
{
    Drop(0, 0);
    Drop(3, 8);
    Frame();
    input.ShipClicked(0);
    Frame(2);
    EXPECT_TRUE(Ship(0).Has<ShipVertical>());
    EXPECT_TRUE(IsPlaced(0));
    EXPECT_EQ(std::ranges::count(Marks(), '0'), 2);
}

TEST_F(SetUpBoard, APressDoesNothingToAShipInTheDockOrInTheHand)
{
    input.ShipClicked(0);
    Drop(1, 8);
    Frame();
    input.BeginDrag(1);
    input.ShipClicked(1);
    Frame(2);
    EXPECT_TRUE((Ship(0).Has<ShipHorizontal>() && Ship(1).Has<ShipHorizontal>()));
    EXPECT_EQ(Marks(), "......../111...../");
}

// Dealing.

TEST_F(SetUpBoard, TwoPressesOfTheRandomButtonGiveOneFleet)
{
    BoardGame twin;
    twin.input.InstantiateBoardSetUp();
    twin.Frame();
    twin.input.RandomButton();
    input.RandomButton();
    input.RandomButton();
    twin.Frame(2);
    Frame(2);
    EXPECT_EQ(std::ranges::count_if(Marks(), isdigit), 17);
    EXPECT_EQ(Marks(), twin.Marks());
}

TEST_F(SetUpBoard, TheDockStaysWhereItIs)
{
    const Vector place = Ship(3).Get<ShipOriginPosition>().value;
    Drop(3, 0);
    Frame();
    app.game.Reset();
    input.InstantiateBoardSetUp();
    Frame();
    EXPECT_EQ(Ship(3).Get<ShipOriginPosition>().value, place);
}

TEST_F(SetUpBoard, AskingForTheBoardAgainChangesNothing)
{
    PlaceAll();
    const auto size = app.game.Size();
    input.InstantiateBoardSetUp();
    Frame();
    EXPECT_EQ(app.game.Size(), size + 1) << "the request";
    EXPECT_EQ(Marks(), "00....../.111..../.222..../.3333.../.44444../");
}

/// Several fingers and every button at once: whatever happens, the fleet ends whole and the marks are where it lies.
TEST(SetUpBoardPlay, NoMixOfWishesSpoilsTheFleet)
{
    const NoErrors noErrors;
    for (std::uint32_t seed = 0; seed < 300; ++seed) {
        SCOPED_TRACE(seed);
        BoardGame game(seed);
        Random hand(seed + 1000);
        game.input.InstantiateBoardSetUp();
        game.input.RandomButton();
        const auto anywhere = [&] { return Vector(hand.Below(1000) - 500.f, hand.Below(1000) - 500.f); };
        for (int i = 0; i < 200; ++i) {
            const int ship = hand.Below(5);
            switch (hand.Below(16)) {
            case 0:
                game.input.RandomButton();
                break;
            case 1:
                game.input.CleanUpButton();
                break;
            case 2:
            case 3:
                game.input.ShipClicked(ship);
                break;
            case 4:
            case 5:
                game.Drag(ship, anywhere());
                break;
            case 6:
            case 7:
                game.input.DragTo(ship, anywhere());
                break;
            case 8:
            case 9:
            case 10:
                game.input.EndDrag(ship);
                break;
            default:
                game.Frame();
            }
        }
        for (int ship = 0; ship < 5; ++ship)
            game.input.EndDrag(ship);
        game.Frame(3);
        game.input.StartButton();
        game.Frame();

        const Entity record = game.app.game.Holder<PlayerShipDataToPhoton>();
        ASSERT_TRUE(record);
        const ShipData& fleet = record.Get<PlayerShipDataToPhoton>().value;
        ASSERT_TRUE(IsLegal(fleet));
        for (const ShipInfo& ship : fleet.ships)
            for (const int tile : ship.tiles)
                ASSERT_EQ(game.Tile(tile).Get<ShipMarker>().value, ship.index);
        ASSERT_EQ((game.app.game.With<BoardSetUpTile, ShipMarker>().size()), 17u);
    }
}

} // namespace
