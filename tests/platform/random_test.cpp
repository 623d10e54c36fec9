#include "platform/random.h"

#include <gtest/gtest.h>

#include <array>
#include <map>

TEST(Random, ShufflesUniformly)
{
    Random random(7);
    std::map<std::array<int, 3>, int> seen;
    for (int i = 0; i < 60000; ++i) {
        std::array cards{1, 2, 3};
        random.Shuffle(cards);
        ++seen[cards];
    }
    ASSERT_EQ(seen.size(), 6u);
    for (const auto& [order, times] : seen)
        EXPECT_NEAR(times, 10000, 400);
}

TEST(Random, CoversRangeBelowLimit)
{
    Random random(7);
    std::array<int, 8> seen{};
    for (int i = 0; i < 8000; ++i)
        ++seen.at(random.Below(8));
    for (const int times : seen)
        EXPECT_NEAR(times, 1000, 150);
    EXPECT_EQ(random.Below(1), 0);
}

TEST(Random, SameSeedSameGame)
{
    Random one(42), other(42);
    for (int i = 0; i < 100; ++i)
        ASSERT_EQ(one.Unit(), other.Unit());
}
