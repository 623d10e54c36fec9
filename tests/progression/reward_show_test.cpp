#include "progression/reward_show.h"

#include "collection/test_economy.h"
#include "progression/match_reward.h"

#include <gmock/gmock.h>

namespace {

using enum RewardShow::Scene;

struct Moment {
    RewardShow::Scene scene;
    std::int64_t amount, coins; ///< this and the next are the values displayed at the start of the scene
    int steps;

    bool operator==(const Moment&) const = default;
};

void PrintTo(const Moment& moment, std::ostream* out)
{
    *out << int(moment.scene) << ": " << moment.amount << ", " << moment.coins << ", " << moment.steps;
}

struct RewardShowTest : testing::Test {
    RewardShowTest()
    {
        for (const char* booster : {"xPBooster", "trophyBooster"})
            economy.inventory.Create(TestEconomy::Get(booster));
    }

    void Win(int island = 0)
    {
        StartMatch(economy, island);
        EndMatch(economy, true);
    }

    /// Returns the next scene. Confirms scenes that wait for the player.
    Moment Next()
    {
        for (float seconds = 0; seconds < 10 && !show->Play(0.1f); seconds += 0.1f)
            if (show->Now() == Level || show->Now() == Step)
                show->Continue();
        return {show->Now(), show->Amount(), show->ShownCoins(), show->SeenSteps()};
    }

    void WatchUntil(RewardShow::Scene scene)
    {
        for (int scenes = 0; scenes < 100 && Next().scene != scene; ++scenes)
            ;
        ASSERT_EQ(show->Now(), scene);
    }

    /// Returns all further scenes.
    std::vector<Moment> Watch()
    {
        std::vector<Moment> moments{Next()};
        while (moments.back().scene != None && moments.size() < 100)
            moments.push_back(Next());
        return moments;
    }

    TestEconomy player;
    Economy& economy = *player.economy; // after a restart, the presentation continues at the same point
    std::optional<RewardShow> show{economy};
};

TEST_F(RewardShowTest, FirstWinIsShownStepByStep)
{
    Win();
    EXPECT_EQ(show->ShownCoins(), 500) << "the new coins are not shown yet";
    EXPECT_EQ(show->ShownLevel().inside, 0);
    EXPECT_EQ(show->SeenSteps(), 0);
    EXPECT_THAT(Watch(),
                testing::ElementsAre(Moment{Coins, 200, 500, 0}, Moment{Experience, 45, 700, 0},
                                     Moment{Trophy, 1, 700, 0}, Moment{Step, 1, 700, 0},   // an avatar
                                     Moment{Trophy, 1, 700, 1}, Moment{Step, 200, 700, 1}, // coins
                                     Moment{None, 0, 900, 2}));
    EXPECT_EQ(show->ShownCoins(), economy.Balance("coin"));
    EXPECT_EQ(show->ShownLevel().inside, 45);
}

TEST_F(RewardShowTest, RewardsOfSeveralMatchesAreCombined)
{
    for (int match = 0; match < 9; ++match)
        Win();
    EXPECT_EQ(show->ShownIsland(), 0);
    EXPECT_TRUE(show->IsHeldBack(TestEconomy::Get("map1")));
    EXPECT_TRUE(show->IsHeldBack(TestEconomy::Get("weaponHelicopter"))) << "unlocked by the third level";
    const auto moments = Watch();
    EXPECT_EQ(moments[0], (Moment{Coins, 1800, 500, 0}));
    EXPECT_EQ(std::ranges::count(moments, Level, &Moment::scene), 1);
    EXPECT_EQ(std::ranges::count(moments, Step, &Moment::scene), 6);
    EXPECT_EQ(show->ShownIsland(), 1);
    EXPECT_FALSE(show->IsHeldBack(TestEconomy::Get("map1")));
    EXPECT_FALSE(show->IsHeldBack(TestEconomy::Get("weaponHelicopter")));
}

TEST_F(RewardShowTest, InterruptedSceneRestarts)
{
    const std::pair<const char*, std::function<void()>> interruptions[] = {
        {"covered by a sheet", [this] { show->Interrupt(); }},
        {"the game is killed",
         [this] {
             player.Restart();
             show.emplace(economy);
         }},
    };
    Win();
    Win(); // to the second level
    player.save.PerformSave();
    const std::string before = player.save.GetString(Economy::saveKey);
    const auto whole = Watch();
    EXPECT_EQ(std::ranges::count(whole, Level, &Moment::scene), 1);
    for (const auto& [what, interrupt] : interruptions)
        for (std::size_t scene = 0; scene + 1 < whole.size(); ++scene) {
            SCOPED_TRACE(testing::Message() << what << " in scene " << scene);
            player.save.SetString(Economy::saveKey, before);
            player.economy.emplace(player.TheCatalog(), player.save);
            show.emplace(economy);
            for (std::size_t seen = 0; seen <= scene; ++seen)
                Next();
            show->Play(0.5f);
            interrupt();
            EXPECT_THAT(Watch(), testing::ElementsAreArray(whole.begin() + scene, whole.end()));
        }
}

TEST_F(RewardShowTest, CoinsShownInShopStayVisible)
{
    Win();
    show->ShowPurse();
    EXPECT_EQ(show->ShownCoins(), 900);
    const auto moments = Watch();
    EXPECT_EQ(std::ranges::count(moments, Coins, &Moment::scene), 0);
    EXPECT_EQ(std::ranges::count(moments, 900, &Moment::coins), std::ssize(moments));
}

TEST_F(RewardShowTest, CompleteStepStaysUntilRewardIsShown)
{
    Win();
    WatchUntil(Step);
    EXPECT_EQ(show->ShownStep().inside, 1);
    EXPECT_EQ(show->ShownStep().Completed(), 1);
    show->Continue();
    EXPECT_FALSE(show->Play(0.1f)) << "touches just after a scene has started are ignored";
    for (int minutes = 0; minutes < 5; ++minutes)
        EXPECT_FALSE(show->Play(60)) << "rewards wait for the player";
    show->Continue();
    EXPECT_TRUE(show->Play(0));
    EXPECT_EQ(show->ShownStep().inside, 0);
}

TEST_F(RewardShowTest, NewLevelOnlyWaitsIfItUnlocksWeapon)
{
    const auto reach = [&](int level) {
        while (LevelOf(economy) < level)
            Win();
    };
    for (const auto& [level, waits] : {std::pair{2, true}, {4, false}}) {
        reach(level - 1);
        Watch();
        reach(level);
        WatchUntil(Level);
        EXPECT_EQ(!show->Play(3), waits) << level;
        show->Continue();
        Watch();
    }
}

TEST_F(RewardShowTest, LastRewardIsShown)
{
    const auto road = ReadRoad(economy.catalog);
    for (const data::Island& island : economy.catalog.islands)
        economy.inventory.Create(*island.map);
    for (const RoadStep& step : road)
        economy.wallet.Add(TestEconomy::Get<data::Currency>("trophy"), step.trophies);
    economy.wallet.Remove(TestEconomy::Get<data::Currency>("trophy"), 1);
    economy.wallet.Set(TestEconomy::Get<data::Currency>("paidStep"), std::ssize(road) - 1);
    Win(road.back().island); // with two trophies
    const auto moments = Watch();
    EXPECT_EQ(std::ranges::count(moments, Step, &Moment::scene), 1);
    EXPECT_EQ(std::ranges::count(moments, Trophy, &Moment::scene), 1) << "the second completes nothing";
    EXPECT_EQ(show->SeenSteps(), std::ssize(road));
}

} // namespace
