#include "online/online_game.h"

#include "board/game_config.h"
#include "board/wire.h"
#include "economy/save_store.h"
#include "online/realtime/client.h"
#include "progression/components.h"
#include "weapons/components.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <set>

namespace {

using testing::ElementsAre;

/// A match in a room on this device: the player is 1, the other is 2.
struct RoomTest : testing::Test, TestRooms {
    OnlineGame game{rooms};
    Context& state = game.app.game;

    RoomTest()
    {
        game.app.core.Create().Set<ModeLogic>();
        game.app.core.Holder<ModeLogic>().Set<FakeOnlineMatch>();
        game.Search();
        while (!state.Has<MatchStarted>())
            game.Frame();
        game.Frames(3);
    }

    void GiveTurn(int player, int actions)
    {
        game.device.clock.now += std::chrono::hours(1);
        Write("13", ToJson(OfflineTurnData{{player, actions}, game.device.clock.now}));
        game.Frame();
    }

    void Write(const std::string& key, const std::string& value) { SetRoomProperties(game.app, key, value); }

    /// "1:3": player 1 with three actions.
    std::string CurrentTurn()
    {
        const Entity player = state.Holder<Turn>();
        return player ? fmt::format("{}:{}", player.Get<PlayerID>().value, player.Get<Turn>().value) : "none";
    }

    template <class Request>
    std::string TurnAfter()
    {
        state.Create().Set<Request>();
        game.Frames(2);
        return CurrentTurn();
    }
};

TEST_F(RoomTest, TheTurnGoesRoundThroughTheRoom)
{
    EXPECT_EQ(CurrentTurn(), "none");
    state.Create().Set<GameBoardShowAnimationFinished>();
    game.Frames(2);
    const std::string first = CurrentTurn().substr(0, 1), second = first == "1" ? "2" : "1";
    EXPECT_EQ(CurrentTurn(), first + ":3");
    const std::string begun = game.Room("13").substr(0, 40);

    EXPECT_EQ(TurnAfter<DecreseTurn>(), first + ":2");
    EXPECT_EQ(TurnAfter<DecreseTurn>(), first + ":1");
    EXPECT_EQ(game.Room("13").substr(0, 40), begun) << "the turn's time runs on";
    EXPECT_EQ(TurnAfter<ChangeTurn>(), second + ":3");
    EXPECT_NE(game.Room("13").substr(0, 40), begun);
}

TEST_F(RoomTest, ATurnThatRanOutPassesOnce)
{
    GiveTurn(1, 2);
    EXPECT_EQ(CurrentTurn(), "1:2");
    state.Holder<TurnTimer>().Set<TimeOut>(); // and the request for the next turn is lost
    game.Frames(2);
    EXPECT_EQ(CurrentTurn(), "2:3");

    Write("13", ToJson(OfflineTurnData{{2, 1}, game.device.clock.now - std::chrono::seconds(95)}));
    game.Frames(3);
    EXPECT_EQ(CurrentTurn(), "1:3") << "a turn that was read too late";
    EXPECT_NEAR(state.Get<TurnTimer>().value, 30, 0.1);

    Write("13", ToJson(OfflineTurnData{{2, 1}, game.device.clock.now - std::chrono::seconds(10)}));
    game.Frame();
    EXPECT_NEAR(state.Get<TurnTimer>().value, 20, 0.1);
}

TEST_F(RoomTest, ATurnWithoutHolderIsNotPassedOn)
{
    GiveTurn(1, 3);
    const std::string before = game.Room("13");
    state.Holder<Turn>().Remove<Turn>(); // the player has quit
    state.Create().Set<ChangeTurn>();
    state.Create().Set<DecreseTurn>();
    game.Frames(3);
    EXPECT_EQ(game.Room("13"), before);
}

TEST_F(RoomTest, EachShotHasAFrameOfItsOwn)
{
    for (int tile = 0; tile < 4; ++tile) {
        const Entity entity = state.Create();
        entity.Add<TileId>(tile);
        entity.Set<SelfPlayerTile>();
    }
    std::vector<std::string> frames;
    const Subscription shots = state.OnAdded<FireRoomPropertiesFromPhoton>([&] { frames.back() += "shot "; });
    const Subscription hits =
        state.OnAdded<Hit>([&](Entity tile) { frames.back() += std::to_string(tile.Get<TileId>().value) + " "; });
    const Subscription end = state.OnAdded<MatchFinished>([&] { frames.back() += "end"; });
    const auto frame = [&] {
        frames.emplace_back();
        game.Frame();
    };

    Write("7", ToJson(FiredTilesData{1, 2, {0}}));
    frame(); // the board isn't there yet
    for (const std::vector<int>& tiles : {std::vector{1, 2}, {3}})
        Write("7", ToJson(FiredTilesData{1, 2, tiles}));
    Write("14", "True");
    game.Player(1).Set<BoardInitialized>();
    for (int count = 0; count < 4; ++count)
        frame();
    EXPECT_THAT(frames, ElementsAre("shot ", "0 end", "shot 1 2 ", "shot 3 ", ""));
}

TEST_F(RoomTest, AResultIsWrittenAndReadOnce)
{
    game.app.save.SetString("SelectedIslandId", "4");
    std::vector<int> rewards;
    const Subscription won = game.app.core.OnAdded<GetWinnerMapRewards>(
        [&](const GetWinnerMapRewards& reward) { rewards.push_back(reward.value_mapId); });
    const Subscription lost = game.app.core.OnAdded<GetLoserMapRewards>([&] { rewards.push_back(-1); });
    GiveTurn(1, 1);

    game.Player(1).Set<CandidateWinner>();
    game.Player(2).Set<CandidateLoser>();
    game.Frames(2);
    EXPECT_TRUE(state.Has<MatchFinished>());
    EXPECT_FALSE(state.Has<Turn>());
    EXPECT_TRUE(game.Player(1).Has<Winner>());
    EXPECT_EQ(game.Room("14") + game.Room("15") + game.Room("16"), "True12");

    Write("15", "1"); // again, and then another result
    Write("16", "1");
    game.Player(1).Set<CandidateLoser>();
    game.Frames(2);
    EXPECT_THAT(rewards, ElementsAre(4));
    EXPECT_FALSE(state.Has<Loser>());
}

TEST_F(RoomTest, WhatThisGameWouldNotWriteIsDropped)
{
    game.Frame();
    const std::size_t before = state.Size();
    const std::string turn = R"({"SentTime":"2025-03-21T00:00:00+00:00","PlayerId":1,"RemainingActions":)";
    const std::pair<std::string, std::string> values[] = {
        {"0", "true"},
        {"3", "many"},
        {"4", ""},
        {"5", "{}"},
        {"6", "["},
        {"7", R"({"ReceiverId":1,"SenderId":1,"TilesId":[]})"},
        {"7", "null"},
        {"8", "[64]"},
        {"9", "7"},
        {"10", R"({"weaponMoon":1})"},
        {"11", R"({"weaponBomb":-1})"},
        {"12", "3"},
        {"13", turn + "0}"},
        {"13", turn + "4}"},
        {"13", "1"},
        {"15", "0"},
        {"16", "x"},
        {"17", "3"},
        {"18", "True"},
        {"M", "1"},
        {"", ""},
    };
    for (const auto& [key, value] : values) {
        SCOPED_TRACE(key + " " + value);
        Write(key, value);
        game.Frames(2);
        EXPECT_EQ(state.Size(), before);
    }
}

TEST_F(RoomTest, AMatchStandsAgainFromItsRoom)
{
    GiveTurn(2, 2);
    Write("2", "BotPlayer");
    const realtime::Properties table = game.app.realtime.CurrentRoom()->properties;

    OnlineGame restored(rooms);
    restored.device.clock = game.device.clock;
    restored.device.preferences = game.device.preferences;
    restored.app.game.Set<InOfflineReconnectProcess>();
    restored.app.core.Set<ModeLogic>();
    restored.app.core.Holder<ModeLogic>().Set<FakeOnlineMatch>();
    restored.app.game.Create().Set<RequestConnectToPhoton>();
    while (!restored.app.game.Has<MatchFound>())
        restored.Frame();
    restored.app.realtime.SetRoomProperties(table);
    restored.Frames(3);

    EXPECT_TRUE(restored.Player(1).Has<SelfPlayer>());
    EXPECT_TRUE(restored.Player(2).Has<OtherPlayer>());
    EXPECT_EQ(restored.Player(2).Get<Turn>().value, 2);
    EXPECT_EQ(restored.Player(1).Get<PlayerShipDataFromPhoton>().value,
              game.Player(1).Get<PlayerShipDataFromPhoton>().value);
    EXPECT_EQ(restored.app.realtime.CurrentRoom()->properties, table) << "a restore writes nothing";
    std::set<std::string> keys;
    for (const Entity key : restored.app.game.With<DecreaseRequirements>())
        EXPECT_TRUE(keys.insert(key.Get<DecreaseRequirements>().value).second);
    EXPECT_THAT(keys, ElementsAre("0", "1", "13", "2", "3", "5"));
}

/// Two devices in one room.
struct SharedRoomTest : testing::Test, TestRooms {
    OnlineGame one{rooms, 1};
    OnlineGame two{rooms, 2};

    void SetUp() override
    {
        one.Search();
        Frames(20);
        two.Search();
        Frames(20);
        ASSERT_TRUE(one.app.game.Has<MatchStarted>() && two.app.game.Has<MatchStarted>());
        ASSERT_TRUE(one.app.realtime.IsOwner());
    }

    void Frames(int count)
    {
        while (count--) {
            one.Frame();
            two.Frame();
        }
    }
};

TEST_F(SharedRoomTest, TheNewOwnerWritesWhatIsStillDue)
{
    two.app.game.Create().Set<GameBoardShowAnimationFinished>();
    Frames(10);
    EXPECT_FALSE(two.app.game.Has<Turn>()) << "the turn is the owner's to give";
    one.app.realtime.Disconnect();
    two.Frames(10);
    ASSERT_TRUE(two.app.game.Has<Turn>());
    EXPECT_EQ(two.app.game.Get<Turn>().value, 3);
}

TEST_F(SharedRoomTest, TheOpponentSeesTheAimMove)
{
    Feature aim = PhotonEventFeature(one.app);
    Feature sight = PhotonEventFeature(two.app);
    const Entity weapon = one.app.game.Create();
    weapon.Set<CurrentWeapon>();
    weapon.Add<CurrentPattern>(std::make_shared<const data::Pattern>(data::Pattern{{0, 0}, {1, 0}}));
    for (int tile = 0; tile < GameConfig::TileCount; ++tile) {
        const Entity entity = two.app.game.Create();
        entity.Add<TileId>(tile);
        entity.Set<SelfPlayerTile>();
    }
    const auto seenAfterAimAt = [&](int center) {
        weapon.Replace<WeaponCenter>(center);
        const Entity request = one.app.game.Create();
        request.Set<ForPlayer>();
        request.Set<ShowWeaponTiles>();
        aim.Run();
        two.app.realtime.Dispatch();
        sight.Run();
        std::vector<int> seen;
        for (const Entity tile : two.app.game.With<TileSelected>())
            seen.push_back(tile.Get<TileId>().value);
        return seen;
    };
    EXPECT_THAT(seenAfterAimAt(19), ElementsAre(19, 27));
    EXPECT_THAT(seenAfterAimAt(20), ElementsAre(20, 28));
    two.app.game.Holder<SelfPlayer>().Add<Turn>(3);
    EXPECT_THAT(seenAfterAimAt(21), ElementsAre()) << "the player aims too now";
}

TEST_F(SharedRoomTest, AResultOutlivesTheOwner)
{
    two.Player(2).Set<CandidateWinner>();
    two.Player(1).Set<CandidateLoser>();
    Frames(10);
    EXPECT_FALSE(two.app.game.Has<MatchFinished>());
    one.app.realtime.Disconnect();
    two.Frames(10);
    EXPECT_TRUE(two.app.game.Has<Winner>());
}

} // namespace
