#include "board/commands.h"

#include "app/navigator.h"
#include "board/components.h"
#include "play/test_player.h"
#include "progression/commands.h"

#include <gmock/gmock.h>

namespace {

struct FleetCommands : testing::Test, Simulation {
    FleetCommands() { player.Frame(); }

    std::vector<ShipData> Fleets()
    {
        std::vector<ShipData> fleets;
        for (const Entity record : game.With<PublishedFleet>())
            fleets.push_back(record.Get<PublishedFleet>().value);
        return fleets;
    }

    TestPlayer player{rooms};
    App& app = player.app;
    Context& game = app.game;
};

TEST_F(FleetCommands, DoNothingWithoutBoard)
{
    const std::size_t size = game.Size();
    CarryShip(app, 0, {});
    DropShip(app, 0);
    TurnShip(app, 0);
    EXPECT_EQ(StartSearch(app), 0);
    EXPECT_EQ(game.Size(), size);
}

TEST_F(FleetCommands, RandomFleetIsReadyToStart)
{
    app.navigator.Send("Loading", "Finished");
    EXPECT_TRUE(::Play(app, 0) && LeaveBoosters(app) && LeaveWeapons(app));
    Play(
        {&player}, [&] { return app.navigator.Current() == screens::BoardSetUp; }, 1);
    EXPECT_EQ(StartSearch(app), std::nullopt);
    Play(
        {&player}, [] { return false; }, 0.1f);
    EXPECT_EQ(app.navigator.Current(), screens::MatchMaking);
}

TEST_F(FleetCommands, StartDropsShipsStillBeingDragged)
{
    DealFleet(app);
    const ShipPosition seat = *game.Get<SetUpFleet>().value[0].seat;
    CarryShip(app, 0, {PositionOf(seat).x + 10, PositionOf(seat).y - 10});
    EXPECT_EQ(StartSearch(app), std::nullopt);
    EXPECT_FALSE(game.Get<SetUpFleet>().value[0].isInHand);
    EXPECT_EQ(PositionOf(seat), game.Get<SetUpFleet>().value[0].middle);
}

TEST_F(FleetCommands, StartRequiresAllShips)
{
    DealFleet(app);
    CarryShip(app, 2, {0, -500});
    EXPECT_EQ(StartSearch(app), 2);
    EXPECT_THAT(Fleets(), testing::IsEmpty());

    DropShip(app, 2);
    EXPECT_EQ(StartSearch(app), std::nullopt);
    for (int search = 0; search < 2; ++search) // the first one is cancelled
        PublishFleet(game, ToShipData(RandomFleet(app.random), false));
    DealFleet(app);
    EXPECT_EQ(StartSearch(app), std::nullopt);
    ASSERT_EQ(Fleets().size(), 2u);
    EXPECT_EQ(Fleets()[0], ToShipData(game.Get<SetUpFleet>().value.Seats(), true));
    EXPECT_FALSE(Fleets()[1].isHuman);
}

} // namespace
