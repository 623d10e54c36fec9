#include "economy/save_store.h"
#include "match/match_game.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct MatchFeatureTest : testing::Test, MatchGame {
    int lowered = 0, passed = 0; ///< requests for the next turn
    const Subscription listeners[2] = {app.game.OnAdded<DecreseTurn>([this] { ++lowered; }),
                                       app.game.OnAdded<ChangeTurn>([this] { ++passed; })};
};

struct ShotCase {
    const char* name;
    int holder, actions, sender;
    int lowered, passed;
};

struct ShotTest : MatchFeatureTest, testing::WithParamInterface<ShotCase> {};

TEST_P(ShotTest, UsesUpAnActionOfItsOwnTurn)
{
    const ShotCase& shot = GetParam();
    if (shot.holder)
        GiveTurn(shot.holder, shot.actions);
    Receive(shot.sender, {63});
    Frame();
    EXPECT_EQ(lowered, shot.lowered);
    EXPECT_EQ(passed, shot.passed);
}

INSTANTIATE_TEST_SUITE_P(Match, ShotTest,
                         testing::Values(ShotCase{"First", 1, 3, 1, 1, 0}, ShotCase{"Second", 1, 2, 1, 1, 0},
                                         ShotCase{"Last", 1, 1, 1, 0, 1}, ShotCase{"Opponents", 2, 3, 2, 1, 0},
                                         ShotCase{"AfterItsTurn", 2, 3, 1, 0, 0},
                                         ShotCase{"AfterTheMatch", 0, 0, 1, 0, 0}),
                         [](const auto& info) { return info.param.name; });

TEST_F(MatchFeatureTest, TurnPassesWhenItsTimeIsUp)
{
    GiveTurn(2, 3, 1);
    Frame(0.5f);
    EXPECT_EQ(passed, 0);
    Frame(0.6f);
    EXPECT_EQ(passed, 1);

    GiveTurn(1, 3, 1);
    app.game.Set<InOnlineReconnectProcess>();
    Frame(2);
    EXPECT_EQ(passed, 1);
}

TEST_F(MatchFeatureTest, StreakCountsMatchesInARow)
{
    struct Case {
        const char *before, *won, *lost;
    };
    for (const Case& streak : {Case{"0", "1", "-1"}, {"3", "4", "-1"}, {"-2", "1", "-3"}, {"damaged", "1", "-1"}})
        for (const bool wins : {true, false}) {
            MatchGame match;
            match.app.save.SetString("PlayerStreak", streak.before);
            match.PlayerWith(1).Set<Winner>(wins);
            match.PlayerWith(1).Set<Loser>(!wins);
            match.Frame();
            match.Frame();
            EXPECT_EQ(match.app.save.GetString("PlayerStreak"), wins ? streak.won : streak.lost) << streak.before;
        }
}

TEST_F(MatchFeatureTest, StartKeepsAStreak)
{
    for (const char* streak : {"0", "5"}) {
        app.game.Create().Set<AppStart>();
        Frame();
        EXPECT_EQ(app.save.GetString("PlayerStreak"), streak);
        app.save.SetString("PlayerStreak", "5");
    }
}

TEST_F(MatchFeatureTest, WinnersShipsThatAreAfloatTakeABow)
{
    Receive(2, {0, 1});
    Frame();
    std::vector<int> ships;
    const Subscription listener =
        app.game.OnAdded<SitOnBoardView>([&](Entity ship) { ships.push_back(ship.Get<ShipId>().value); });
    PlayerWith(1).Set<Winner>();
    Frame();
    EXPECT_THAT(ships, ElementsAre(1, 2, 3, 4));
}

} // namespace
