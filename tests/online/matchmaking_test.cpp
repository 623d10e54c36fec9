#include "online/online_game.h"

#include "app/navigator.h"
#include "app/room_settings.h"
#include "app/save_store.h"
#include "online/commands.h"
#include "online/fake_opponents.h"
#include "online/realtime/client.h"
#include "online/room_callbacks.h"
#include "player/components.h"
#include "player/saved_keys.h"
#include "progression/commands.h"
#include "weapons/weapon_service.h"

#include <gmock/gmock.h>

namespace {

struct MatchmakingTest : testing::Test, TestRooms {
    OnlineGame one{rooms, 1};
    OnlineGame two{rooms, 2};

    void Frames(int count)
    {
        while (count--) {
            one.Frame();
            two.Frame();
        }
    }

    static const PlayerPropertySpots& Profile(OnlineGame& game, data::PlayerPropertyOwner owner)
    {
        return game.app.game.Find<PlayerPropertyOwner>(owner).Get<PlayerPropertySpot>().value;
    }
};

using enum data::PlayerPropertyOwner;

TEST_F(MatchmakingTest, ForgetsRejectedUserId)
{
    one.app.preferences.Set(SavedKeys::RoomUserId, "anna");
    one.app.roomCallbacks.AuthenticationFailed("somebody else has this name");
    one.Frame();
    EXPECT_FALSE(one.app.preferences.Get(SavedKeys::RoomUserId));
}

TEST_F(MatchmakingTest, TwoPlayersFindEachOther)
{
    one.app.core.Create().Set<MainPlayer>();
    one.app.core.Holder<MainPlayer>().Add<PlayerUsername>("Sara");
    one.Search();
    Frames(20);
    EXPECT_FALSE(one.IsMatched());
    two.Search();
    Frames(20);

    EXPECT_TRUE(one.app.game.Has<RoomMatch>());
    EXPECT_TRUE(two.app.game.Has<RoomMatch>());
    EXPECT_TRUE(one.Player(1).Has<SelfPlayer>());
    EXPECT_TRUE(one.Player(2).Has<OtherPlayer>());
    EXPECT_TRUE(two.Player(1).Has<OtherPlayer>());
    EXPECT_TRUE(two.Player(2).Has<SelfPlayer>());
    EXPECT_EQ(Profile(one, Self).username, "Sara");
    EXPECT_EQ(Profile(two, NonSelf).username, "Sara");
    EXPECT_EQ(Profile(two, NonSelf).weapons, one.app.weapons.GetEquippedWeaponsKeys());
}

TEST_F(MatchmakingTest, SimultaneousSearchesMeet)
{
    for (std::uint32_t seed = 0; seed < 20; ++seed) {
        SCOPED_TRACE(seed);
        OnlineGame first(rooms, seed), second(rooms, seed + 1000);
        for (OnlineGame* game : {&first, &second}) {
            game->app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
            game->Search();
        }
        for (int frames = 0; frames < 60 * RoomSettings::waitForAPerson; ++frames) {
            first.Frame();
            second.Frame();
        }
        EXPECT_TRUE(first.app.game.Has<RoomMatch>() && second.app.game.Has<RoomMatch>());
        EXPECT_FALSE(first.app.realtime.IsOffline());
        EXPECT_EQ(first.app.realtime.CurrentRoom()->name, second.app.realtime.CurrentRoom()->name);
    }
}

TEST_F(MatchmakingTest, BotJoinsWithProfileIfNobodyElseDoes)
{
    one.Search();
    one.Frames(int(60 * one.app.roomSettings.secondsUntilBot));
    EXPECT_FALSE(one.IsMatched());
    one.Frames(30);

    EXPECT_TRUE(one.IsMatched());
    EXPECT_TRUE(one.app.realtime.IsOffline());
    const PlayerPropertySpots& opponent = Profile(one, NonSelf);
    EXPECT_EQ(int(opponent.weapons.size()), one.app.weapons.GetRequiredWeaponsAmount());
    EXPECT_EQ(opponent.shipSkins.size(), 5u);
    EXPECT_EQ(ParseFakeOpponent(one.app.save.GetString("OfflinePlayerProperties"))->username, opponent.username);

    two.Search();
    two.Frames(60);
    EXPECT_FALSE(two.IsMatched()) << "the first player's room is closed";
}

TEST_F(MatchmakingTest, BotNeverReplacesOpponentWhoHasJoined)
{
    one.Search();
    one.Frames(int(60 * one.app.roomSettings.secondsUntilBot) - 5);
    two.Search();
    two.Frames(10); // the news reaches the first player when the bot is due
    one.Frame(0.2f);
    Frames(20);
    EXPECT_TRUE(one.app.game.Has<RoomMatch>() && two.app.game.Has<RoomMatch>());
    EXPECT_FALSE(one.app.realtime.IsOffline());
}

TEST_F(MatchmakingTest, CancellingStopsEverything)
{
    const int wait = int(60 * one.app.roomSettings.secondsUntilBot);
    for (int frames = 1;; frames += frames < wait - 3 ? 20 : 1) {
        SCOPED_TRACE(frames);
        OnlineGame game(rooms, 3);
        game.Search();
        game.Frames(frames);
        CancelSearch(game.app);
        game.Frame();
        if (game.IsMatched())
            return; // the bot has joined first
        game.Frames(600);
        EXPECT_FALSE(game.IsMatched());
        EXPECT_FALSE(game.app.realtime.IsConnected());

        game.Search();
        game.Frames(20);
        EXPECT_TRUE(game.app.realtime.IsInRoom());
        EXPECT_FALSE(game.app.realtime.IsOffline()) << "the next search starts online again";
    }
}

TEST_F(MatchmakingTest, FoundMatchCannotBeCancelled)
{
    one.Search();
    Frames(20);
    two.Search();
    while (!one.IsMatched())
        Frames(1);
    CancelSearch(one.app);
    Frames(20);
    EXPECT_TRUE(one.app.game.Has<RoomMatch>());
    EXPECT_TRUE(two.app.game.Has<RoomMatch>());
}

TEST_F(MatchmakingTest, EachStageHasItsScreen)
{
    const auto screen = [&] { return one.app.navigator.Current(); };
    one.app.navigator.Send("Loading", "Finished");
    EXPECT_TRUE(Play(one.app, 0) && LeaveBoosters(one.app) && LeaveWeapons(one.app));
    one.Frame();
    EXPECT_EQ(screen(), screens::BoardSetUp);

    one.Search();
    one.Frame();
    EXPECT_EQ(screen(), screens::MatchMaking);
    CancelSearch(one.app);
    one.Frame();
    EXPECT_EQ(screen(), screens::BoardSetUp);

    std::vector<ScreenName> shown;
    one.Search();
    one.Frames(20);
    two.Search();
    for (int frames = 0; frames < 600; ++frames) {
        Frames(1);
        if (shown.empty() || shown.back() != screen())
            shown.push_back(screen());
    }
    EXPECT_THAT(shown, testing::ElementsAre(screens::MatchMaking, screens::MatchFound, screens::GameBoard));
}

TEST_F(MatchmakingTest, DeviceKeepsUserId)
{
    struct Case {
        const char* stored;
        bool isKept;
    };
    for (const Case& test : {Case{"c0ffee", true}, {"", false}, {" \t", false}, {"Editor", false}}) {
        SCOPED_TRACE(test.stored);
        OnlineGame game(rooms);
        game.device.preferences.Set("PhotonUserID", test.stored);
        game.Search();
        game.Frames(5);
        EXPECT_EQ(game.app.realtime.UserId() == test.stored, test.isKept);
        EXPECT_EQ(game.device.preferences.Get("PhotonUserID"), game.app.realtime.UserId());
        EXPECT_GE(game.app.realtime.UserId().size(), 6u);
    }
}

} // namespace
