#include "ui/shown_game.h"

#include "economy/economy.h"

#include <gtest/gtest.h>

TEST(Shop, SellsPacksAndSaysWhenItCannot)
{
    ShownGame game;
    HeadlessGame& player = game.player;
    const auto coins = [&] { return player.app.economy.Balance("coin"); };
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("tabShop"));
    ASSERT_TRUE(game.Click("coinPack1"));
    EXPECT_TRUE(game.WaitUntil([&] { return coins() == 10500; }));

    player.device.store.refusal = "cancelled";
    ASSERT_TRUE(game.Click("gemPack6"));
    EXPECT_TRUE(game.Click("understood")) << "the message";
    EXPECT_TRUE(game.Click("gemPack6")) << "it can be tried again";
}
