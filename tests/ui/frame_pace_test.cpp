#include "ui/frame_pace.h"

#include <gtest/gtest.h>

namespace {

constexpr double quick = 10, slow = 40;

TEST(Effort, RecoversAfterShortLoad)
{
    Effort effort;
    effort.Judge(slow);
    effort.Judge(slow);
    EXPECT_EQ(effort.Now(), .5);
    for (int second = 0; second < 20; ++second)
        effort.Judge(quick);
    EXPECT_EQ(effort.Now(), 1);
}

TEST(Effort, SettlesOnSlowDevice)
{
    Effort effort;
    int changes = 0;
    for (int second = 0; second < 1000; ++second) {
        const qreal before = effort.Now();
        effort.Judge(before == 1 ? slow : quick);
        changes += effort.Now() != before;
    }
    EXPECT_EQ(effort.Now(), .75);
    EXPECT_LT(changes, 16);
}

} // namespace
