#include "ui/shown_game.h"

#include "economy/economy.h"

#include <gtest/gtest.h>

namespace {

/// Frames per second while the game is idle.
double FramesASecond(ShownGame& game)
{
    constexpr int seconds = 3;
    game.Wait(3000); // wait for the animations of the new screen to end
    int drawn = 0;
    const QObject counter; // deleting it also cancels notifications queued by the render thread
    QObject::connect(&game.Window(), &QQuickWindow::frameSwapped, &counter, [&] { ++drawn; });
    game.Wait(seconds * 1000);
    return double(drawn) / seconds;
}

// Detects hidden animations, and cached textures that request additional frames.
TEST(FramesTest, RendersOnlyForVisibleMotion)
{
    ShownGame game;
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    EXPECT_LT(FramesASecond(game), 26) << "a ship is moving";
    ASSERT_TRUE(game.Click("tabShop"));
    EXPECT_LT(FramesASecond(game), 1) << "nothing is moving";
    ASSERT_TRUE(game.Click("tabMain"));
    Economy& economy = game.player.app.economy;
    economy.inventory.Create(*economy.catalog.Find<data::InventoryItemDefinition>("map5"));
    for (int island = 0; island < 5; ++island)
        ASSERT_TRUE(game.Click("nextIsland"));
    EXPECT_LT(FramesASecond(game), 26) << "a volcano is burning";
    for (int island = 0; island < 5; ++island)
        ASSERT_TRUE(game.Click("previousIsland"));
    ASSERT_TRUE(game.Click("play"));
    ASSERT_TRUE(game.GoOnToFleet());
    EXPECT_LT(FramesASecond(game), 14) << "only water is moving";
    ASSERT_TRUE(game.Click("start"));
    game.LetOpponentJoin();
    game.opponentActs = false;
    ASSERT_TRUE(game.WaitFor(screens::GameBoard));
    EXPECT_LT(FramesASecond(game), 20) << "water and the turn timer are moving";
}

} // namespace
