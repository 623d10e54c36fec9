#include "ui/shown_game.h"

#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "app/save_store.h"
#include "app/ui_components.h"
#include "backend/components.h"
#include "board/lookup.h"
#include "collection/shelf.h"
#include "collection/test_economy.h"
#include "economy/economy.h"
#include "match/components.h"
#include "match/match_flow.h"
#include "player/components.h"
#include "player/saved_keys.h"
#include "player/username.h"
#include "progression/components.h"
#include "progression/match_payment.h"
#include "ui/rating_view.h"
#include "weapons/sides.h"
#include "weapons/weapon_bar.h"
#include "weapons/weapon_service.h"

#include <QGuiApplication>
#include <QProcess>
#include <QSettings>
#include <QTemporaryDir>
#include <QTest>

#include <csignal>
#include <cstdio>
#include <gtest/gtest.h>

// Tests of the whole game in a real window, controlled with the mouse.

namespace {

/// Errors in QML code often have no visible effect, so treat warnings as failures.
void FailOnWarningsOfScreens(QtMsgType type, const QMessageLogContext&, const QString& message)
{
    if (type != QtDebugMsg && type != QtInfoMsg && message.contains("qrc:"))
        ADD_FAILURE() << qPrintable(message);
    else
        std::fprintf(stderr, "%s\n", qPrintable(message));
}

using enum Orientation;
const Fleet inRows{{{{0, 0}, 2, Horizontal},
                    {{1, 1}, 3, Horizontal},
                    {{2, 1}, 3, Horizontal},
                    {{3, 1}, 4, Horizontal},
                    {{4, 1}, 5, Horizontal}}};

struct Flow : testing::Test {
    Context& State() { return game.player.app.game; }

    ShipPosition SeatOf(int ship) { return *State().Get<SetUpFleet>().value[ship].seat; }

    /// Drags the ship to the centre of a tile of the set-up board.
    void DragToSea(const char* ship, qreal row, qreal column)
    {
        QQuickItem* held = game.WaitFor(ship);
        QQuickItem* sea = game.WaitFor("sea");
        ASSERT_TRUE(held && sea) << ship;
        const qreal tile = sea->width() / 8;
        const QPointF grip(held->height() / 2, held->height() / 2); // on its first tile
        game.Drag(*held, grip, held->mapFromItem(sea, {(column + .5) * tile, (row + .5) * tile}));
    }

    /// Waits until the ship is at this position.
    bool ComesTo(const char* ship, qreal row, qreal column)
    {
        return game.WaitUntil([&] {
            const QQuickItem* seen = game.Find(ship);
            return seen && std::abs(seen->property("row").toReal() - row) < .001 &&
                std::abs(seen->property("column").toReal() - column) < .001;
        });
    }

    void OpenFleet()
    {
        ASSERT_TRUE(game.WaitFor(screens::MainMenu));
        ASSERT_TRUE(game.Click("play"));
        ASSERT_TRUE(game.GoOnToFleet());
        State().Replace<SetUpFleet>(SetUpBoard(inRows));
        EXPECT_TRUE(ComesTo("carrier", 4, 1));
    }

    QString TextOf(const char* name)
    {
        const QQuickItem* item = game.Find(name);
        return item ? item->property("text").toString() : QString();
    }

    ShownGame game;
};

} // namespace

TEST_F(Flow, ShipsCanBeDraggedAndRotated)
{
    OpenFleet();
    DragToSea("destroyer", 6, 2);
    EXPECT_TRUE(ComesTo("destroyer", 6, 2));
    EXPECT_EQ(SeatOf(0), (ShipPosition{{6, 2}, 2, Horizontal}));
    game.Click("destroyer");
    EXPECT_TRUE(game.WaitUntil([&] { return SeatOf(0).orientation == Vertical; }));
}

TEST_F(Flow, OverlappingShipReturnsWithExplanation)
{
    OpenFleet();
    const QString usual = TextOf("hint");
    DragToSea("submarine", 3, 1);
    EXPECT_TRUE(game.WaitUntil([&] { return TextOf("hint") != usual; }));
    EXPECT_TRUE(ComesTo("submarine", 1, 1));
    EXPECT_EQ(SeatOf(1), inRows[1]);
}

TEST_F(Flow, WholeMatchFromMenuAndBack)
{
    OpenFleet();
    game.Click("start");
    ASSERT_TRUE(game.WaitFor(screens::MatchMaking));
    ASSERT_TRUE(game.Click("cancel"));
    ASSERT_TRUE(game.WaitFor(screens::BoardSetUp));

    game.Click("start");
    ASSERT_TRUE(game.WaitFor(screens::MatchMaking));
    game.LetOpponentJoin();
    ASSERT_TRUE(game.WaitFor(screens::GameBoard));
    const auto isMine = [&] { return State().Holder<SelfPlayer>().Has<Turn>(); };
    ASSERT_TRUE(game.WaitUntil(isMine));
    ASSERT_TRUE(game.WaitFor("fire"));
    game.player.app.core.Replace<UpdateType>(UpdateTypeEnum::ForceUpdate);
    game.Wait(1500);
    EXPECT_FALSE(game.Find("update")) << "matches are not interrupted";

    // The weapon is not loaded yet. The next touch closes the tooltip, and also aims.
    ASSERT_TRUE(game.Click(game.player.app.weapons.GetEquippedWeaponsKeys().front().c_str()));
    game.Window().resize(540, 1200);
    QQuickItem* target = game.WaitFor("target");
    EXPECT_GT(target->mapRectToScene(target->boundingRect()).width(), 480) << "a tall phone has room for large tiles";
    const qreal tile = target->width() / 8;
    const QPointF aim(2.5 * tile, 6.5 * tile);
    game.Click(*target, aim);

    const std::string special = game.player.app.weapons.GetEquippedWeaponsKeys().front();
    const Entity weapon = GetWeapon<PlayerSide>(State(), special);
    const auto shape = [&] { return weapon.Get<CurrentPattern>().value; };
    weapon.Replace<WeaponCoolDown>(0);
    SwitchWeapon(game.player.app, special, true);
    ASSERT_TRUE(game.WaitUntil([&] { return State().Holder<Center>().Has<OtherPlayerTile>(); }));
    const auto before = shape();
    game.Drag(*target, {6.5 * tile, 2.5 * tile}, aim);
    EXPECT_EQ(shape(), before) << "dragging never rotates the weapon";
    game.Click(*target, aim);
    EXPECT_NE(shape(), before);
    SwitchWeapon(game.player.app, special, false);
    game.PressSlowly(*game.WaitFor("fire"));
    EXPECT_TRUE(game.WaitUntil([&] { return GetTile<OtherPlayerTile>(State(), 50).Has<Destroyed>(); }, 20))
        << "a slow press";
    const QQuickItem* mark = game.WaitFor("mark");
    ASSERT_TRUE(mark);
    EXPECT_EQ(mark->opacity(), 1) << "the mark stays visible";

    Intercom::Permission& permission = game.player.device.intercom.permission;
    permission = Intercom::Permission::Refused;
    game.Click("talk"); // the first click only asks for permission
    permission = Intercom::Permission::Refused;
    EXPECT_TRUE(game.WaitFor("tip")) << "the player learns that there is no microphone";
    permission = Intercom::Permission::Granted;
    QQuickItem* key = game.WaitFor("talk");
    const QPoint middle = key->mapToScene({key->width() / 2, key->height() / 2}).toPoint();
    const bool& isHeard = game.player.device.intercom.isOpen;
    QTest::mousePress(&game.Window(), Qt::LeftButton, {}, middle);
    EXPECT_TRUE(game.WaitUntil([&] { return isHeard; }));
    key->setVisible(false);
    EXPECT_TRUE(game.WaitUntil([&] { return !isHeard; })) << "a hidden button receives no release event";
    key->setVisible(true);
    QTest::mouseRelease(&game.Window(), Qt::LeftButton, {}, middle);

    game.Click("quit");
    game.Click("surrender");
    ASSERT_TRUE(game.WaitFor(screens::Defeat));
    EXPECT_FALSE(game.Find("playAgain")) << "a late touch at the board presses nothing";
    game.Click("menu");
    EXPECT_TRUE(game.WaitFor(screens::MainMenu));
    EXPECT_TRUE(game.WaitFor("update"));
}

TEST_F(Flow, InterruptedMatchIsOfferedAfterRestart)
{
    OpenFleet();
    game.Click("start");
    game.speed = 4; // until the bot joins
    ASSERT_TRUE(game.WaitFor(screens::GameBoard));
    ASSERT_TRUE(game.WaitUntil([&] { return State().Has<Turn>(); }));
    game.player.app.lifeCycle.QuitAction();

    ShownGame next;
    next.player.GoOnAfter(game.player);
    ASSERT_TRUE(next.WaitFor(screens::MainMenu));
    ASSERT_TRUE(next.WaitFor("goBack"));
    next.player.app.matchFlow = {.notice = MatchFlow::Notice::NoConnection};
    const QQuickItem* button = next.WaitFor("understood");
    ASSERT_TRUE(button);
    EXPECT_FALSE(next.Find("goBack")) << "the reason is shown first";
    const QPoint place = button->mapToScene({button->width() * .7, button->height() / 2}).toPoint();
    for (int tap = 0; tap < 2; ++tap) {
        QTest::mouseClick(&next.Window(), Qt::LeftButton, {}, place);
        next.Wait(400);
    }
    ASSERT_TRUE(next.Click("goBack")) << "the second tap does not give up";
    EXPECT_TRUE(next.WaitFor(screens::GameBoard));
    EXPECT_FALSE(next.Find("goBack"));
    next.player.app.lifeCycle.QuitAction();

    ShownGame last;
    last.player.GoOnAfter(next.player);
    ASSERT_TRUE(last.Click("leave"));
    EXPECT_TRUE(last.WaitUntil([&] { return !IsResultOwed(last.player.app.economy); })) << "the match is given up";
    EXPECT_EQ(last.player.app.navigator.Current(), screens::MainMenu);
}

TEST_F(Flow, BackKeyActsOnTopmostItem)
{
    const auto back = [&] { QTest::keyClick(&game.Window(), Qt::Key_Escape); };
    const auto isGone = [&](const char* name) { return game.WaitUntil([&] { return !game.Find(name); }); };
    game.Window().requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&game.Window()));
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("tabSettings"));
    ASSERT_TRUE(game.WaitFor("music"));
    ASSERT_TRUE(game.Click("profile"));
    ASSERT_TRUE(game.Click("rename"));
    ASSERT_TRUE(game.WaitFor("save"));
    back();
    EXPECT_TRUE(isGone("save"));
    ASSERT_TRUE(game.Click("avatar1") && game.WaitFor("tip"));
    back();
    EXPECT_TRUE(isGone("tip"));
    EXPECT_TRUE(game.Find("rename")) << "closes one item at a time";
    back();
    ASSERT_TRUE(game.WaitFor("music"));
    back();
    EXPECT_TRUE(game.WaitFor("play"));
    back();
    EXPECT_TRUE(game.WaitFor("leave")) << "asks before exiting";
    QTest::simulateEvent(&game.Window(), true, Qt::Key_Escape, {}, {}, true); // ignored: the key is still held
    back();
    EXPECT_TRUE(isGone("leave"));

    OpenFleet();
    game.Click("start");
    ASSERT_TRUE(game.WaitFor("cancel"));
    back();
    ASSERT_TRUE(game.WaitFor(screens::BoardSetUp));
    ASSERT_TRUE(game.WaitFor("start"));
    for (const ScreenName& before : {screens::ChooseWeapons, screens::Boosters, screens::MainMenu}) {
        back();
        ASSERT_TRUE(game.WaitFor(before));
    }
}

TEST_F(Flow, DoubleTapOpensOnce)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    game.Click("profile");
    QQuickItem* pen = game.WaitFor("rename");
    ASSERT_TRUE(pen);
    for (const int pause : {100, 500}) {
        game.Click(*pen, {pen->width() / 2, pen->height() / 2});
        game.Wait(pause);
    }
    EXPECT_TRUE(game.Find("save"));
}

TEST_F(Flow, DoubleTapDoesNotHitNewItem)
{
    App& app = game.player.app;
    const auto give = [&](const char* weapon) {
        app.economy.inventory.Create(*app.catalog.Find<data::InventoryItemDefinition>(weapon));
    };
    Arm(app.economy, {"weaponTrio", "weaponBomb", "weaponTorpedo", "weaponHelicopter"});
    give("weaponDrone");
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("tabWeapons"));
    const auto tapTwice = [&](const char* name) {
        QQuickItem* key = game.WaitFor(name);
        ASSERT_TRUE(key) << name;
        const QPoint middle = key->mapToScene({key->width() / 2, key->height() / 2}).toPoint();
        for (int tap = 0; tap < 2; ++tap) {
            QTest::mouseClick(&game.Window(), Qt::LeftButton, {}, middle);
            game.Wait(100);
        }
    };
    tapTwice("use-weaponDrone"); // all slots are taken
    ASSERT_TRUE(game.WaitFor("cancel"));
    tapTwice("slot1");
    game.Wait(500);
    EXPECT_FALSE(game.Find("close")) << "the weapon's information opened as well";
    EXPECT_EQ(app.weapons.GetEquippedWeaponsKeys()[1], "weaponDrone");
    tapTwice("remove-weaponDrone");
    game.Wait(500);
    EXPECT_EQ(app.weapons.GetEquippedWeaponsKeys().size(), 3u);
}

TEST_F(Flow, AnyTouchClosesTooltip)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("profile"));
    ASSERT_TRUE(game.Click("avatar1"));
    ASSERT_TRUE(game.WaitFor("tip"));
    ASSERT_TRUE(game.Click("rename"));
    EXPECT_TRUE(game.WaitUntil([&] { return !game.Find("tip"); }, 3));
}

TEST_F(Flow, ScrollingDoesNotTapItems)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("profile"));
    ASSERT_TRUE(game.Click("frames"));
    ASSERT_TRUE(game.WaitFor("frame4"));
    auto finger = QTest::touchEvent(&game.Window(), QTest::createTouchDevice(), false);
    QPoint place(270, 900);
    for (const QPoint way : {QPoint(10, 0), QPoint(0, -50)}) {
        finger.press(0, place).commit();
        for (int step = 0; step < 5; ++step) {
            game.Wait(16);
            finger.move(0, place += way).commit();
        }
        finger.release(0, place).commit();
        EXPECT_FALSE(game.Find("tip")) << "a swipe is not a tap";
    }
    game.Wait(50);
    game.Tap(place, true);
    EXPECT_FALSE(game.Find("tip")) << "a tap stops the list";
    game.Wait(1000);
    game.Tap(place, true);
    EXPECT_TRUE(game.Find("tip"));
}

TEST_F(Flow, SwipeThatStartsSidewaysScrolls)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("profile"));
    ASSERT_TRUE(game.Click("frames"));
    const QQuickItem* item = game.WaitFor("frame4");
    ASSERT_TRUE(item);
    const double before = item->mapToScene({}).y();
    auto finger = QTest::touchEvent(&game.Window(), QTest::createTouchDevice(), false);
    QPoint place(270, 900);
    finger.press(0, place).commit();
    for (const QPoint way : {QPoint(10, 0), QPoint(10, 0), QPoint(0, -50), QPoint(0, -50), QPoint(0, -50)}) {
        finger.move(0, place += way).commit();
        game.Wait(16);
    }
    EXPECT_LT(item->mapToScene({}).y(), before);
    finger.release(0, place).commit();
}

TEST_F(Flow, SheetBlocksTouchesBelow)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("play"));
    ASSERT_TRUE(game.WaitFor(screens::Boosters) && game.Click("continue") && game.WaitFor(screens::ChooseWeapons));
    const QQuickItem* way = game.WaitFor("continue");
    const QPoint middle = way->mapToScene({way->width() / 2, way->height() / 2}).toPoint();
    for (const bool isTouch : {true, true, false}) { // an earlier touch must not change who gets the next one
        ASSERT_TRUE(game.Click("slot0"));
        ASSERT_TRUE(game.Find("close"));
        game.Tap(middle, isTouch);
        EXPECT_TRUE(game.WaitUntil([&] { return !game.Find("close"); })) << "a touch beside the sheet closes it";
        game.Wait(500);
        ASSERT_EQ(game.player.app.navigator.Current(), screens::ChooseWeapons);
    }
}

TEST_F(Flow, LayoutIsRestoredAfterRotation)
{
    const auto place = [this](const char* name) {
        const QQuickItem* const item = game.WaitFor(name, 20);
        return item ? item->mapRectToScene(item->boundingRect()) : QRectF();
    };
    const auto turnAndLookFor = [&](const char* name) {
        const QSize upright = game.Window().size();
        const QRectF before = place(name);
        game.Window().resize(upright.transposed());
        EXPECT_NE(place(name), before) << name;
        game.Window().resize(upright);
        EXPECT_EQ(place(name), before) << name;
    };
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    turnAndLookFor("tabShop");
    ASSERT_TRUE(game.Click("play"));
    ASSERT_TRUE(game.WaitFor(screens::Boosters) && game.Click("continue") && game.WaitFor(screens::ChooseWeapons));
    turnAndLookFor("continue");
}

TEST_F(Flow, NameStaysAboveKeyboardInWideWindow)
{
    QQuickWindow& window = game.Window();
    window.resize(960, 540);
    window.requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&window));
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    game.Click("profile");
    game.Click("rename");
    const QQuickItem* const field = game.WaitFor("name");
    ASSERT_TRUE(field);
    const auto bottom = [&] { return field->mapRectToScene(field->boundingRect()).bottom(); };
    const qreal before = bottom(), keyboard = .65 * window.height();
    window.setProperty("keyboard", keyboard);
    EXPECT_TRUE(game.WaitUntil([&] { return bottom() <= window.height() - keyboard; }, 20)) << bottom();
    window.setProperty("keyboard", 0);
    EXPECT_TRUE(game.WaitUntil([&] { return bottom() == before; }, 20)) << bottom();
}

TEST_F(Flow, ClosingScreenEndsDrag)
{
    OpenFleet();
    auto fingers = QTest::touchEvent(&game.Window(), QTest::createTouchDevice(), false);
    const auto placeOf = [&](const char* name, qreal share) {
        const QQuickItem* item = game.WaitFor(name);
        return item->mapToScene({item->width() * share, item->height() / 2}).toPoint();
    };
    const QPoint start = placeOf("start", .5);
    QPoint finger = placeOf("destroyer", .5);
    fingers.press(0, finger).commit();
    for (int step = 0; step < 12; ++step) {
        fingers.move(0, finger += QPoint(4, 1)).commit();
        game.Wait(16);
    }
    ASSERT_TRUE(State().Get<SetUpFleet>().value[0].isInHand);
    fingers.stationary(0).press(1, start).commit();
    fingers.stationary(0).release(1, start).commit();
    ASSERT_TRUE(game.WaitFor(screens::MatchMaking));
    fingers.move(0, finger + QPoint(0, 30)).commit();
    EXPECT_FALSE(State().Get<SetUpFleet>().value[0].isInHand);
    fingers.release(0, finger).commit();
    ASSERT_TRUE(game.Click("cancel"));
    ASSERT_TRUE(game.WaitFor(screens::BoardSetUp));
    const auto [row, column] = SeatOf(0).head;
    EXPECT_TRUE(ComesTo("destroyer", row, column));
}

TEST_F(Flow, MessagesAreQueuedAndOutdatedBuildIsBlocked)
{
    App& app = game.player.app;
    const auto back = [&] { QTest::keyClick(&game.Window(), Qt::Key_Escape); };
    game.Window().requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&game.Window()));
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    app.ui.Create().Add<UiMessage>("offline");
    app.ui.Create().Add<UiMessage>("notEnoughCoins");
    ASSERT_TRUE(game.Click("understood"));
    ASSERT_TRUE(game.Click("shop"));
    EXPECT_TRUE(game.WaitUntil([&] { return app.navigator.Current() == screens::Shop; }));

    app.core.Replace<UpdateType>(UpdateTypeEnum::ForceUpdate);
    ASSERT_TRUE(game.WaitFor("update"));
    back();
    game.Wait(400);
    EXPECT_TRUE(game.Find("update"));
    app.core.Replace<UpdateType>(UpdateTypeEnum::None);
    EXPECT_TRUE(game.WaitUntil([&] { return !game.Find("update"); }));
}

TEST_F(Flow, RewardsWaitUntilNoSheetCoversMenu)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    App& app = game.player.app;
    TakeFee(app);
    PayResult(app, MatchResult::Won);
    ASSERT_TRUE(game.WaitUntil([&] { return app.rewards.Now() == RewardShow::Scene::Coins; }));
    app.ui.Create().Add<UiMessage>("offline");
    ASSERT_TRUE(game.WaitFor("understood"));
    game.Wait(3000);
    EXPECT_EQ(app.rewards.ShownCoins(), 500);
    game.Click("understood");
    EXPECT_TRUE(game.WaitUntil([&] { return app.rewards.ShownCoins() == 700; }));
}

TEST_F(Flow, TapsThatSkipRewardsPressNothing)
{
    using enum RewardShow::Scene;
    App& app = game.player.app;
    const QQuickItem* const play = game.WaitFor("play");
    ASSERT_TRUE(play);
    const QPoint place = play->mapToScene({play->width() / 2, play->height() / 2}).toPoint(); // also of "use"
    const std::string avatar = WornOf(app.economy, "profileAvatarItem").key;
    for (const auto& [result, last] : {std::pair(MatchResult::Lost, None), {MatchResult::Won, Step}}) {
        TakeFee(app);
        PayResult(app, result);
        ASSERT_TRUE(game.WaitUntil([&] { return app.rewards.Now() != None; }));
        ASSERT_TRUE(game.WaitUntil([&] {
            game.Tap(place, true);
            game.Wait(150);
            return app.rewards.Now() == last;
        }));
        game.Tap(place, true);
        game.Wait(150);
        EXPECT_EQ(app.navigator.Current(), screens::MainMenu);
    }
    EXPECT_EQ(WornOf(app.economy, "profileAvatarItem").key, avatar);
}

TEST_F(Flow, SettingsApplyImmediately)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    const QString english = TextOf("play");
    const qreal left = game.WaitFor("profile")->mapToScene({}).x();
    game.Click("tabSettings");
    game.PressSlowly(*game.WaitFor("music"));
    EXPECT_TRUE(game.WaitUntil([&] { return game.player.device.sound.muted.contains(SoundBus::Music); }));
    game.Click("fa");
    game.Click("tabMain");
    EXPECT_TRUE(game.WaitUntil([&] { return TextOf("play") == QString::fromUtf8("بازی"); }))
        << qPrintable(TextOf("play"));
    EXPECT_NE(game.Find("profile")->mapToScene({}).x(), left) << "the header is mirrored";
    game.Click("tabSettings");
    game.Click("en");
    game.Click("tabMain");
    EXPECT_TRUE(game.WaitUntil([&] { return TextOf("play") == english; }));
}

TEST_F(Flow, EveryButtonGivesFeedback)
{
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    for (const char* touched : {"tabFleet", "ship-cruiser", "profile", "avatar0"}) {
        const int before = game.player.device.haptics.impacts;
        ASSERT_TRUE(game.Click(touched)) << touched;
        EXPECT_TRUE(game.WaitUntil([&] { return game.player.device.haptics.impacts > before; }, 2)) << touched;
    }
}

TEST(Rating, IsRequestedAfterFourthMatch)
{
    qputenv("KORVANE_FEEDBACK", "https://form.example");
    ShownGame game;
    qunsetenv("KORVANE_FEEDBACK");
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    Context& core = game.player.app.core;
    const auto count = [&](int matches) {
        core.Replace<PlayerPlayedMatchCounter>(matches);
        core.Replace<PlayMatchRewardsAnimation>(RewardShow::Scene::Coins);
        game.Wait(100);
        core.DestroyHolder<PlayMatchRewardsAnimation>();
        game.Wait(500);
    };
    count(3);
    EXPECT_FALSE(game.Find("star4"));
    count(4);
    ASSERT_TRUE(game.Click("star4"));
    EXPECT_TRUE(game.WaitFor("rate")) << "offers the form, because there is no store page";
    game.Click("close");
    EXPECT_TRUE(game.WaitUntil([&] { return game.player.app.preferences.Get("rateKeys") == "backClicked"; }));
    RatingView(game.player.app).rate();
    EXPECT_EQ(game.player.app.preferences.Get("rateKeys"), "rate") << "does not ask again";
}

TEST_F(Flow, InvalidNamesAreRejectedAndOnlyNewOnesPaid)
{
    const auto name = [&] { return game.player.app.core.Holder<MainPlayer>().Get<PlayerUsername>().value; };
    game.Window().requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&game.Window()));
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    const std::string before = name();
    game.Click("profile");
    game.Click("rename");
    QQuickItem* field = game.WaitFor("name");
    for (const char letter : {'a', 'l'}) // replaces the old name
        QTest::keyClick(&game.Window(), letter);
    for (const Qt::Key key : {Qt::Key_Tab, Qt::Key_Enter}) // of the number pad
        QTest::keyClick(&game.Window(), key);
    EXPECT_EQ(TextOf("name"), "al");
    EXPECT_TRUE(game.WaitUntil([&] { return !field->property("problem").toString().isEmpty(); }));
    EXPECT_EQ(name(), before);
    ASSERT_TRUE(game.WaitFor("name")) << "the dialog stays open";
    field->setProperty("text", "Alborz");
    const QQuickItem* key = game.Find("save");
    game.Click("save");
    EXPECT_TRUE(game.WaitUntil([&] { return name() == "Alborz"; }));
    ASSERT_TRUE(game.WaitUntil([&] { return !game.Find("save"); }));
    EXPECT_EQ(field->property("text").toString(), "Alborz") << "the text stays while the dialog fades out";
    EXPECT_EQ(key->property("text").toString(), "SAVE") << "the price does not appear while the dialog fades out";

    App& app = game.player.app;
    const auto& coin = *app.catalog.Find<data::Currency>("coin");
    app.economy.wallet.Add(coin, RenamePrice(app));
    const auto coins = app.economy.wallet.Balance(coin);
    game.Click("rename");
    ASSERT_TRUE(game.WaitFor("save"));
    game.Click("save");
    ASSERT_TRUE(game.WaitUntil([&] { return !game.Find("save"); }));
    EXPECT_EQ(app.economy.wallet.Balance(coin), coins) << "keeping the name is free";
}

/// Whether the game has saved its data before exiting.
bool HasTakenLeave(const QTemporaryDir& data)
{
    return QSettings(data.filePath("preferences.ini"), QSettings::IniFormat).value("pauseKey") == "0";
}

TEST(Ending, SavesDataWhenDeviceRequestsExit)
{
    for (const int signal : {SIGTERM, SIGINT, SIGHUP}) {
        const QTemporaryDir data;
        QProcess game;
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("KORVANE_DATA", data.path());
        game.setProcessEnvironment(environment);
        game.start(QCoreApplication::applicationDirPath() + "/../../korvane", QStringList());
        ASSERT_TRUE(QTest::qWaitFor([&] { return QFile::exists(data.filePath("SaveFile.es3")); }, 20'000));
        kill(pid_t(game.processId()), signal);
        ASSERT_TRUE(game.waitForFinished());
        EXPECT_EQ(game.exitStatus(), QProcess::NormalExit);
        EXPECT_EQ(game.exitCode(), 0);
        EXPECT_TRUE(HasTakenLeave(data));
    }
}

TEST(Ending, SavesDataWhenDesktopDisappears)
{
    QProcess desktop;
    desktop.start("Xvfb", {"-displayfd", "1", "-screen", "0", "600x1000x24"});
    ASSERT_TRUE(desktop.waitForReadyRead());
    const QTemporaryDir data;
    QProcess game;
    auto environment = QProcessEnvironment::systemEnvironment();
    environment.insert("KORVANE_DATA", data.path());
    environment.insert("DISPLAY", ":" + desktop.readAll().trimmed());
    environment.insert("QT_QPA_PLATFORM", "xcb");
    game.setProcessEnvironment(environment);
    game.start(QCoreApplication::applicationDirPath() + "/../../korvane", QStringList());
    ASSERT_TRUE(QTest::qWaitFor([&] { return QFile::exists(data.filePath("SaveFile.es3")); }, 20'000))
        << game.readAllStandardError().toStdString();
    desktop.kill();
    ASSERT_TRUE(desktop.waitForFinished());
    ASSERT_TRUE(game.waitForFinished());
    EXPECT_TRUE(HasTakenLeave(data));
}

TEST(Ending, SecondGameInSameFolderExitsImmediately)
{
    const QTemporaryDir data;
    auto environment = QProcessEnvironment::systemEnvironment();
    environment.insert("KORVANE_DATA", data.path());
    QProcess first, second;
    for (QProcess* game : {&first, &second}) {
        game->setProcessEnvironment(environment);
        game->start(QCoreApplication::applicationDirPath() + "/../../korvane", QStringList());
        ASSERT_TRUE(QTest::qWaitFor([&] { return QFile::exists(data.filePath("SaveFile.es3")); }, 20'000));
    }
    ASSERT_TRUE(second.waitForFinished());
    EXPECT_EQ(second.exitCode(), 1);
    EXPECT_TRUE((second.readAllStandardOutput() + second.readAllStandardError()).contains("is already running"));
    EXPECT_EQ(first.state(), QProcess::Running);
    first.kill();
    first.waitForFinished();
}

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    const QTemporaryDir caches; // shaders have not been compiled yet, as on a new device
    qputenv("XDG_CACHE_HOME", caches.path().toLocal8Bit());
    qputenv("KORVANE_STORE_PAGE", "https://example.org"); // the page for updates
    const QGuiApplication application(argc, argv);
    qInstallMessageHandler(FailOnWarningsOfScreens);
    return RUN_ALL_TESTS();
}
