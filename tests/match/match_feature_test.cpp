#include "app/save_store.h"
#include "match/match_game.h"

#include <gtest/gtest.h>

namespace {

struct MatchFeatureTest : testing::Test, MatchGame {};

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
