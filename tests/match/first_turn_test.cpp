#include "match/first_turn.h"

#include "platform/random.h"

#include <gtest/gtest.h>

namespace {

/// The share of matches in which player 1 has the first turn.
template <class Draw>
double ShareOfPlayerOne(Draw draw)
{
    constexpr int matches = 20'000;
    Random random(7);
    int begun = 0;
    for (int match = 0; match < matches; ++match)
        begun += draw(random) == 1;
    return double(begun) / matches;
}

TEST(FirstTurnTest, FavoursPlayerWithWorseStreak)
{
    struct Case {
        int streakOfOne, streakOfTwo;
        double share;
    };
    for (const Case& test : {Case{0, 0, 0.5},
                             {-2, 3, 12. / 13},
                             {3, -2, 1. / 13},
                             {1, 0, 1. / 3},
                             {5, 5, 0.5},
                             {-2'000'000'000, 0, 21. / 22}}) {
        SCOPED_TRACE(testing::Message() << test.streakOfOne << " against " << test.streakOfTwo);
        EXPECT_NEAR(ShareOfPlayerOne(
                        [&](Random& random) { return DrawFirstPlayer(test.streakOfOne, test.streakOfTwo, random); }),
                    test.share, 0.015);
    }
}

TEST(FirstTurnTest, AgainstBotDependsOnStreak)
{
    for (const auto& [streak, share] : {std::pair{3, 0.}, {2, 0.5}, {0, 0.5}, {-2, 0.5}, {-3, 1.}}) {
        SCOPED_TRACE(streak);
        EXPECT_NEAR(ShareOfPlayerOne([&](Random& random) { return ChooseFirstPlayer(streak, random); }), share, 0.015);
    }
}

} // namespace
