#include "bot/rules.h"

#include "platform/random.h"

#include <gtest/gtest.h>
#include <limits>

namespace {

TEST(CalculateBotDifficulty, FollowsStreak)
{
    const std::pair<int, float> cases[] = {
        {0, 0.5f},   {1, 0.58f},   {-1, 0.42f}, {2, 0.7f},    {3, 0.85f},
        {-3, 0.15f}, {4, 0.8559f}, {20, 0.95f}, {-20, 0.05f}, {std::numeric_limits<int>::min(), 0.05f},
    };
    for (const auto& [streak, difficulty] : cases)
        EXPECT_NEAR(CalculateBotDifficulty(streak), difficulty, 0.0001f) << streak;
}

TEST(CalculateYieldChance, DecreasesWithDifficulty)
{
    EXPECT_NEAR(CalculateYieldChance(0.5f), 0.75f, 0.0001f);
    EXPECT_NEAR(CalculateYieldChance(0.85f), 0.225f, 0.0001f);
    EXPECT_GE(CalculateYieldChance(0.3f), 1) << "certain after two consecutive losses";
}

TEST(CalculateBotLuck, LuckFollowsPlayersHits)
{
    for (const bool playerShouldWin : {false, true}) {
        EXPECT_EQ(CalculateBotLuck(0, 0, playerShouldWin), 0);
        EXPECT_GT(CalculateBotLuck(4, 9, playerShouldWin), 0);
        EXPECT_LT(CalculateBotLuck(7, 4, playerShouldWin), 0);
    }
    EXPECT_LT(CalculateBotLuck(16, 16, true), 0) << "the player gets the last hit";
    EXPECT_GT(CalculateBotLuck(16, 16, false), 0);
}

/// Returns the shortest and the longest of many times.
template <class Draw>
std::pair<float, float> RangeOf(Draw draw)
{
    std::pair range{1000.f, -1000.f};
    for (int i = 0; i < 1000; ++i) {
        const float time = draw();
        range = {std::min(range.first, time), std::max(range.second, time)};
    }
    return range;
}

TEST(GetRandomTime, FitsIntoTurn)
{
    struct Case {
        float turnSecondsLeft;
        int actions;
        float shortest, longest;
    };
    Random random(1);
    for (const Case& test : {Case{30, 3, 3, 5}, {4, 2, 3, 4}, {3, 3, 1, 1}, {2.4f, 2, 1.2f, 1.2f}}) {
        const auto [shortest, longest] =
            RangeOf([&] { return GetRandomTime(test.turnSecondsLeft, test.actions, random); });
        EXPECT_NEAR(shortest, test.shortest, 0.01f) << test.turnSecondsLeft;
        EXPECT_NEAR(longest, test.longest, 0.01f) << test.turnSecondsLeft;
    }
}

TEST(GetClickTime, LeavesPauseBeforeShot)
{
    Random random(1);
    const auto [shortest, longest] = RangeOf([&] { return GetClickTime(4, random); });
    EXPECT_NEAR(shortest, 1, 0.01f);
    EXPECT_NEAR(longest, 3.7f, 0.01f);
}

TEST(CanDrag, NeedsOneSecondPerFourTiles)
{
    struct Case {
        int distance;
        float secondsLeft;
        bool can;
    };
    for (const Case& test : {Case{7, 4, true}, {4, 0.8f, false}, {3, 0.5f, true}, {9, 2.5f, true}, {9, 2.2f, false}})
        EXPECT_EQ(CanDrag(test.distance, test.secondsLeft), test.can) << test.distance << ", " << test.secondsLeft;
}

} // namespace
