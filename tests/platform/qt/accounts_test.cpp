#include "all_feature.h"
#include "backend/backend.h"
#include "backend/components.h"
#include "economy/economy.h"
#include "game_controller.h"
#include "headless_game.h"
#include "platform/qt/hostile_network.h"
#include "platform/qt/qt_http.h"
#include "platform/qt/qt_web_socket.h"
#include "platform/qt/server_process.h"
#include "player/username.h"

#include <gmock/gmock.h>

namespace {

/// A whole game with its own network connection. Its time runs faster than the clock.
struct NetworkGame {
    explicit NetworkGame(const ServerProcess& server)
        : network(std::uint16_t(std::stoi(server.Port())), Now),
          app(MakeDevice(), realtime::LinkTo(rooms), Random(1),
              {{"http://127.0.0.1:" + std::to_string(network.Port()), "defaultkey"}})
    {
    }

    Device MakeDevice()
    {
        Device result = device;
        result.newHttp = std::make_unique<QtHttp>;
        result.newWebSocket = std::make_unique<QtWebSocket>;
        return result;
    }

    void Frame()
    {
        constexpr double speed = 5;
        const double passed = speed * (Now() - std::exchange(last, Now()));
        device.clock.now = std::chrono::system_clock::now();
        network.Update();
        game.Frame(static_cast<float>(passed));
    }

    void Win(std::int64_t amount, const char* currency = "leaderboardTrophy")
    {
        app.economy.wallet.Add(*app.catalog.Find<data::Currency>(currency), amount);
    }

    /// Returns entries like "Omid 24", in the format of the screen.
    std::vector<std::string> Board()
    {
        std::vector<std::string> board;
        if (app.core.Has<ShownLeaderboard>())
            for (const data::LeaderboardRecord& record : app.core.Get<ShownLeaderboard>().value.records)
                board.push_back(app.backend.profiles.Of(record.ownerId).displayName + " " +
                                std::to_string(record.score));
        return board;
    }

    double last = Now();
    HostileNetwork network;
    HeadlessDevice device;
    realtime::Rooms rooms{Now};
    App app;
    GameController game{app, AllFeature(app)};
};

TEST(AccountsTest, ScoresAndNamesReachOthersOnceDespiteFailures)
{
    auto server = std::make_unique<ServerProcess>();
    const std::string port = server->Port();
    NetworkGame omid(*server), sara(*server);
    const auto wait = [&](const std::function<bool()>& isDone) {
        return Wait([&] {
            omid.Frame();
            sara.Frame();
            return isDone();
        });
    };
    omid.Frame();
    SetPlayerUsername(omid.app, "Omid");
    omid.Win(24);
    sara.app.backend.leaderboards.Show("weekly");
    EXPECT_TRUE(wait([&] { return omid.app.backend.scores.Confirmed() == 3; }));
    sara.Win(1);
    EXPECT_TRUE(wait([&] { return sara.Board().size() == 2; }));
    EXPECT_EQ(sara.Board().front(), "Omid 24");

    for (int i = 0; i < 20; ++i) { // interrupts requests and responses
        omid.Win(1);
        wait([&, until = Now() + 0.01 * (i % 7)] { return Now() > until; });
        omid.network.Cut();
    }
    omid.network.isStalled = true;
    omid.Win(1);
    wait([&, until = Now() + 1] { return Now() > until; });
    omid.network.isStalled = false;

    omid.Win(1);
    wait([&, until = Now() + 0.01] { return Now() > until; });
    server->Kill();
    omid.Win(1);
    omid.Win(RenamePrice(omid.app), "coin");
    EXPECT_TRUE(SetPlayerUsername(omid.app, "امید"));
    wait([&, until = Now() + 1] { return Now() > until; });
    const QString data = server->folder.filePath("accounts.db");
    const ServerProcess again({"--data", data}, port);
    ASSERT_EQ(again.Port(), port);

    // A new player keeps the first board that was loaded, so use another one until everything has arrived.
    std::unique_ptr<NetworkGame> newcomer;
    std::vector<std::string> board;
    EXPECT_TRUE(wait([&] {
        if (!newcomer || !board.empty()) {
            newcomer = std::make_unique<NetworkGame>(again);
            newcomer->app.backend.leaderboards.Show("weekly");
        }
        newcomer->Frame();
        board = newcomer->Board();
        return !board.empty() && board.front() == "امید 47";
    })) << testing::PrintToString(board);
}

} // namespace
