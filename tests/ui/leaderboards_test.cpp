#include "ui/leaderboards_view.h"

#include "accounts/simulated_players.h"
#include "backend/accounts_game.h"
#include "backend/profile.h"
#include "economy/economy.h"
#include "player/username.h"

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
