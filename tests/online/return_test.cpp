#include "app/components.h"
#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "app/room_settings.h"
#include "app/save_store.h"
#include "board/components.h"
#include "economy/economy.h"
#include "match/commands.h"
#include "match/components.h"
#include "match/match_flow.h"
#include "match/timers.h"
#include "online/commands.h"
#include "online/components.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/client.h"
#include "play/agreement.h"
#include "play/test_player.h"
#include "player/saved_keys.h"
#include "progression/components.h"
#include "progression/match_payment.h"
#include "weapons/components.h"
#include "weapons/weapon_bar.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <gtest/gtest.h>

namespace {

bool IsAsked(const HeadlessGame& game) { return game.app.matchFlow.stage == MatchFlow::Stage::ReturnOffered; }

/// Two players in a match, one of whom is interrupted.
struct Interrupted : Simulation {
    Interrupted(std::uint32_t seed, bool ownerLeaves)
        : owner(rooms, seed),
          guest(rooms, seed + 1000),
          leaves(ownerLeaves ? owner : guest),
          stays(ownerLeaves ? guest : owner)
    {
    }

    bool Meet()
    {
        owner.Search();
        Play(
            {&owner}, [&] { return owner.app.realtime.IsInRoom(); }, 1);
        guest.Search();
        return Both([&] { return owner.app.game.Has<RoomMatch>() && guest.app.game.Has<RoomMatch>(); }, 20);
    }

    bool Begin(float seconds)
    {
        const bool begun = Meet() && Both([&] { return owner.app.game.Has<Turn>() && guest.app.game.Has<Turn>(); }, 20);
        Both([] { return false; }, seconds);
        return begun;
    }

    /// Only the other player continues.
    void BeAway(float seconds)
    {
        Play(
            {&stays}, [] { return false; }, seconds);
        leaves.device.clock.now = stays.device.clock.now;
    }

    bool Both(const std::function<bool()>& done, float limit) { return Play({&owner, &guest}, done, limit); }

    bool End()
    {
        const auto isDecided = [](TestPlayer& player) {
            return player.app.game.Has<Winner>() || player.app.game.Has<Loser>();
        };
        return Both([&] { return isDecided(owner) && isDecided(guest); }, 1200);
    }

    void ExpectAgreement() { ::ExpectAgreement(owner.app.game, guest.app.game); }

    TestPlayer owner, guest;
    TestPlayer &leaves, &stays;
};

TEST(ReturnTest, MatchContinuesAfterInterruption)
{
    Random random(5);
    for (int seed = 0; seed < 40; ++seed) {
        const float leavesAfter = random.Below(30), isAwayFor = random.Below(30);
        const bool isPause = seed % 2;
        SCOPED_TRACE(fmt::format("{}: away after {} s for {} s", seed, leavesAfter, isAwayFor));
        Interrupted match(seed, seed % 3 == 0);
        ASSERT_TRUE(match.Begin(leavesAfter));
        if (isPause)
            match.leaves.app.lifeCycle.PauseAction();
        match.BeAway(isAwayFor); // without a connection: rooms disconnect a silent device
        if (isPause)
            match.leaves.app.lifeCycle.ResumeAction();
        ASSERT_TRUE(match.End());
        match.ExpectAgreement();
    }
}

TEST(ReturnTest, MatchCanBeResumedFromTheStart)
{
    for (const bool ownerLeaves : {true, false}) {
        SCOPED_TRACE(ownerLeaves);
        Interrupted match(4, ownerLeaves);
        ASSERT_TRUE(match.Meet());
        match.BeAway(20); // before the first turn
        ASSERT_TRUE(match.End());
        match.ExpectAgreement();
    }
}

TEST(ReturnTest, BothPlayersCanLeave)
{
    for (const bool ownerLeavesFirst : {true, false}) {
        SCOPED_TRACE(ownerLeavesFirst);
        Interrupted match(4, ownerLeavesFirst);
        ASSERT_TRUE(match.Begin(10));
        match.leaves.app.lifeCycle.PauseAction();
        match.BeAway(8);
        match.stays.app.lifeCycle.PauseAction();
        match.Play(
            {}, [] { return false; }, 20);
        match.stays.app.lifeCycle.ResumeAction();
        match.BeAway(8);
        match.leaves.app.lifeCycle.ResumeAction();
        ASSERT_TRUE(match.End());
        match.ExpectAgreement();
    }
}

TEST(ReturnTest, FirstToReturnToAbandonedMatchWins)
{
    Interrupted match(4, true);
    ASSERT_TRUE(match.Begin(10));
    match.leaves.app.lifeCycle.PauseAction();
    match.BeAway(50);
    match.stays.app.lifeCycle.PauseAction();
    match.Play(
        {}, [] { return false; }, 5);
    match.stays.app.lifeCycle.ResumeAction();
    match.BeAway(2);
    EXPECT_EQ(match.stays.app.navigator.Current(), screens::GameBoard);
    EXPECT_FALSE(match.stays.app.game.Has<Winner>());
    match.BeAway(5);
    EXPECT_TRUE(match.stays.app.game.Has<Winner>()) << "the time limit counts from the opponent's departure";
}

TEST(ReturnTest, ReturningPlayerLearnsResult)
{
    struct Case {
        const char* what;
        float awayFor;
        bool isGivenUp; ///< by the other player
        ScreenName screen;
        const char* streak;
    };
    for (const auto& [what, awayFor, isGivenUp, screen, streak] :
         {Case{"the other gave up", 6, true, screens::Victory, "1"},
          Case{"he stayed away for too long", 62, false, screens::MainMenu, "-1"},
          Case{"he had won, and stayed away", 62, true, screens::Victory, "1"},
          Case{"too long ago to know", 700, false, screens::MainMenu, "-1"}}) {
        SCOPED_TRACE(what);
        Interrupted match(4, true);
        ASSERT_TRUE(match.Begin(10));
        App& app = match.leaves.app;
        app.save.SetString("PlayerStreak", "-3");
        app.lifeCycle.PauseAction();
        match.BeAway(5);
        if (isGivenUp)
            QuitMatch(match.stays.app);
        match.BeAway(awayFor - 5);
        EXPECT_EQ(match.stays.app.game.Has<Loser>(), isGivenUp);

        int rewards = 0;
        const Subscription paid = app.core.OnAdded<LastMatchReward>([&] { ++rewards; });
        app.lifeCycle.ResumeAction();
        match.Both([] { return false; }, 3);
        EXPECT_EQ(app.navigator.Current().name, screen.name);
        EXPECT_EQ(app.matchFlow.notice == MatchFlow::Notice::TooLate, screen == screens::MainMenu)
            << "says why he lost";
        EXPECT_EQ(app.save.GetString("PlayerStreak"), streak);
        EXPECT_EQ(rewards, 1);
        EXPECT_FALSE(match.leaves.device.preferences.Get("CurrentRoom"));
    }
}

TEST(ReturnTest, ServerRestartCausesNoLoss)
{
    for (const float seconds : {0, 70}) {
        SCOPED_TRACE(seconds);
        Interrupted match(4, true);
        const std::initializer_list<TestPlayer*> players{&match.owner, &match.guest};
        for (TestPlayer* player : players) {
            player->app.economy.inventory.Create(*player->app.catalog.islands[1].map);
            player->app.core.Replace<SelectedIslandID>(1);
        }
        ASSERT_TRUE(match.Begin(10));
        for (TestPlayer* player : players) {
            EXPECT_EQ(player->app.economy.Balance("coin"), 450);
            player->app.save.SetString("PlayerStreak", "5");
            player->app.lifeCycle.PauseAction();
        }
        match.Play(
            {}, [] { return false; }, seconds);
        for (TestPlayer* player : players) {
            player->device.clock.now += std::chrono::seconds(int(seconds));
            player->device.preferences.Set("CurrentRoom", "gone with its server");
            player->app.lifeCycle.ResumeAction();
        }
        match.Both([] { return false; }, 3);
        for (TestPlayer* player : players) {
            EXPECT_EQ(player->app.navigator.Current(), screens::MainMenu);
            EXPECT_EQ(player->app.matchFlow.notice, MatchFlow::Notice::CalledOff);
            EXPECT_EQ(player->app.save.GetString("PlayerStreak"), "5");
            EXPECT_EQ(player->app.economy.Balance("coin"), 500);
            EXPECT_FALSE(player->device.preferences.Get("CurrentRoom"));
        }
    }
}

TEST(ReturnTest, InterruptionDuringIntroductionReturnsToBoard)
{
    for (const bool isPause : {true, false}) {
        SCOPED_TRACE(isPause);
        Interrupted match(4, true);
        ASSERT_TRUE(match.Meet());
        match.Both([] { return false; }, 1);
        ASSERT_EQ(match.leaves.app.navigator.Current(), screens::MatchFound);
        if (isPause)
            match.leaves.app.lifeCycle.PauseAction();
        match.BeAway(isPause ? 1 : 11);
        if (isPause)
            match.leaves.app.lifeCycle.ResumeAction();
        match.Both([] { return false; }, 2);
        EXPECT_EQ(match.leaves.app.matchFlow.stage, MatchFlow::Stage::InMatch);
        EXPECT_EQ(match.leaves.app.navigator.Current(), screens::GameBoard);
    }
}

TEST(ReturnTest, ResigningWonMatchStillPays)
{
    for (const bool isWon : {true, false}) {
        SCOPED_TRACE(isWon);
        Interrupted match(4, false);
        ASSERT_TRUE(match.Begin(10));
        TestPlayer restarted(match.rooms, 9);
        restarted.GoOnAfter(match.leaves);
        match.leaves.app.realtime.Disconnect(); // the device has killed the game
        if (isWon)
            QuitMatch(match.stays.app);
        restarted.app.navigator.Send("Loading", "Finished");
        const auto play = [&](const std::function<bool()>& done) {
            return match.Play({&match.stays, &restarted}, done, 1);
        };
        ASSERT_TRUE(play([&] { return IsAsked(restarted); }));
        DeclineReturn(restarted.app);
        EXPECT_TRUE(play([&] { return restarted.app.core.Has<LastMatchReward>(); }));
        EXPECT_EQ(restarted.app.save.GetString("PlayerStreak"), isWon ? "1" : "-1");
        play([] { return false; });
        EXPECT_EQ(match.stays.app.game.Has<Winner>(), !isWon) << "the opponent wins without waiting";
    }
}

TEST(ReturnTest, ForgottenMatchIsRefunded)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame player(rooms);
    App& app = player.app;
    player.Frame();
    app.economy.inventory.Create(*app.catalog.islands[1].map);
    app.core.Replace<SelectedIslandID>(1);
    TakeFee(app); // and the device's preferences have been lost
    EXPECT_EQ(app.economy.Balance("coin"), 450);
    app.navigator.Send("Loading", "Finished");
    player.Frame();
    EXPECT_EQ(app.economy.Balance("coin"), 500);
    EXPECT_EQ(app.matchFlow.notice, MatchFlow::Notice::CalledOff);
}

TEST(ReturnTest, LostNetworkDoesNotBlockMenu)
{
    realtime::TestServer server;
    std::vector<std::unique_ptr<TestPlayer>> players;
    realtime::TestSocket* socket = nullptr; // of the last connection
    for (const std::uint32_t seed : {1, 2}) {
        socket = new realtime::TestSocket(server);
        players.push_back(std::make_unique<TestPlayer>(realtime::LinkTo({"", std::to_string(seed)},
                                                                        std::unique_ptr<WebSocket>(socket),
                                                                        [&] { return server.now; }),
                                                       seed));
        players.back()->app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
        players.back()->Search();
    }
    const auto play = [&](float seconds) {
        for (const double end = server.now + seconds; server.now < end; server.rooms.Update()) {
            server.now += HeadlessGame::frame;
            for (auto& player : players)
                player->Frame();
        }
    };
    play(12);
    App& app = players.back()->app;
    ASSERT_TRUE(app.game.Has<Turn>());

    socket->reach = WebSocket::State::Unresolved;
    socket->Close();
    for (const float seconds : {6, 60}) {
        play(seconds);
        EXPECT_EQ(app.matchFlow.notice, MatchFlow::Notice::NoConnection);
        DismissMessage(app);
        play(1);
        EXPECT_EQ(app.matchFlow.stage, MatchFlow::Stage::ReturnOffered) << "the player can still decline";
        if (seconds == 6)
            ReturnToMatch(app);
    }
    DeclineReturn(app);
    play(6);
    EXPECT_EQ(app.matchFlow.stage, MatchFlow::Stage::Idle);
    EXPECT_EQ(app.matchFlow.notice, MatchFlow::Notice::None);
    EXPECT_EQ(app.save.GetString("PlayerStreak"), "-1");
    EXPECT_FALSE(app.preferences.Get("CurrentRoom"));
}

/// Everything that the boards show and that the player can do.
std::string StateOf(App& app)
{
    Context& game = app.game;
    std::string state;
    const auto add = [&](const auto&... parts) { (state.append(fmt::format("{} ", parts)), ...); };
    for (const Outcome& side : {OutcomeOf<SelfSide>(game), OutcomeOf<OtherSide>(game)})
        add(side.shot.to_string(), side.sunk);
    if (const Entity holder = game.Holder<Turn>())
        add("turn", holder.Get<PlayerID>().value, holder.Get<Turn>().value, holder.Has<ShotOnItsWay>(),
            std::lround(holder.Get<TurnTimer>().value / HeadlessGame::frame));
    for (const Entity weapon : game.With<WeaponKey>())
        add("\n", weapon.Has<BotWeapon>(), weapon.Get<WeaponKey>().value, weapon.Get<WeaponCoolDown>().value,
            weapon.Has<DisableUntilNextRound>());
    for (const Entity tile : game.With<TileSelected, OtherPlayerTile>())
        add(tile.Get<TileId>().value);
    return state;
}

TEST(ReturnTest, ReturningRestoresSameState)
{
    // Interrupts the match at each moment from the first turn on, with normal and special shots of both sides.
    // Afterwards, nobody acts.
    for (const bool isBotMatch : {false, true})
        for (int moment = 0; moment < 90; ++moment) {
            SCOPED_TRACE(fmt::format("{} {}", isBotMatch, moment));
            std::string states[2];
            for (const bool leaves : {false, true}) {
                Interrupted match(moment % 5, moment % 2);
                match.leaves.usesWeapons = match.stays.usesWeapons = true;
                const auto play = [&](float seconds) {
                    isBotMatch ? match.BeAway(seconds) : void(match.Both([] { return false; }, seconds));
                };
                TestPlayer& player = isBotMatch ? match.stays : match.leaves;
                if (isBotMatch) {
                    player.Search();
                    match.Play(
                        {&player}, [&] { return player.app.game.Has<Turn>(); }, 30);
                    play(moment / 3.f);
                } else {
                    ASSERT_TRUE(match.Begin(moment / 3.f));
                }
                match.owner.pace = match.guest.pace = 1000;
                match.owner.usesWeapons = match.guest.usesWeapons = false;
                play(0.2f); // deliver pending messages
                StopTimer(player.app.game, TimerKeys::BotTurnPerAction);
                if (const Entity weapon = player.app.game.Holder<CurrentWeapon>())
                    SwitchWeapon(player.app, weapon.Get<WeaponKey>().value, false);
                if (leaves) {
                    player.app.lifeCycle.PauseAction();
                    player.app.lifeCycle.ResumeAction();
                }
                play(isBotMatch ? 0.08f : 0.2f);
                states[leaves] = StateOf(player.app);
            }
            EXPECT_EQ(states[0], states[1]);
        }
}

TEST(ReturnTest, MainMenuAsksAfterRestart)
{
    for (const bool returns : {true, false}) {
        SCOPED_TRACE(returns);
        Interrupted match(4, false);
        ASSERT_TRUE(match.Begin(10));
        TestPlayer restarted(match.rooms, 9);
        restarted.GoOnAfter(match.leaves);
        match.leaves.app.realtime.Disconnect(); // the device has killed the game

        const auto play = [&](float seconds) {
            match.Play(
                {&match.stays, &restarted}, [] { return false; }, seconds);
        };
        play(1);
        EXPECT_FALSE(IsAsked(restarted));
        restarted.app.navigator.Send("Loading", "Finished");
        play(1);
        EXPECT_TRUE(IsAsked(restarted));

        returns ? ReturnToMatch(restarted.app) : DeclineReturn(restarted.app);
        play(2);
        EXPECT_EQ(restarted.app.navigator.Current(), returns ? screens::GameBoard : screens::MainMenu);
        EXPECT_EQ(restarted.app.game.Has<SelfPlayer>(), returns);
        EXPECT_EQ(restarted.device.preferences.Get("CurrentRoom").has_value(), returns);
    }
}

TEST(ReturnTest, InterruptedBotMatchContinuesOrNeverBegan)
{
    for (const int frames : {0, 1, 2, 3, 60})
        for (const bool isKilled : {true, false}) {
            SCOPED_TRACE(fmt::format("{} frames after it was found {}", frames, isKilled));
            Simulation simulation;
            TestPlayer player(simulation.rooms), restarted(simulation.rooms, 9);
            ASSERT_TRUE((player.Search(),
                         player.RunUntil([&] { return player.app.matchFlow.stage == MatchFlow::Stage::InMatch; }, 20)));
            for (int frame = 0; frame < frames; ++frame)
                player.Frame();
            TestPlayer& returned = isKilled ? restarted : player;
            if (isKilled) {
                restarted.GoOnAfter(player);
                restarted.app.navigator.Send("Loading", "Finished");
                restarted.RunUntil([] { return false; }, 1);
                if (IsAsked(restarted))
                    ReturnToMatch(restarted.app);
            } else {
                player.app.lifeCycle.PauseAction();
                player.app.lifeCycle.ResumeAction();
            }
            const bool goesOn = returned.RunUntil([&] { return returned.app.game.Has<Turn>(); }, 7);
            EXPECT_TRUE(goesOn || (frames < 3 && returned.app.navigator.Current() == screens::MainMenu));
            EXPECT_EQ(returned.app.save.GetString("PlayerStreak"), "0");
        }
}

TEST(ReturnTest, BotMatchIsStoredOnDevice)
{
    Simulation simulation;
    TestPlayer player(simulation.rooms);
    Context& game = player.app.game;
    player.Search();
    ASSERT_TRUE(simulation.Play(
        {&player}, [&] { return game.Has<Turn>(); }, 20));
    const auto opponent = [&] {
        const Entity profile = game.Find<PlayerPropertyOwner>(data::PlayerPropertyOwner::NonSelf);
        return profile.Get<PlayerPropertySpot>().value.username;
    };
    const std::string name = opponent();
    player.app.lifeCycle.PauseAction();
    player.app.lifeCycle.ResumeAction();
    ASSERT_TRUE(simulation.Play(
        {&player}, [&] { return player.app.matchFlow.stage == MatchFlow::Stage::InMatch; }, 5));
    EXPECT_EQ(opponent(), name);
    EXPECT_TRUE(game.Has<Turn>());
}

} // namespace
