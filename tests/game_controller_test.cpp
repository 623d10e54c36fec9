#include "headless_game.h"

#include "app/components.h"
#include "app/navigator.h"
#include "app/ui_components.h"
#include "board/components.h"
#include "match/components.h"
#include "player/components.h"

#include <gtest/gtest.h>

namespace {

struct GameControllerTest : testing::Test {
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessGame game{rooms};
    App& app = game.app;
};

TEST_F(GameControllerTest, ResetCreatesFreshMatch)
{
    game.Frame();
    const Entity player = app.game.Create();
    player.Add<PlayerID>(1);
    app.core.Set<ResetGameContext>();
    game.Frame();

    EXPECT_FALSE(player);
    EXPECT_FALSE(app.core.Has<ResetGameContext>());
    EXPECT_TRUE(app.game.Has<SetUpFleet>());
}

TEST_F(GameControllerTest, GameIsNotifiedOfScreenChanges)
{
    app.navigator.Send("Loading", "Finished");
    EXPECT_EQ(app.ui.Get<UiVisibleView>().viewName, screens::MainMenu.name);
}

TEST_F(GameControllerTest, ResetKeepsNotificationsOfOtherContexts)
{
    int notifications = 0;
    const Subscription late = app.core.OnAdded<AppForeground>([&] { ++notifications; });
    // Triggered by a view, after the game's own notifications but before the reset in the same frame.
    const Subscription view = app.ui.OnAdded<UiMessage>([&] { app.core.Set<AppForeground>(); });
    app.ui.Create().Add<UiMessage>("offline");
    app.core.Set<ResetGameContext>();
    game.Frame();
    game.Frame();
    EXPECT_EQ(notifications, 1);
}

} // namespace
