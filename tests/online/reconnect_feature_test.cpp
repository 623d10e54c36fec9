#include "app/components.h"
#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "board/components.h"
#include "economy/save_store.h"
#include "match/commands.h"
#include "match/components.h"
#include "match/rules.h"
#include "online/commands.h"
#include "online/components.h"
#include "online/realtime/client.h"
#include "play/agreement.h"
#include "play/captain.h"
#include "progression/components.h"
#include "weapons/components.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace {

/// Two players in a match, one of whom has to leave it for a while.
struct Interrupted : Port {
    Interrupted(std::uint32_t seed, bool ownerLeaves)
        : owner(rooms, seed),
          guest(rooms, seed + 1000),
          leaves(ownerLeaves ? owner : guest),
          stays(ownerLeaves ? guest : owner)
    {
    }

    bool Begin(float seconds)
    {
        owner.Search();
        Play(
            {&owner}, [&] { return owner.app.realtime.IsInRoom(); }, 1);
        guest.Search();
        const bool begun = Both([&] { return owner.app.game.Has<Turn>() && guest.app.game.Has<Turn>(); }, 20);
        Both([] { return false; }, seconds);
        return begun;
    }

    /// The other plays on alone.
    void BeAway(float seconds)
    {
        Play(
            {&stays}, [] { return false; }, seconds);
        leaves.device.clock.now = stays.device.clock.now;
    }

    bool Both(const std::function<bool()>& done, float limit) { return Play({&owner, &guest}, done, limit); }

    bool End()
    {
        const auto isDecided = [](Captain& player) {
            return player.app.game.Has<Winner>() || player.app.game.Has<Loser>();
        };
        return Both([&] { return isDecided(owner) && isDecided(guest); }, 1200);
    }

    void ExpectAgreement() { ::ExpectAgreement(owner.app.game, guest.app.game); }

    Captain owner, guest;
    Captain &leaves, &stays;
};

TEST(ReconnectFeatureTest, AMatchGoesOnAfterAnInterruption)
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
        match.BeAway(isAwayFor); // and silent: the rooms cut a silent device off
        if (isPause)
            match.leaves.app.lifeCycle.ResumeAction();
        ASSERT_TRUE(match.End());
        match.ExpectAgreement();
    }
}

TEST(ReconnectFeatureTest, BothMayLeave)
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

TEST(ReconnectFeatureTest, WhoReturnsToADesertedMatchWinsIt)
{
    Interrupted match(4, true);
    ASSERT_TRUE(match.Begin(10));
    match.leaves.app.lifeCycle.PauseAction();
    match.BeAway(50);
    match.stays.app.lifeCycle.PauseAction();
    match.Play(
        {}, [] { return false; }, 20); // the other's seat has run out
    match.stays.app.lifeCycle.ResumeAction();
    match.BeAway(5);
    EXPECT_EQ(match.stays.app.navigator.Current(), screens::GameBoard);
    EXPECT_FALSE(match.stays.app.game.Has<Winner>());
    match.BeAway(60);
    EXPECT_TRUE(match.stays.app.game.Has<Winner>());
}

TEST(ReconnectFeatureTest, WhoStaysAwayHasLost)
{
    Interrupted match(4, true);
    ASSERT_TRUE(match.Begin(10));
    match.leaves.app.save.SetString("PlayerStreak", "5");
    match.leaves.app.lifeCycle.PauseAction();
    match.BeAway(62);
    EXPECT_TRUE(match.stays.app.game.Has<Winner>());
    match.leaves.app.lifeCycle.ResumeAction();
    match.Both([] { return false; }, 1);
    EXPECT_EQ(match.leaves.app.navigator.Current(), screens::MainMenu);
    EXPECT_EQ(match.leaves.app.save.GetString("PlayerStreak"), "-1");
    EXPECT_FALSE(match.leaves.app.game.Has<ShowReconnectPopUp>());
}

TEST(ReconnectFeatureTest, WhatHappenedMeanwhileCounts)
{
    for (const bool wasWon : {true, false}) {
        SCOPED_TRACE(wasWon);
        Interrupted match(4, true);
        ASSERT_TRUE(match.Begin(10));
        App& app = match.leaves.app;
        app.save.SetString("PlayerStreak", "5");
        app.lifeCycle.PauseAction();
        match.BeAway(5);
        Context& stays = match.stays.app.game;
        if (wasWon)
            QuitMatch(match.stays.app);
        else
            ProposeDeserter(stays, stays.Holder<OtherPlayer>());
        match.BeAway(1);
        EXPECT_EQ(stays.Has<Loser>(), wasWon);

        bool isRewarded = false;
        const Subscription rewards = app.core.OnAdded<GetWinnerMapRewards>([&] { isRewarded = true; });
        const Subscription none = app.core.OnAdded<GetLoserMapRewards>([&] { isRewarded = true; });
        app.lifeCycle.ResumeAction();
        match.Both([] { return false; }, 3);
        EXPECT_EQ(app.navigator.Current(), wasWon ? screens::Victory : screens::MainMenu);
        EXPECT_EQ(app.save.GetString("PlayerStreak"), wasWon ? "6" : "-1");
        EXPECT_EQ(isRewarded, wasWon);
        EXPECT_FALSE(match.leaves.device.preferences.Get("CurrentRoom"));
    }
}

TEST(ReconnectFeatureTest, AShotThatFallsDuringTheReturnIsNotLost)
{
    for (const float leavesAfter : {0, 10})
        for (const bool isTurnAwaited : {false, true})
            for (int frames = 0; frames < 12; ++frames) {
                SCOPED_TRACE(fmt::format("{} s, {} frames, {}", leavesAfter, frames, isTurnAwaited));
                Interrupted match(3, false);
                match.owner.pace = match.guest.pace = leavesAfter > 0 ? 0.5f : 1000;
                ASSERT_TRUE(match.Begin(leavesAfter));
                Context &here = match.leaves.app.game, &there = match.stays.app.game;
                match.owner.pace = match.guest.pace = 1000;
                match.leaves.app.lifeCycle.PauseAction();
                match.BeAway(1);
                match.leaves.app.lifeCycle.ResumeAction();
                const auto passFrames = [&](int count) { match.Both([&] { return count-- == 0; }, 10); };
                passFrames(frames);
                if (isTurnAwaited && here.Has<ReconnectRequirements>()) {
                    here.Holder<ReconnectRequirements>().Edit<ReconnectRequirements>().value.push_back("13");
                    passFrames(3); // the boards stand again
                }

                int tile = 0;
                while (GetTile<OtherPlayerTile>(there, tile).Has<Destroyed>())
                    ++tile;
                const int sender = there.Holder<SelfPlayer>().Get<PlayerID>().value;
                there.Create().Add<FiredTiles>(
                    FiredTilesData{.receiverId = OpponentOf(sender), .senderId = sender, .tilesId = {tile}});
                passFrames(20);
                there.Create().Set<ChangeTurn>();
                passFrames(20);
                EXPECT_FALSE(IsRestoring(here));
                EXPECT_TRUE(GetTile<SelfPlayerTile>(here, tile).Has<Destroyed>());
            }
}

/// The weapons' own turns left until they are loaded.
std::map<std::string, int> CoolDowns(Captain& captain)
{
    std::map<std::string, int> turns;
    for (const Entity weapon : captain.app.game.With<WeaponKey, WeaponCoolDown, Without<BotWeapon>>())
        turns[weapon.Get<WeaponKey>().value] = weapon.Get<WeaponCoolDown>().value;
    return turns;
}

TEST(ReconnectFeatureTest, AfterARestartTheMatchStandsAsItWas)
{
    for (std::uint32_t seed = 0; seed < 10; ++seed) {
        SCOPED_TRACE(seed);
        Interrupted match(seed, seed % 2);
        match.leaves.isArmed = true;
        ASSERT_TRUE(match.Begin(6 + seed));
        const std::map<std::string, int> coolDowns = CoolDowns(match.leaves);
        Captain restarted(match.rooms, seed + 500);
        restarted.device.preferences = match.leaves.device.preferences;
        restarted.device.clock.now = match.leaves.device.clock.now;
        match.leaves.app.realtime.Disconnect(); // the device has ended the game without a word

        match.stays.pace = 1000;
        const auto play = [&](const std::function<bool()>& done) {
            return match.Play({&match.stays, &restarted}, done, 5);
        };
        restarted.app.navigator.Send("Loading", "Finished");
        play([&] { return restarted.app.game.Has<ShowReconnectPopUp>(); });
        ReturnToMatch(restarted.app);
        restarted.pace = 1000;
        Context &here = restarted.app.game, &there = match.stays.app.game;
        ASSERT_TRUE(play([&] { return here.Has<ReconnectSucceeded>(); }));
        EXPECT_EQ(OutcomeOf<SelfSide>(here), OutcomeOf<OtherSide>(there));
        EXPECT_EQ(OutcomeOf<OtherSide>(here), OutcomeOf<SelfSide>(there));
        EXPECT_TRUE(OutcomeOf<SelfSide>(here).shot.any() && OutcomeOf<OtherSide>(here).shot.any());
        EXPECT_EQ(CoolDowns(restarted), coolDowns);
        EXPECT_EQ(here.Holder<Turn>().Get<PlayerID>().value, there.Holder<Turn>().Get<PlayerID>().value);
        EXPECT_EQ(here.Get<Turn>().value, there.Get<Turn>().value);
        EXPECT_NEAR(here.Get<TurnTimer>().value, there.Get<TurnTimer>().value, 0.1);
    }
}

TEST(ReconnectFeatureTest, AfterARestartTheMainMenuAsks)
{
    for (const bool returns : {true, false}) {
        SCOPED_TRACE(returns);
        Interrupted match(4, false);
        ASSERT_TRUE(match.Begin(10));
        Captain restarted(match.rooms, 9);
        restarted.device.preferences = match.leaves.device.preferences;
        match.leaves.app.realtime.Disconnect(); // the device has ended the game without a word

        const auto play = [&](float seconds) {
            match.Play(
                {&match.stays, &restarted}, [] { return false; }, seconds);
        };
        play(1);
        EXPECT_FALSE(restarted.app.game.Has<ShowReconnectPopUp>());
        restarted.app.navigator.Send("Loading", "Finished");
        play(1);
        EXPECT_TRUE(restarted.app.game.Has<ShowReconnectPopUp>());

        returns ? ReturnToMatch(restarted.app) : GiveReturnUp(restarted.app);
        play(2);
        EXPECT_EQ(restarted.app.navigator.Current(), returns ? screens::GameBoard : screens::MainMenu);
        EXPECT_EQ(restarted.app.game.Has<SelfPlayer>(), returns);
        EXPECT_EQ(restarted.device.preferences.Get("CurrentRoom").has_value(), returns);
    }
}

TEST(ReconnectFeatureTest, AMatchAgainstTheBotIsKeptOnTheDevice)
{
    Port port;
    Captain captain(port.rooms);
    Context& game = captain.app.game;
    captain.Search();
    ASSERT_TRUE(port.Play(
        {&captain}, [&] { return game.Has<Turn>(); }, 20));
    const auto opponent = [&] {
        const Entity profile = game.Find<PlayerPropertyOwner>(data::PlayerPropertyOwner::NonSelf);
        return profile.Get<PlayerPropertySpot>().value.username;
    };
    const std::string name = opponent();
    const ShipData fleet = game.Holder<SelfPlayer>().Get<PlayerShipDataFromPhoton>().value;
    captain.app.lifeCycle.PauseAction();
    captain.app.lifeCycle.ResumeAction();
    ASSERT_TRUE(port.Play(
        {&captain}, [&] { return !game.With<ReconnectSucceeded>().empty(); }, 5));
    EXPECT_EQ(opponent(), name);
    EXPECT_EQ(game.Holder<SelfPlayer>().Get<PlayerShipDataFromPhoton>().value, fleet);
    EXPECT_TRUE(game.Has<Turn>());
}

} // namespace
