#include "match/match_game.h"
#include "online/photon_configs.h"
#include "online/realtime/client.h"

#include <gtest/gtest.h>

namespace {

struct OpponentLeftFeatureTest : testing::Test, MatchGame {
    OpponentLeftFeatureTest()
    {
        GiveTurn(2, 3, 1000);
        app.game.Create().Add<OnPlayerLeftRoom>();
    }

    bool IsWaiting() { return static_cast<bool>(app.game.Find<TimerKey>("PlayerLeftRoom")); }

    const float wait = std::chrono::duration<float>(app.photonConfigs.emptyRoomTTL).count();
};

TEST_F(OpponentLeftFeatureTest, WhoStaysWinsAfterTheWait)
{
    Frame();
    Frame(wait - 1);
    EXPECT_FALSE(app.game.Has<CandidateWinner>());
    Frame(1);
    EXPECT_EQ(app.game.Holder<CandidateWinner>(), PlayerWith(1));
    EXPECT_EQ(app.game.Holder<CandidateLoser>(), PlayerWith(2));
    EXPECT_FALSE(app.game.Has<Turn>());
}

TEST_F(OpponentLeftFeatureTest, EachAbsenceHasItsFullWait)
{
    Frame();
    Frame(wait - 1);
    app.game.Create().Add<OnPlayerEnteredRoom>();
    Frame();
    Frame(wait);
    app.game.Create().Add<OnPlayerLeftRoom>();
    Frame();
    Frame(wait - 1);
    EXPECT_FALSE(app.game.Has<CandidateWinner>());
    Frame(1);
    EXPECT_TRUE(app.game.Has<CandidateWinner>());
}

TEST_F(OpponentLeftFeatureTest, ResultEndsTheWait)
{
    Frame();
    app.game.Set<MatchFinished>();
    Frame();
    Frame(wait);
    EXPECT_FALSE(app.game.Has<CandidateWinner>());
}

TEST_F(OpponentLeftFeatureTest, JoiningARoomDecidesOnTheWait)
{
    realtime::Client opponent(realtime::LinkTo(rooms));
    const auto settle = [&] {
        for (int step = 0; step < 4; ++step) {
            opponent.Dispatch();
            app.realtime.Dispatch();
        }
        Frame();
    };
    using namespace std::chrono_literals;
    opponent.Connect("opponent");
    app.realtime.Connect("self");
    settle();
    opponent.CreateRoom("room", {.playerLifetime = 60s, .emptyRoomLifetime = 60s});
    settle();
    app.realtime.JoinRandomRoom({});
    settle();
    ASSERT_TRUE(app.realtime.IsInRoom());
    EXPECT_FALSE(IsWaiting()) << "the wait of an earlier match goes on";

    app.realtime.LeaveRoom(true);
    opponent.LeaveRoom(true);
    settle();
    app.realtime.RejoinRoom("room");
    settle();
    ASSERT_TRUE(app.realtime.IsInRoom());
    EXPECT_TRUE(IsWaiting());
}

} // namespace
