#include "ui/leaderboards_view.h"

#include "accounts/simulated_players.h"
#include "backend/accounts_game.h"
#include "backend/profile.h"
#include "economy/economy.h"
#include "player/username.h"
#include "ui/shown_game.h"

#include <gtest/gtest.h>

TEST(LeaderboardsViewTest, ShowsOwnRowWhateverItsRank)
{
    TestAccountsServer server;
    AddSimulatedPlayers(*server.instance, "key",
                        std::vector<accounts::SimulatedPlayer>(60, {"Omid", ProfileText(PublicProfile()), 5}));
    AccountsGame sara(server);
    LeaderboardsView view(sara.app);
    const auto own = [&](const char* what) { return view.Own()[what].toString(); };
    sara.Frame();
    SetPlayerUsername(sara.app, "Sara");
    sara.Frame();

    view.show("weekly");
    EXPECT_EQ(own("name"), "Sara") << "shown while the board is loading";
    sara.Frame();
    EXPECT_EQ(own("name"), "Sara");
    EXPECT_EQ(own("rank"), "0") << "no trophies yet";
    ASSERT_EQ(view.podium->rowCount() + view.others->rowCount(), 50);

    sara.app.economy.wallet.Add(*sara.app.catalog.Find<data::Currency>("leaderboardTrophy"), 1);
    sara.Frame();
    EXPECT_EQ(own("name"), "Sara");
    EXPECT_EQ(own("rank"), "61");
    EXPECT_EQ(own("score"), "1");
}

TEST(LeaderboardsScreen, TapBesideRowMenuOnlyClosesIt)
{
    TestAccountsServer server;
    AddSimulatedPlayers(*server.instance, "key",
                        std::vector<accounts::SimulatedPlayer>(9, {"Omid", ProfileText(PublicProfile()), 5}));
    AccountsGame player(server);
    ShownWindow game(player.app, player.device.texts, "en", [&] { player.Frame(1); });
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("leaderboards"));
    const LeaderboardsView board(player.app);
    ASSERT_TRUE(game.WaitUntil([&] { return board.others->rowCount() > 0; }));
    const QQuickItem* const back = game.WaitFor("back");
    ASSERT_TRUE(back);
    constexpr int pause = 400; // milliseconds; a second tap at the same place is ignored for a moment
    const QPoint row(100, 570), otherRow(100, 640), button = back->mapToScene({50, 50}).toPoint();
    for (const bool isTouch : {true, false})
        for (const QPoint beside : {otherRow, button, row, otherRow, button}) {
            SCOPED_TRACE(testing::Message() << (isTouch ? "touch " : "click ") << beside.y());
            game.Tap(row, isTouch);
            ASSERT_TRUE(game.Find("report"));
            if (beside == row)
                game.Wait(pause);
            game.Tap(beside, isTouch);
            game.Wait(pause);
            ASSERT_FALSE(game.Find("report"));
            ASSERT_EQ(player.app.navigator.Current(), screens::Leaderboards);
        }
    game.Tap(otherRow, true);
    EXPECT_TRUE(game.Find("report"));
}

TEST(LeaderboardsScreen, OpensEachBoardAtItsTop)
{
    TestAccountsServer server;
    AddSimulatedPlayers(*server.instance, "key",
                        std::vector<accounts::SimulatedPlayer>(40, {"Omid", ProfileText(PublicProfile()), 5}));
    AccountsGame player(server);
    ShownWindow game(player.app, player.device.texts, "en", [&] { player.Frame(1); });
    ASSERT_TRUE(game.WaitFor(screens::MainMenu));
    ASSERT_TRUE(game.Click("leaderboards"));
    const LeaderboardsView board(player.app);
    const auto isLoaded = [&] { return !board.property("loading").toBool() && board.others->rowCount() > 30; };
    ASSERT_TRUE(game.WaitUntil(isLoaded));
    QQuickItem* const list = game.WaitFor("places");
    ASSERT_TRUE(list);
    const auto at = [list] { return list->property("contentY").toReal() - list->property("originY").toReal(); };
    const qreal top = at();
    for (const char* tab : {"monthly", "weekly", "monthly"}) {
        QMetaObject::invokeMethod(list, "flick", Q_ARG(qreal, 0), Q_ARG(qreal, -3000));
        ASSERT_TRUE(game.WaitUntil([&] { return at() > top + 200; }));
        ASSERT_TRUE(game.Click(tab));
        ASSERT_TRUE(game.WaitUntil(isLoaded));
        game.Wait(100);
        EXPECT_EQ(at(), top) << tab;
    }
}
