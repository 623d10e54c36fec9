#include "economy/persistent_timers.h"

#include "app/save_store.h"
#include "platform/headless.h"

#include <gtest/gtest.h>

namespace {

struct PersistentTimersTest : testing::Test {
    void Wait(int seconds) { clock.now += std::chrono::seconds(seconds); }

    SaveStore save;
    ManualClock clock;
    PersistentTimers timers{save, clock};
};

} // namespace

TEST_F(PersistentTimersTest, ContinueWhileGameIsClosed)
{
    timers.GetTimer("monthly", 30 * 86400, true);
    timers.GetTimer("stopwatch");
    Wait(20 * 86400);
    PersistentTimers later(save, clock);
    EXPECT_TRUE(later.HasTimer("monthly"));
    EXPECT_EQ(later.GetTimer("monthly").GetCurrentTimer(), 10 * 86400);
    EXPECT_EQ(later.GetTimer("stopwatch").GetCurrentTimer(), 20 * 86400);
    Wait(11 * 86400);
    EXPECT_TRUE(later.GetTimer("monthly").IsFinished());
    EXPECT_EQ(later.GetTimer("monthly").GetRemainingTimeToFinish(), 0);
}

TEST_F(PersistentTimersTest, CanBeConfiguredInAnyOrder)
{
    PersistentTimer& timer = timers.GetTimer("BoosterTimer", 0, false);
    timer.SetDuration(60);
    timer.SetDescending();
    EXPECT_EQ(timer.GetCurrentTimer(), 60);
    Wait(10);
    timers.GetTimer("BoosterTimer", 99, false).SetDuration(100);
    EXPECT_EQ(timer.GetCurrentTimer(), 50) << "existing timers continue";
    timers.DestroyTimer("BoosterTimer");
    EXPECT_FALSE(timers.HasTimer("BoosterTimer"));
    EXPECT_EQ(timers.GetTimer("BoosterTimer", 5, true).GetCurrentTimer(), 5);
}

TEST_F(PersistentTimersTest, CanBePausedAndChanged)
{
    for (const bool isDescending : {false, true}) {
        SCOPED_TRACE(isDescending ? "countdown" : "stopwatch");
        const auto passed = [&](double seconds) { return isDescending ? 100 - seconds : seconds; };
        PersistentTimer& timer = timers.GetTimer(isDescending ? "down" : "up", 100, isDescending);
        timer.Pause();
        Wait(50);
        EXPECT_EQ(timer.GetCurrentTimer(), passed(0));
        timer.Resume();
        Wait(10);
        EXPECT_EQ(timer.GetCurrentTimer(), passed(10));
        timer.Freeze(5);
        Wait(8);
        EXPECT_EQ(timer.GetCurrentTimer(), passed(13));
        timer.AddTimeToTimer(7);
        EXPECT_EQ(timer.GetRemainingTimeToFinish(), 80);
        timer.ForceFinish();
        EXPECT_TRUE(timer.IsFinished());
        timer.ExtendDuration(10);
        EXPECT_EQ(timer.GetRemainingTimeToFinish(), 10);
        const double value = timer.GetCurrentTimer();
        timer.ReduceDuration(5);
        EXPECT_EQ(timer.GetCurrentTimer(), value);
        timer.ExtendDuration(5);
        timer.Reset();
        EXPECT_EQ(timer.GetRemainingTimeToFinish(), 110);
        timer.FastForwardTheTimer(90);
        EXPECT_EQ(PersistentTimers(save, clock).GetTimer(isDescending ? "down" : "up").GetRemainingTimeToFinish(), 10);
    }
}
