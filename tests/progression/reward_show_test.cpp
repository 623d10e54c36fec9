#include "progression/reward_show.h"

#include "collection/owner.h"

#include <gmock/gmock.h>

namespace {

using enum RewardShow::Scene;

struct Moment {
    RewardShow::Scene scene;
    std::int64_t amount, coins, trophies; ///< as they are shown when it begins

    bool operator==(const Moment&) const = default;
};

void PrintTo(const Moment& moment, std::ostream* out)
{
    *out << int(moment.scene) << ": " << moment.amount << ", " << moment.coins << ", " << moment.trophies;
}

struct RewardShowTest : testing::Test {
    RewardShowTest()
    {
        for (const char* booster : {"xPBooster", "trophyBooster"})
            economy.inventory.Create(Owner::The(booster));
    }

    void Win(int island = 0)
    {
        StartMatch(economy, island);
        show.Add(*EndMatch(economy, true));
    }

    /// All scenes, seen by somebody who goes on at once where he is waited for.
    std::vector<Moment> Watch()
    {
        std::vector<Moment> moments;
        for (float seconds = 0; seconds < 60; seconds += 0.1f) {
            if (show.Play(0.1f) && (moments.empty() || moments.back().scene != show.Now() || isFresh))
                moments.push_back({show.Now(), show.Amount(), show.Shown("coin"), show.Shown("trophy")});
            isFresh = show.Now() == Level || show.Now() == Step;
            if (isFresh)
                show.Continue();
        }
        return moments;
    }

    Owner player;
    Economy& economy = *player.economy;
    RewardShow show{economy};
    bool isFresh = false;
};

TEST_F(RewardShowTest, TheFirstWinIsShownPieceByPiece)
{
    Win();
    EXPECT_EQ(show.Shown("coin"), 500) << "nothing has been counted yet";
    EXPECT_EQ(show.Shown("xp"), 0);
    EXPECT_EQ(show.SeenSteps(), 0);
    EXPECT_THAT(Watch(),
                testing::ElementsAre(Moment{Coins, 200, 500, 0}, Moment{Experience, 45, 700, 0},
                                     Moment{Trophy, 1, 700, 0}, Moment{Step, 0, 700, 1}, // an avatar
                                     Moment{Trophy, 1, 700, 1}, Moment{Step, 0, 700, 2}, // 200 coins
                                     Moment{None, 0, 900, 2}));
    EXPECT_EQ(show.Shown("coin"), economy.wallet.Balance(Owner::The<data::Currency>("coin")));
    EXPECT_EQ(show.SeenSteps(), 2);
}

TEST_F(RewardShowTest, WhoPlaysAgainSeesTheSumLater)
{
    for (int match = 0; match < 9; ++match)
        Win();
    EXPECT_EQ(show.ShownIsland(), 0);
    EXPECT_TRUE(show.IsHeldBack(Owner::The("map1")));
    const auto moments = Watch();
    EXPECT_EQ(moments[0], (Moment{Coins, 1800, 500, 0}));
    EXPECT_EQ(std::ranges::count(moments, Step, &Moment::scene), 6);
    EXPECT_EQ(show.ShownIsland(), 1);
    EXPECT_FALSE(show.IsHeldBack(Owner::The("map1")));
}

TEST_F(RewardShowTest, AStepThatIsCompleteStaysUntilItsRewardIsSeen)
{
    Win();
    while (show.Now() != Step)
        show.Play(0.1f);
    EXPECT_EQ(show.ShownStep().inside, 1);
    EXPECT_EQ(show.ShownStep().Completed(), 1);
    show.Continue();
    EXPECT_FALSE(show.Play(0.1f)) << "that touch was meant for the trophy";
    for (int minutes = 0; minutes < 5; ++minutes)
        EXPECT_FALSE(show.Play(60)) << "it waits for the player";
    show.Continue();
    EXPECT_TRUE(show.Play(0));
    EXPECT_EQ(show.ShownStep().inside, 0);
}

TEST_F(RewardShowTest, TheLastRewardOfTheRoadIsShown)
{
    const auto road = ReadRoad(economy.catalog);
    for (const data::Island& island : economy.catalog.islands)
        economy.inventory.Create(*island.map);
    for (const RoadStep& step : road)
        economy.wallet.Add(Owner::The<data::Currency>("trophy"), step.trophies);
    economy.wallet.Remove(Owner::The<data::Currency>("trophy"), 1);
    economy.wallet.Set(Owner::The<data::Currency>("paidStep"), std::ssize(road) - 1);
    Win(6); // with two trophies
    const auto moments = Watch();
    EXPECT_EQ(std::ranges::count(moments, Step, &Moment::scene), 1);
    EXPECT_EQ(std::ranges::count(moments, Trophy, &Moment::scene), 2);
    EXPECT_EQ(show.SeenSteps(), std::ssize(road));
}

} // namespace
