#include "app/navigator.h"
#include "app/room_settings.h"
#include "match/commands.h"
#include "online/components.h"
#include "online/realtime/client.h"
#include "online/voice_chat.h"
#include "play/agreement.h"
#include "play/test_player.h"
#include "weapons/weapon_bar.h"

namespace {

/// Two devices on one match.
struct TwoPlayers : Simulation {
    explicit TwoPlayers(std::uint32_t seed) : one(rooms, seed), two(rooms, seed + 1000) {}

    bool Begin()
    {
        one.Search();
        Play([&] { return one.app.realtime.IsInRoom(); }, 1);
        two.Search();
        return Play([&] { return first.Has<Turn>() && second.Has<Turn>(); }, 20);
    }

    bool End()
    {
        return Play([&] { return IsOver(first) && IsOver(second); }, 1200);
    }

    bool Play(const std::function<bool()>& done, float limit) { return Simulation::Play({&one, &two}, done, limit); }

    static bool IsOver(const Context& game) { return game.Has<Winner>() || game.Has<Loser>(); }

    TestPlayer one, two;
    Context &first = one.app.game, &second = two.app.game;
};

void ExpectAgreement(TwoPlayers& match) { ExpectAgreement(match.first, match.second); }

TEST(TwoPlayersTest, DevicesAgreeOnEveryMatch)
{
    for (std::uint32_t seed = 0; seed < 20; ++seed) {
        SCOPED_TRACE(seed);
        TwoPlayers match(seed);
        match.one.isHasty = seed % 2;
        match.two.isHasty = seed % 3 == 1;
        match.one.usesWeapons = seed % 4 > 1;
        match.two.usesWeapons = seed % 5 > 2;
        ASSERT_TRUE(match.Begin());
        ASSERT_TRUE(match.End());
        ExpectAgreement(match);
        EXPECT_TRUE(match.rooms.statistics.refusals.empty()) << match.rooms.statistics.refusals.begin()->first;
    }
}

TEST(TwoPlayersTest, PlayersTakeTurnsOfThreeShots)
{
    using Step = std::pair<int, int>; // pairs of player and shots left
    std::vector<Step> steps[2];
    TwoPlayers match(1);
    Subscription listeners[2];
    for (int device = 0; device < 2; ++device)
        listeners[device] =
            (device ? match.second : match.first).OnAdded<Turn>([&, device](Entity player, const Turn& turn) {
                steps[device].emplace_back(player.Get<PlayerID>().value, turn.value);
            });
    ASSERT_TRUE(match.Begin());
    ASSERT_TRUE(match.End());

    EXPECT_EQ(steps[0], steps[1]);
    ASSERT_GT(steps[0].size(), 12u);
    for (std::size_t i = 1; i < steps[0].size(); ++i) {
        const auto [player, actions] = steps[0][i - 1];
        EXPECT_EQ(steps[0][i], actions > 1 ? Step(player, actions - 1) : Step(OpponentOf(player), 3));
    }
}

TEST(TwoPlayersTest, OpponentSeesAim)
{
    TwoPlayers match(1);
    match.one.pace = match.two.pace = 1000; // nobody fires
    ASSERT_TRUE(match.Begin());
    const bool isFirst = match.first.Holder<Turn>().Has<SelfPlayer>();
    TestPlayer &aims = isFirst ? match.one : match.two, &watches = isFirst ? match.two : match.one;
    int messages = 0;
    const Subscription subscription = watches.app.game.OnAdded<ShowNewSelectedTiles>([&] { ++messages; });
    for (const int tile : {10, 11, 52}) {
        const auto [x, y] = PositionOf(tile);
        for (const float finger : {-30.f, 0.f, 5.f, 30.f}) {
            AimAt(aims.app, {x + finger, y});
            match.Play([] { return false; }, .1f);
            const Entities marked = watches.app.game.With<SelfPlayerTile, TileSelected>();
            ASSERT_EQ(marked.size(), 1u);
            EXPECT_EQ(marked.front().Get<TileId>().value, tile);
        }
    }
    EXPECT_EQ(messages, 3) << "one for each tile, however often the finger moves";
}

TEST(TwoPlayersTest, SamePlayersCanMeetAgain)
{
    TwoPlayers match(1);
    for (int round = 0; round < 3; ++round) {
        SCOPED_TRACE(round);
        ASSERT_TRUE(match.Begin());
        ASSERT_TRUE(match.End());
        ExpectAgreement(match);
        for (const TestPlayer* player : {&match.one, &match.two})
            EXPECT_EQ(player->app.navigator.Current(), screens::GameBoard) << "the last ship is still sinking";
        match.Play([] { return false; }, .1f);
        EXPECT_FALSE(match.rooms.AreInUse()) << "players leave as soon as their result is saved";
        match.Play([] { return false; }, 3);
        for (const TestPlayer* player : {&match.one, &match.two})
            EXPECT_EQ(player->app.navigator.Current(),
                      player->app.game.Has<Winner>() ? screens::Victory : screens::Defeat);
    }
}

TEST(TwoPlayersTest, VoiceChatWorksUntilMatchEnds)
{
    TwoPlayers match(1);
    ASSERT_TRUE(match.Begin());
    for (TestPlayer* player : {&match.one, &match.two})
        player->app.voiceChat.EnableVoiceChat();
    match.one.app.voiceChat.PushToStartTalking();
    match.one.device.intercom.onSpoken.Run("ahoy");
    match.Play([] { return false; }, .1f);
    EXPECT_EQ(match.two.device.intercom.played, std::vector<std::string>{"ahoy"});
    EXPECT_TRUE(match.one.device.intercom.isOpen);
    ASSERT_TRUE(match.End());
    EXPECT_FALSE(match.one.device.intercom.isOpen);
}

TEST(TwoPlayersTest, QuittingLosesOnBothDevices)
{
    TwoPlayers match(1);
    ASSERT_TRUE(match.Begin());
    match.Play([] { return false; }, 5);
    QuitMatch(match.two.app);
    EXPECT_TRUE(match.second.Has<Loser>()) << "takes effect immediately, even without a connection";
    ASSERT_TRUE(match.End());
    EXPECT_TRUE(match.first.Has<Winner>());
    ExpectAgreement(match);
}

TEST(TwoPlayersTest, WinIsPaidIfConnectionIsLostRightAfterLastShot)
{
    TwoPlayers match(1);
    ASSERT_TRUE(match.Begin());
    ASSERT_TRUE(match.Play([&] { return match.first.Has<Winner>() || match.second.Has<Winner>(); }, 1200));
    const App& winner = match.first.Has<Winner>() ? match.one.app : match.two.app;
    for (int connection = 1; match.rooms.PlayerCount() > 0; ++connection)
        match.rooms.Remove(connection);
    match.Play([] { return false; }, HeadlessGame::frame);
    EXPECT_FALSE(IsResultOwed(winner.economy));
}

TEST(TwoPlayersTest, RemainingPlayerWinsIfOtherNeverReturns)
{
    for (const bool ownerLeaves : {true, false}) {
        SCOPED_TRACE(ownerLeaves);
        TwoPlayers match(1);
        ASSERT_TRUE(match.Begin());
        TestPlayer& gone = ownerLeaves ? match.one : match.two;
        TestPlayer& stays = ownerLeaves ? match.two : match.one;
        gone.app.realtime.Disconnect();
        match.Simulation::Play(
            {&stays}, [] { return false; }, GameConfig::LongestAbsence - 5);
        EXPECT_FALSE(stays.app.game.Has<Winner>());
        match.Simulation::Play(
            {&stays}, [] { return false; }, 6);
        EXPECT_TRUE(stays.app.game.Has<Winner>());
    }
}

} // namespace
