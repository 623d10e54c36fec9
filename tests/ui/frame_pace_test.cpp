#include "ui/frame_pace.h"

#include <gtest/gtest.h>

namespace {

constexpr double quick = 10, slow = 40;

TEST(WaterDetail, RecoversAfterShortLoad)
{
    WaterDetail waterDetail;
    waterDetail.Update(slow);
    waterDetail.Update(slow);
    EXPECT_EQ(waterDetail.Now(), .5);
    for (int second = 0; second < 20; ++second)
        waterDetail.Update(quick);
    EXPECT_EQ(waterDetail.Now(), 1);
}

TEST(WaterDetail, SettlesOnSlowDevice)
{
    WaterDetail waterDetail;
    int changes = 0;
    for (int second = 0; second < 1000; ++second) {
        const qreal before = waterDetail.Now();
        waterDetail.Update(before == 1 ? slow : quick);
        changes += waterDetail.Now() != before;
    }
    EXPECT_EQ(waterDetail.Now(), .75);
    EXPECT_LT(changes, 16);
}

} // namespace
