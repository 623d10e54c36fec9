#include "headless_game.h"

#include "app/components.h"
#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "board/commands.h"
#include "board/components.h"
#include "economy/economy.h"
#include "match/match_flow.h"
#include "online/realtime/client.h"

#include <gtest/gtest.h>

namespace {

TEST(PauseTest, InterruptedMatchLeavesTrace)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame game(rooms);
    App& app = game.app;
    app.realtime.StartOfflineMode("me");
    app.realtime.JoinRandomRoom({});
    app.matchFlow.stage = MatchFlow::Stage::InMatch;

    app.lifeCycle.PauseAction();
    EXPECT_FALSE(app.realtime.IsConnected());
    auto& kept = game.device.preferences.values;
    EXPECT_EQ(kept["CurrentRoom"], "offline room");
    EXPECT_EQ(kept["PhotonUserID"], "me");
    EXPECT_EQ(kept["OfflineRoomProperties"], R"({"0":"True","1":"me","2":"BotPlayer"})");
    EXPECT_EQ(kept["PauseGameTime"], "2025-03-21T00:00:00Z");

    app.lifeCycle.ResumeAction();
    EXPECT_EQ(app.matchFlow.notice, MatchFlow::Notice::CalledOff) << "the opponent's fleet had not arrived";
}

TEST(PauseTest, InterruptedSearchReturnsToFleetSetup)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame game(rooms);
    App& app = game.app;
    for (const auto& [category, name] : {std::pair{"Loading", "Finished"},
                                         {"GamePlay", "Start"},
                                         {"BuyBooster", "Pass"},
                                         {"Weapon", "ShowBoardSetUp"}})
        app.navigator.Send(category, name);
    DealFleet(app);
    StartSearch(app);
    game.Frame();
    EXPECT_TRUE(app.realtime.IsConnected());

    app.lifeCycle.PauseAction();
    EXPECT_FALSE(app.realtime.IsConnected());
    app.lifeCycle.ResumeAction();
    EXPECT_TRUE(app.game.Has<SetUpFleet>());
    EXPECT_EQ(app.navigator.Current(), screens::BoardSetUp);
}

TEST(PauseTest, PauseOutsideMatchChangesNothing)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame game(rooms);
    game.Frame();
    const Entity own = game.app.game.Create();
    game.app.lifeCycle.PauseAction();
    game.app.lifeCycle.ResumeAction();
    EXPECT_TRUE(own) << "nothing was reset";
}

TEST(PauseTest, SavesLastPurchaseInOneWrite)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame game(rooms);
    int writes = 0;
    const Hook counting = game.app.save.onCacheSaved.Add([&] { ++writes; });
    game.app.economy.Buy(*game.app.catalog.Find<data::VirtualTransaction>("buyXpBooster"));
    for (LifeCycleService* lifeCycle : {&game.app.lifeCycle, &game.app.reminderLifeCycle})
        lifeCycle->PauseAction();
    EXPECT_EQ(writes, 1);
    EXPECT_EQ(Economy(game.app.catalog, game.app.save).Balance("gem"), 40);
}

} // namespace
