#include "app/save_store.h"
#include "match/match_game.h"

#include <gtest/gtest.h>

namespace {

struct MatchFeatureTest : testing::Test, MatchGame {};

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

} // namespace
