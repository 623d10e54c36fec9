#include "ui/shown_game.h"

#include "economy/economy.h"
#include "progression/components.h"
#include "ui/islands_view.h"

#include <gtest/gtest.h>

TEST(Islands, SuggestAffordableIsland)
{
    ShownGame game;
    Economy& economy = game.player.app.economy;
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    economy.inventory.Create(*economy.catalog.Find<data::InventoryItemDefinition>("map1"));
    economy.wallet.Set(*economy.catalog.Find<data::Currency>("coin"), 0);
    const IslandsView* islands =
        game.Window().property("game").value<QObject*>()->property("islands").value<IslandsView*>();
    ASSERT_TRUE(game.Click("nextIsland"));
    ASSERT_TRUE(game.Click("play"));
    ASSERT_TRUE(game.Click("island"));
    EXPECT_TRUE(game.WaitUntil([&] { return islands->property("page") == 0; }));
    ASSERT_TRUE(game.Click("play"));
    EXPECT_TRUE(game.WaitFor(screens::Boosters));
}

TEST(Islands, AreInPlaceWhenMenuOpens)
{
    ShownGame game;
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("profile"));
    ASSERT_TRUE(game.Click("back"));
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    EXPECT_EQ(game.Find("islands")->property("at"), 0);
}

TEST(Islands, LastRewardLeadsToNextIsland)
{
    ShownGame game;
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    const QObject* islands = game.Window().property("game").value<QObject*>()->property("islands").value<QObject*>();
    ASSERT_TRUE(game.Click("reward5"));
    EXPECT_TRUE(game.WaitFor("tip"));
    ASSERT_TRUE(game.Click("reward6"));
    EXPECT_TRUE(game.WaitUntil([&] { return islands->property("page") == 1; }));
}

TEST(Islands, SwipeFollowsReadingDirection)
{
    for (const auto& [language, way] : {std::pair{"en", 1}, {"fa", -1}}) {
        ShownGame game(language);
        ASSERT_TRUE(game.WaitFor(screens::MainMenu));
        const QObject* islands =
            game.Window().property("game").value<QObject*>()->property("islands").value<QObject*>();
        QQuickItem* sea = game.WaitFor("islands");
        ASSERT_TRUE(sea);
        const QPointF middle(sea->width() / 2, sea->height() / 2), pull(way * 150, 0);
        game.Drag(*sea, middle, middle - pull);
        EXPECT_EQ(islands->property("page"), 1) << language;
        game.Drag(*sea, middle, middle + pull);
        EXPECT_EQ(islands->property("page"), 0) << language;
    }
}

TEST(Islands, KeepLookUntilMatchBegins)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame game(rooms);
    IslandsView islands(game.app);
    game.app.core.Replace<SelectedIslandID>(0);
    islands.turn(1);
    for (const ScreenName& screen : {screens::MainMenu, screens::Shop, screens::MyClan, screens::MainMenu}) {
        game.app.navigator.Follow(screen);
        EXPECT_EQ(islands.Look(), "waterfall") << screen.name;
    }
    game.app.navigator.Follow(screens::Boosters);
    EXPECT_EQ(islands.Look(), "tropical");
}
