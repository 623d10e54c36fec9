#include "match/match_game.h"

#include <gtest/gtest.h>

namespace {

struct EndMatchFeatureTest : testing::Test, MatchGame {
    void Quit(int player)
    {
        app.game.Create().Add<PlayerQuiteGame>(player);
        Frame(1);
    }
};

TEST_F(EndMatchFeatureTest, WhoQuitsLoses)
{
    Quit(2);
    EXPECT_EQ(app.game.Holder<CandidateLoser>(), PlayerWith(2));
    EXPECT_EQ(app.game.Holder<CandidateWinner>(), PlayerWith(1));
}

TEST_F(EndMatchFeatureTest, TurnThatRunsOutWithAQuitIsNotPassedOn)
{
    int passed = 0;
    const Subscription listener = app.game.OnAdded<ChangeTurn>([&] { ++passed; });
    GiveTurn(1, 3, 1);
    Quit(1);
    EXPECT_FALSE(app.game.Has<Turn>());
    EXPECT_EQ(passed, 0);
}

TEST_F(EndMatchFeatureTest, QuitAfterTheResultChangesNothing)
{
    app.game.Set<MatchFinished>();
    Quit(1);
    EXPECT_FALSE(app.game.Has<CandidateLoser>());
}

} // namespace
