#include "ui/shown_game.h"

#include "economy/economy.h"
#include "progression/match_payment.h"
#include "ui/player_view.h"
#include "ui/shop_view.h"

#include <gtest/gtest.h>

TEST(Shop, SellsPacksOrExplainsWhyNot)
{
    ShownGame game;
    HeadlessGame& player = game.player;
    const auto coins = [&] { return player.app.economy.Balance("coin"); };
    const ShopView shop(player.app);
    std::vector<bool> isBuying;
    QObject::connect(&shop, &ShopView::changed, [&] { isBuying.push_back(!shop.Buying().isEmpty()); });
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("tabShop"));
    ASSERT_TRUE(game.Click("coinPack1"));
    EXPECT_TRUE(game.WaitUntil([&] { return isBuying == std::vector{true, false}; }));
    EXPECT_EQ(coins(), 10500);

    player.device.store.refusal = "cancelled";
    ASSERT_TRUE(game.Click("gemPack6"));
    EXPECT_TRUE(game.Click("understood")) << "shows a message";
    EXPECT_TRUE(game.Click("gemPack6")) << "the purchase can be repeated";
}

TEST(Shop, ShowsLargeBalancesCompletely)
{
    ShownGame game;
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    for (const char* currency : {"coin", "gem"}) {
        Economy& economy = game.player.app.economy;
        economy.wallet.Set(*economy.catalog.Find<data::Currency>(currency), 5'000'000'000);
        EXPECT_TRUE(game.WaitUntil([&] { return game.Find(currency)->property("counted") == 5e9; }, 10)) << currency;
    }
}

TEST(Shop, ShowsFullBalanceBeforeMenuAnimation)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame player(rooms);
    player.Frame();
    TakeFee(player.app);
    PayResult(player.app, MatchResult::Won);
    player.app.navigator.Send("Loading", "Finished");
    const PlayerView view(player.app);
    EXPECT_EQ(view.Coins(), 500);
    player.Frame(); // the animation starts
    player.app.navigator.Send("Landing", "Shop");
    player.Frame();
    EXPECT_EQ(view.Coins(), 900);
    player.app.navigator.Send("Landing", "Main");
    EXPECT_EQ(view.Coins(), 900) << "the displayed balance never decreases";
}
