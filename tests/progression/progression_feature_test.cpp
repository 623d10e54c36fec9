#include "headless_game.h"

#include "app/navigator.h"
#include "app/save_store.h"
#include "collection/loadout.h"
#include "match/match_flow.h"
#include "online/commands.h"
#include "player/components.h"
#include "player/saved_keys.h"
#include "progression/commands.h"
#include "progression/components.h"
#include "progression/match_payment.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

namespace {

struct ProgressionFeatureTest : testing::Test {
    std::int64_t Balance(const char* currency) { return player.app.economy.Balance(currency); }

    void Begin() { TakeFee(player.app); }
    void Win() { PayResult(player.app, MatchResult::Won); }

    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessGame player{rooms};
};

TEST_F(ProgressionFeatureTest, MatchIsCountedAndPaidOnce)
{
    player.Frame();
    Win();
    EXPECT_EQ(Balance("coin"), 500) << "nothing is paid without a match";
    Begin();
    Win();
    Win();
    EXPECT_EQ(Balance("coin"), 500 + 200 + 200);
    EXPECT_EQ(Balance("xp"), 45) << "includes the free booster of the first day";
    EXPECT_EQ(player.app.core.Get<PlayerPlayedMatchCounter>().value, 1);
    EXPECT_EQ(player.app.core.Get<PlayerWinCounter>().value, 1);
}

TEST_F(ProgressionFeatureTest, MatchWithoutResultIsRefunded)
{
    App& app = player.app;
    player.Frame();
    app.economy.inventory.Create(*app.catalog.islands[1].map);
    app.core.Replace<SelectedIslandID>(1);
    Begin();
    EXPECT_EQ(Balance("coin"), 450);
    ReturnFee(app);
    EXPECT_EQ(Balance("coin"), 500);
    ReturnFee(app);
    Win();
    EXPECT_EQ(Balance("coin"), 500) << "the match is already settled";
    EXPECT_EQ(app.core.Get<PlayerPlayedMatchCounter>().value, 0);
}

TEST_F(ProgressionFeatureTest, FreeBoostersArriveAfterClockWasSetBack)
{
    Inventory& inventory = player.app.economy.inventory;
    const auto& booster = *player.app.catalog.Find<data::InventoryItemDefinition>("xPBooster");
    player.Frame();
    inventory.DeleteAll(booster);
    player.Frame();
    EXPECT_EQ(inventory.Count(booster), 0);
    player.device.clock.now -= std::chrono::days(365);
    player.Frame();
    EXPECT_EQ(inventory.Count(booster), 1);
}

TEST_F(ProgressionFeatureTest, FreeBoostersWaitForEndOfMatch)
{
    Inventory& inventory = player.app.economy.inventory;
    const auto& booster = *player.app.catalog.Find<data::InventoryItemDefinition>("xPBooster");
    player.Frame();
    inventory.DeleteAll(booster);
    Begin();
    player.device.clock.now += std::chrono::days(1);
    player.Frame();
    Win();
    EXPECT_EQ(Balance("xp"), 30);
    player.Frame();
    EXPECT_EQ(inventory.Count(booster), 1);
}

TEST_F(ProgressionFeatureTest, StreakCountsConsecutiveResults)
{
    struct Case {
        const char *before, *won, *lost;
    };
    player.Frame();
    for (const Case& streak : {Case{"0", "1", "-1"}, {"3", "4", "-1"}, {"-2", "1", "-3"}, {"damaged", "1", "-1"}})
        for (const bool wins : {true, false}) {
            player.app.save.SetString("PlayerStreak", streak.before);
            Begin();
            PayResult(player.app, wins ? MatchResult::Won : MatchResult::Lost);
            EXPECT_EQ(player.app.save.GetString("PlayerStreak"), wins ? streak.won : streak.lost) << streak.before;
        }
}

TEST_F(ProgressionFeatureTest, IslandRequiresProgressAndFee)
{
    App& app = player.app;
    app.navigator.Send("Loading", "Finished");
    EXPECT_FALSE(Play(app, 1));
    EXPECT_FALSE(Play(app, 7));
    app.economy.inventory.Create(*app.catalog.islands[1].map);
    app.economy.wallet.Set(*app.catalog.Find<data::Currency>("coin"), 49);
    EXPECT_FALSE(Play(app, 1));
    EXPECT_EQ(app.navigator.Current(), screens::MainMenu);
    app.economy.wallet.Set(*app.catalog.Find<data::Currency>("coin"), 50);
    EXPECT_TRUE(Play(app, 1));
    EXPECT_EQ(app.core.Get<SelectedIslandID>().value, 1);
    EXPECT_EQ(Balance("coin"), 50) << "the fee is taken when the match starts";
    Begin();
    EXPECT_EQ(Balance("coin"), 0);
}

TEST_F(ProgressionFeatureTest, MenuShowsRewardsOnce)
{
    App& app = player.app;
    player.Frame();
    Begin();
    Win();
    EXPECT_FALSE(app.core.Has<PlayMatchRewardsAnimation>()) << "the menu is not shown";
    app.matchFlow.notice = MatchFlow::Notice::TooLate;
    app.navigator.Send("Loading", "Finished");
    player.Frame();
    EXPECT_FALSE(app.core.Has<PlayMatchRewardsAnimation>()) << "a message is shown first";
    DismissMessage(app);
    player.Frame();
    EXPECT_EQ(app.core.Get<PlayMatchRewardsAnimation>().value, RewardShow::Scene::Coins);
    EXPECT_TRUE(player.RunUntil(
        [&] {
            app.rewards.Continue();
            return !app.core.Has<PlayMatchRewardsAnimation>();
        },
        5));
    EXPECT_FALSE(player.RunUntil([&] { return app.core.Has<PlayMatchRewardsAnimation>(); }, 5));
}

TEST_F(ProgressionFeatureTest, MissingWeaponsAreGivenOnePerStart)
{
    const TemporaryFolder folder;
    for (const int weapons : {2, 3, 4, 4}) {
        HeadlessGame game(realtime::LinkTo(rooms), 1, folder.path / "save");
        Economy& economy = game.app.economy;
        EXPECT_EQ(RequiredWeapons(economy.inventory), weapons);
        economy.wallet.Set(*economy.catalog.Find<data::Currency>("xp"), 120); // the third level
        game.Frame();
    }
}

TEST_F(ProgressionFeatureTest, RoadIsSharedWithOtherVersions)
{
    const TemporaryFolder folder;
    SaveStore save(folder.path / "save");
    save.SetString(Economy::saveKey, R"({
        "inventoryManagerData": {"items": [
            {"definitionKey": "map0", "id": "a", "quantity": 1, "mutableProperties": {}},
            {"definitionKey": "map1", "id": "b", "quantity": 1, "mutableProperties": {}}
        ]},
        "walletData": {"balances": [{"currencyKey": "trophy", "balance": 11}]}
    })");
    save.SetString(SavedKeys::SelectedIslandId, "1");
    save.PerformSave();
    HeadlessGame game(realtime::LinkTo(rooms), 1, folder.path / "save");
    App& app = game.app;
    const auto position = [&] {
        return app.save.GetString("CurrentIslandId") + ", " + app.save.GetString("TrophyItem");
    };
    EXPECT_EQ(position(), "1, 0");
    game.Frame();
    TakeFee(app);
    PayResult(app, MatchResult::Won);
    EXPECT_EQ(app.economy.Balance("coin"), 500 - 50 + 400 + 400) << "the steps of the first island are not paid again";
    game.Frame();
    EXPECT_EQ(position(), "1, 1");
}

TEST_F(ProgressionFeatureTest, LockedIslandIsReplacedByLatestUnlockedOne)
{
    const TemporaryFolder folder;
    SaveStore save(folder.path / "save");
    save.SetString(SavedKeys::SelectedIslandId, "5");
    save.PerformSave();
    const HeadlessGame returner(realtime::LinkTo(rooms), 1, folder.path / "save");
    EXPECT_EQ(returner.app.core.Get<SelectedIslandID>().value, 0);
}

} // namespace
