#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "app/room_settings.h"
#include "board/commands.h"
#include "board/components.h"
#include "match/commands.h"
#include "match/match_flow.h"
#include "online/commands.h"
#include "online/components.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/client.h"
#include "play/test_player.h"

#include <gtest/gtest.h>

namespace {

/// A player who searches for an opponent on a server with an unreliable network.
struct SearchTest : testing::Test {
    SearchTest() { player.app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson; }

    void Play(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += HeadlessGame::frame) {
            server.now += HeadlessGame::frame;
            server.rooms.Update();
            if (opponent)
                opponent->Dispatch();
            player.Frame();
        }
    }

    /// Lets another player join the room without a fleet.
    void BringOpponent()
    {
        opponent = std::make_unique<realtime::Client>(realtime::LinkTo(server.rooms));
        opponent->Connect("opponent " + std::to_string(server.now));
        Play(0.1f);
        opponent->JoinRandomRoom({});
        Play(0.1f);
    }

    std::size_t Attempts() { return player.app.game.With<OnDisconnected>().size(); }

    realtime::TestServer server;
    realtime::TestSocket* socket = new realtime::TestSocket(server);
    TestPlayer player{realtime::LinkTo({"", "key"}, std::unique_ptr<WebSocket>(socket), [this] { return server.now; })};
    Context& game = player.app.game;
    std::unique_ptr<realtime::Client> opponent;
};

TEST_F(SearchTest, RetriesUnreachableServerWithGrowingDelay)
{
    socket->reach = WebSocket::State::Unresolved;
    player.Search();
    Play(5);
    const std::size_t early = Attempts();
    EXPECT_GE(early, 3u);
    Play(5);
    EXPECT_LT(Attempts() - early, early);

    socket->reach = WebSocket::State::Open;
    Play(8);
    EXPECT_TRUE(player.app.realtime.IsInRoom());
}

TEST_F(SearchTest, DoesNotRetryAfterEnd)
{
    struct End {
        const char* name;
        void (*come)(SearchTest&);
        MatchFlow::Notice told = MatchFlow::Notice::None;
    };
    const End ends[] = {
        {"cancelled", [](SearchTest& test) { CancelSearch(test.player.app); }},
        {"run out", [](SearchTest& test) { test.Play(RoomSettings::waitForAPerson + 5); }, MatchFlow::Notice::NoServer},
        {"asleep", [](SearchTest& test) { test.player.app.lifeCycle.PauseAction(); }},
    };
    for (const auto& [name, end, told] : ends) {
        SCOPED_TRACE(name);
        socket->reach = WebSocket::State::Unresolved;
        player.Search();
        Play(1);
        end(*this);
        socket->reach = WebSocket::State::Open;
        Play(20);
        EXPECT_FALSE(player.app.realtime.IsConnected());
        EXPECT_EQ(player.app.matchFlow.stage, MatchFlow::Stage::Idle);
        EXPECT_EQ(player.app.matchFlow.notice, told);
        player.app.navigator.Send("Back", "Back");
    }
}

TEST_F(SearchTest, BotJoinsIfServerStopsResponding)
{
    for (const float stalledAfter : {6.f, 14.f}) {
        SCOPED_TRACE(stalledAfter);
        socket->isStalled = false;
        socket->reach = WebSocket::State::Open;
        player.Search();
        Play(stalledAfter);
        socket->isStalled = true;
        socket->reach = WebSocket::State::Unresolved;
        Play(RoomSettings::waitForAPerson + 6 - stalledAfter);
        EXPECT_EQ(player.app.matchFlow.stage, MatchFlow::Stage::InMatch);
        EXPECT_TRUE(player.app.realtime.IsOffline());
        QuitMatch(player.app);
        Play(5);
    }
}

TEST_F(SearchTest, ConnectionLostAsBotJoinsDoesNotInterruptMatch)
{
    player.Search();
    Play(14);
    socket->isStalled = true;
    while (player.app.matchFlow.left > HeadlessGame::frame)
        Play(HeadlessGame::frame);
    socket->state = WebSocket::State::Lost;
    Play(1);
    EXPECT_EQ(player.app.matchFlow.stage, MatchFlow::Stage::InMatch);
}

TEST_F(SearchTest, OpponentWithoutFleetReturnsToFleetSetup)
{
    for (const bool leaves : {true, false}) {
        SCOPED_TRACE(leaves);
        player.Search();
        const Fleet fleet = player.app.game.Get<SetUpFleet>().value.Seats();
        Play(0.5f);
        BringOpponent();
        ASSERT_EQ(player.app.matchFlow.stage, MatchFlow::Stage::InMatch);

        if (leaves)
            opponent->Disconnect();
        Play(leaves ? 1 : 16);
        EXPECT_EQ(player.app.matchFlow.notice, MatchFlow::Notice::NoOpponent);
        EXPECT_EQ(player.app.navigator.Current(), screens::BoardSetUp);
        EXPECT_EQ(player.app.game.Get<SetUpFleet>().value.Seats(), fleet);
        EXPECT_FALSE(player.device.preferences.Get("CurrentRoom")) << "there is no match to return to";
        opponent.reset();

        EXPECT_EQ(StartSearch(player.app), std::nullopt);
        Play(1);
        EXPECT_TRUE(player.app.realtime.IsInRoom());
        CancelSearch(player.app);
        Play(1);
        player.app.navigator.Send("Back", "Back");
    }
}

TEST_F(SearchTest, TimedOutSearchDoesNotAffectNextOne)
{
    socket->reach = WebSocket::State::Refused;
    player.Search();
    Play(RoomSettings::waitForAPerson + 6);
    EXPECT_EQ(player.app.navigator.Current(), screens::BoardSetUp);

    socket->reach = WebSocket::State::Open;
    StartSearch(player.app);
    Play(1);
    ASSERT_TRUE(player.app.realtime.IsInRoom());
    EXPECT_EQ(player.app.realtime.LocalPlayer()->properties.size(), 7u) << "the player's profile was sent";
}

} // namespace
