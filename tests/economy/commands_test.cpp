#include "economy/commands.h"

#include "app/ui_components.h"
#include "economy/components.h"
#include "economy/economy.h"
#include "headless_game.h"

#include <gtest/gtest.h>

namespace {

struct BuyPackTest : testing::Test {
    std::int64_t Coins() { return game.app.economy.Balance("coin"); }
    bool IsAsked() { return game.app.core.Has<PendingTransaction>(); }

    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessGame game{rooms};
};

} // namespace

TEST_F(BuyPackTest, OnePurchaseAtATime)
{
    EXPECT_TRUE(BuyPack(game.app, "coin10K"));
    EXPECT_FALSE(BuyPack(game.app, "coin20K"));
    EXPECT_TRUE(game.RunUntil([&] { return !IsAsked(); }, 1));
    EXPECT_EQ(Coins(), 10500);
    EXPECT_EQ(game.device.store.paid, 1);
    EXPECT_TRUE(game.device.store.unconsumed.empty());
    EXPECT_FALSE(BuyPack(game.app, "yazd")) << "not an item for real money";
}

TEST_F(BuyPackTest, FailedPurchaseAllowsNextOne)
{
    game.device.store.refusal = "cancelled";
    BuyPack(game.app, "coin10K");
    EXPECT_TRUE(game.RunUntil([&] { return !IsAsked(); }, 1));
    game.device.store.refusal = "";
    BuyPack(game.app, "coin10K");
    EXPECT_TRUE(game.RunUntil([&] { return Coins() == 10500; }, 1));
}

TEST_F(BuyPackTest, PaysOutPurchasesOfEarlierRunAtStartup)
{
    game.device.store.unconsumed["an order"] = "coin20K";
    App later(game.device, realtime::LinkTo(rooms), Random(1));
    GameController controller(later, AllFeature(later));
    for (int frame = 0; frame < 5; ++frame)
        controller.Frame(HeadlessGame::frame);
    EXPECT_EQ(later.economy.Balance("coin"), 20500);
    EXPECT_TRUE(game.device.store.unconsumed.empty());
}

TEST_F(BuyPackTest, FailureReportsMissingCosts)
{
    std::vector<std::string> told;
    const Subscription listening =
        game.app.ui.OnAdded<UiMessage>([&](const UiMessage& message) { told.push_back(message.value); });
    const auto buy = [&](const char* key) {
        game.app.economy.Buy(*game.app.catalog.Find<data::VirtualTransaction>(key));
    };
    buy("yazd");
    game.Frame();
    buy("buyTrophyBooster");
    buy("buyTrophyBooster");
    game.Frame();
    game.device.store.refusal = "cancelled";
    BuyPack(game.app, "coin10K");
    game.RunUntil([&] { return told.size() == 3; }, 1);
    EXPECT_EQ(told, (std::vector<std::string>{"notEnoughCoins", "notEnoughGems", "purchaseFailed"}));
}
