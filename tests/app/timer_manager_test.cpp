#include "app/timer_manager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;

TEST(TimerManagerTest, TellsTheSecondsThatAreLeft)
{
    TimerManager timer;
    std::vector<int> told;
    const Hook telling = timer.onSecondPassed.Add([&](int left) { told.push_back(left); });
    const auto end = [&] { told.push_back(-1); };

    timer.StartNonBlockingTimer(2.5f, end);
    timer.StartNonBlockingTimer(9, {});
    timer.Tick(.25f);
    timer.Tick(.5f);
    timer.PauseNonBlockingTimer();
    timer.Tick(9);
    timer.ResumeNonBlockingTimer();
    timer.Tick(1);
    EXPECT_THAT(told, ElementsAre(3, 2, 1));
    timer.Tick(5);
    EXPECT_THAT(told, ElementsAre(3, 2, 1, 0, -1));

    timer.StartNonBlockingTimer(1, end);
    timer.StopNonBlockingTimer();
    timer.Tick(2);
    EXPECT_EQ(told.size(), 6u);
}
