#include "ui/shown_game.h"

#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "board/lookup.h"
#include "economy/save_store.h"
#include "match/components.h"
#include "online/components.h"
#include "player/components.h"
#include "player/player_prefs_keys.h"

#include <QGuiApplication>

#include <cstdio>
#include <gtest/gtest.h>

// The game as somebody plays it: with a mouse, in the real window.

namespace {

/// A screen that fails in its own code often looks right at first.
void FailOnWarningsOfScreens(QtMsgType type, const QMessageLogContext&, const QString& message)
{
    if (type != QtDebugMsg && type != QtInfoMsg && message.contains("qrc:"))
        ADD_FAILURE() << qPrintable(message);
    else
        std::fprintf(stderr, "%s\n", qPrintable(message));
}

struct Flow : testing::Test {
    Context& State() { return game.player.app.game; }

    Entity ShipOf(int id) { return GetShip<BoardSetUpShip>(State(), id); }

    /// To the middle of a tile of the set-up board.
    void DragToSea(const char* ship, qreal row, qreal column)
    {
        QQuickItem* held = game.Find(ship);
        QQuickItem* sea = game.Find("sea");
        ASSERT_TRUE(held && sea) << ship;
        const qreal tile = sea->width() / 8;
        const QPointF grip(held->height() / 2, held->height() / 2); // on its first tile
        game.Drag(*held, grip, held->mapFromItem(sea, {(column + .5) * tile, (row + .5) * tile}));
        game.Wait(600);
    }

    void OpenFleet()
    {
        ASSERT_TRUE(game.WaitFor(screens::MainMenu));
        ASSERT_TRUE(game.Click("play"));
        ASSERT_TRUE(game.WaitFor(screens::BoardSetUp));
    }

    QString TextOf(const char* name) { return game.Find(name)->property("text").toString(); }

    ShownGame game;
};

} // namespace

TEST_F(Flow, ShipsAreDraggedTurnedAndMissedAtTheStart)
{
    OpenFleet();
    DragToSea("destroyer", 3, 2);
    ASSERT_TRUE(ShipOf(0).Has<SavedShipPlaceOnBoard>());
    EXPECT_EQ(ShipOf(0).Get<SavedShipPlaceOnBoard>().value, (std::vector{26, 27}));

    game.Click("destroyer");
    EXPECT_TRUE(game.WaitUntil([&] { return ShipOf(0).Has<ShipVertical>(); }));
    game.Wait(600);

    const QString usual = TextOf("hint");
    game.Click("start");
    EXPECT_TRUE(game.WaitUntil([&] { return TextOf("hint") != usual; })) << "four ships have no place yet";
    EXPECT_EQ(game.player.app.navigator.Current(), screens::BoardSetUp);
}

TEST_F(Flow, AShipOverAnotherGoesBackToItsPlace)
{
    OpenFleet();
    DragToSea("destroyer", 3, 2);
    DragToSea("submarine", 5, 1);
    DragToSea("submarine", 3, 1);
    EXPECT_EQ(ShipOf(1).Get<SavedShipPlaceOnBoard>().value, (std::vector{41, 42, 43}));
    QQuickItem* ship = game.Find("submarine");
    EXPECT_NEAR(ship->property("row").toReal(), 5, .01);
    EXPECT_NEAR(ship->property("column").toReal(), 1, .01);
}

TEST_F(Flow, FromTheMenuThroughAMatchAndBack)
{
    OpenFleet();
    game.Click("random");
    game.Wait(600);
    game.Click("start");
    ASSERT_TRUE(game.WaitFor(screens::MatchMaking));
    ASSERT_TRUE(game.WaitUntil([&] { return game.Find("cancel"); }));
    game.Click("cancel");
    ASSERT_TRUE(game.WaitFor(screens::BoardSetUp));

    game.Click("start");
    ASSERT_TRUE(game.WaitFor(screens::MatchMaking));
    game.BringRival();
    ASSERT_TRUE(game.WaitFor(screens::GameBoard, 20));
    const auto isMine = [&] { return State().Holder<SelfPlayer>().Has<Turn>(); };
    ASSERT_TRUE(game.WaitUntil(isMine, 40));
    ASSERT_TRUE(game.WaitUntil([&] { return game.Find("fire"); }));

    QQuickItem* target = game.Find("target");
    const qreal tile = target->width() / 8;
    game.Click(*target, {2.5 * tile, 6.5 * tile});
    game.Wait(100);
    game.Click("fire");
    EXPECT_TRUE(game.WaitUntil([&] { return GetTile<OtherPlayerTile>(State(), 50).Has<Destroyed>(); }));

    game.Click("quit");
    game.Wait(500);
    game.Click("surrender");
    ASSERT_TRUE(game.WaitFor(screens::Defeat));
    game.Click("menu");
    EXPECT_TRUE(game.WaitFor(screens::MainMenu));
    EXPECT_TRUE(game.Find("play"));
}

TEST_F(Flow, AnInterruptedMatchIsOfferedAgainAfterTheNextStart)
{
    OpenFleet();
    game.Click("random");
    game.Wait(600);
    game.Click("start");
    game.haste = 4; // until the bot has come
    ASSERT_TRUE(game.WaitFor(screens::GameBoard, 30));
    ASSERT_TRUE(game.WaitUntil([&] { return State().Has<Turn>(); }));
    game.Wait(200);
    game.player.app.lifeCycle.QuitAction();

    ShownGame next;
    next.player.device.preferences = game.player.device.preferences;
    const std::string_view rival = PlayerPrefsKeys::OfflinePlayerProperties;
    next.player.app.save.SetString(rival, game.player.app.save.GetString(rival, ""));
    next.player.device.clock.now = game.player.device.clock.now;
    ASSERT_TRUE(next.WaitFor(screens::MainMenu));
    ASSERT_TRUE(next.WaitUntil([&] { return next.Find("goBack"); }));
    next.Wait(400);
    next.player.app.game.Create().Add<ReconnectFailed>(ReconnectFailCause::Disconnected_DontCleanUpPrefs);
    ASSERT_TRUE(next.WaitUntil([&] { return next.Find("understood"); }));
    next.Wait(400);
    EXPECT_FALSE(next.Find("goBack")) << "the reason is read first";
    next.Click("understood");
    ASSERT_TRUE(next.WaitUntil([&] { return next.Find("goBack"); })) << "there still is a way back";
    next.Wait(400);
    next.Click("goBack");
    EXPECT_TRUE(next.WaitFor(screens::GameBoard));
    EXPECT_FALSE(next.Find("goBack"));
}

TEST_F(Flow, ALanguageActsAtOnceOnTheOpenScreen)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    const QString english = TextOf("play");
    const qreal left = game.Find("settings")->mapToScene({}).x();
    game.Click("settings");
    game.Wait(500);
    game.Click("language-fa");
    EXPECT_TRUE(game.WaitUntil([&] { return TextOf("play") == QString::fromUtf8("بازی"); }))
        << qPrintable(TextOf("play"));
    EXPECT_NE(game.Find("settings")->mapToScene({}).x(), left) << "the header is mirrored";
    game.Click("language-en");
    EXPECT_TRUE(game.WaitUntil([&] { return TextOf("play") == english; }));
}

TEST_F(Flow, ANameOfIllegalLengthIsRefusedWhereItIsWritten)
{
    const auto name = [&] { return game.player.app.core.Holder<MainPlayer>().Get<PlayerUsername>().value; };
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    const std::string before = name();
    game.Click("profile");
    game.Wait(500);
    game.Find("name")->setProperty("text", "Al");
    game.Click("save");
    game.Wait(300);
    EXPECT_EQ(name(), before);
    ASSERT_TRUE(game.Find("name")) << "the dialog stays open";
    game.Find("name")->setProperty("text", "Alborz");
    game.Click("save");
    EXPECT_TRUE(game.WaitUntil([&] { return name() == "Alborz"; }));
}

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    const QGuiApplication application(argc, argv);
    qInstallMessageHandler(FailOnWarningsOfScreens);
    return RUN_ALL_TESTS();
}
