#include "match/match_game.h"
#include "match/timers.h"

#include <gtest/gtest.h>

namespace {

struct TimerFeatureTest : testing::Test, MatchGame {
    bool RanOut(std::string_view key) { return app.game.Find<TimerKey>(std::string(key)).Has<TimeOut>(); }
};

TEST_F(TimerFeatureTest, CountdownsAreIndependent)
{
    StartTimer(app.game, TimerKeys::BotClick, 1);
    StartTimer(app.game, TimerKeys::BotTurnPerAction, 2);
    Frame(0.5f);
    EXPECT_FALSE(RanOut(TimerKeys::BotClick));
    Frame(0.5f);
    EXPECT_TRUE(RanOut(TimerKeys::BotClick));
    EXPECT_FALSE(RanOut(TimerKeys::BotTurnPerAction));
    Frame(60); // as after a suspension
    EXPECT_TRUE(RanOut(TimerKeys::BotTurnPerAction));
}

TEST_F(TimerFeatureTest, RestartReplacesCountdown)
{
    StartTimer(app.game, TimerKeys::BotClick, 1);
    Frame(0.9f);
    StartTimer(app.game, TimerKeys::BotClick, 1);
    Frame(0.9f);
    EXPECT_FALSE(RanOut(TimerKeys::BotClick));
    Frame(0.2f);
    EXPECT_TRUE(RanOut(TimerKeys::BotClick));
    StopTimer(app.game, TimerKeys::BotClick);
    EXPECT_TRUE(app.game.With<Timer>().empty());
}

} // namespace
