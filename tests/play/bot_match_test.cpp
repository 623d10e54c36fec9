#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "app/save_store.h"
#include "board/lookup.h"
#include "bot/components.h"
#include "match/components.h"
#include "online/commands.h"
#include "online/realtime/client.h"
#include "play/test_player.h"

#include <gmock/gmock.h>

#include <set>

namespace {

/// A player without human opponents.
struct BotMatch : Simulation {
    explicit BotMatch(std::uint32_t seed) : player(rooms, seed) {}

    bool Begin()
    {
        player.Search();
        return Play(
            {&player}, [&] { return game.Has<Turn>(); }, 20);
    }

    bool End()
    {
        return Play(
            {&player}, [&] { return game.Has<Winner>() || game.Has<Loser>(); }, 1200);
    }

    TestPlayer player;
    Context& game = player.app.game;
};

TEST(BotMatchTest, EveryMatchEnds)
{
    for (std::uint32_t seed = 0; seed < 200; ++seed) {
        SCOPED_TRACE(seed);
        BotMatch match(seed);
        match.player.usesWeapons = seed % 2;
        ASSERT_TRUE(match.Begin());
        ASSERT_TRUE(match.End());
        EXPECT_NE(match.game.Has<Winner>(), match.game.Has<Loser>());
    }
}

TEST(BotMatchTest, ConsecutiveMatchesFollowSameRules)
{
    BotMatch match(1);
    std::vector<std::pair<int, int>> steps; // pairs of player and shots left
    const Subscription turns = match.game.OnAdded<Turn>(
        [&](Entity player, const Turn& turn) { steps.emplace_back(player.Get<PlayerID>().value, turn.value); });
    for (int round = 0; round < 3; ++round) {
        SCOPED_TRACE(round);
        steps.clear();
        ASSERT_TRUE(match.Begin());
        ASSERT_TRUE(match.End());
        ASSERT_GT(steps.size(), 12u);
        for (std::size_t i = 1; i < steps.size(); ++i) {
            const auto [player, actions] = steps[i - 1];
            EXPECT_EQ(steps[i], actions > 1 ? std::pair(player, actions - 1) : std::pair(OpponentOf(player), 3));
        }
        // The properties that are needed to resume a match, and the result.
        for (const char* key : {"0", "1", "2", "3", "5", "6", "7", "8", "9", "10", "11", "13", "14", "15", "16"})
            EXPECT_TRUE(match.player.app.realtime.CurrentRoom()->properties.Find(key)) << key;
        match.Play(
            {&match.player}, [] { return false; }, 3); // until the result is shown
    }
}

TEST(BotMatchTest, ClockChangesDoNotAffectTurns)
{
    BotMatch match(1);
    ASSERT_TRUE(match.Begin());
    const auto isMine = [&] { return match.game.Holder<Turn>().Has<SelfPlayer>(); };
    const auto isTheirs = [&] { return !isMine(); };
    for (const int jump : {35, -365 * 24 * 3600}) {
        ASSERT_TRUE(match.player.RunUntil(isTheirs, 31));
        ASSERT_TRUE(match.player.RunUntil(isMine, 31));
        match.player.device.clock.now += std::chrono::seconds(jump);
        EXPECT_FALSE(match.player.RunUntil(isTheirs, 29)) << jump;
        EXPECT_TRUE(match.player.RunUntil(isTheirs, 2)) << jump;
    }
    ASSERT_TRUE(match.player.RunUntil(isMine, 31));
    match.player.device.clock.now -= std::chrono::hours(1);
    match.player.Frame(2); // long enough to look at the device's clock
    EXPECT_TRUE(match.player.RunUntil(isTheirs, 31));
}

TEST(BotMatchTest, PauseCountsAsPartOfTurn)
{
    BotMatch match(1);
    ASSERT_TRUE(match.Begin());
    const auto isTheirs = [&] { return match.game.Holder<Bot>().Has<Turn>(); };
    ASSERT_TRUE(match.player.RunUntil(isTheirs, 31));
    ASSERT_TRUE(match.player.RunUntil([&] { return !isTheirs(); }, 31));
    match.player.app.lifeCycle.PauseAction();
    match.player.device.clock.now += std::chrono::seconds(20);
    match.player.app.lifeCycle.ResumeAction();
    EXPECT_FALSE(match.player.RunUntil(isTheirs, 9));
    EXPECT_TRUE(match.player.RunUntil(isTheirs, 2));
}

TEST(BotMatchTest, TurnsEndOnTimeAfterClockChangeBetweenRuns)
{
    BotMatch match(1);
    ASSERT_TRUE(match.Begin());
    TestPlayer restarted(match.rooms, 9);
    restarted.GoOnAfter(match.player);
    restarted.device.clock.now -= std::chrono::days(365);
    std::set<int> players; // players who have had a turn
    const Subscription turns = restarted.app.game.OnAdded<Turn>(
        [&](Entity player, const Turn&) { players.insert(player.Get<PlayerID>().value); });
    restarted.app.navigator.Send("Loading", "Finished");
    restarted.RunUntil([] { return false; }, 1);
    ReturnToMatch(restarted.app);
    EXPECT_TRUE(restarted.RunUntil([&] { return players.size() == 2; }, 40)) << "turns end without input";
}

TEST(BotMatchTest, BotHitsChosenTiles)
{
    int shots = 0, specialShots = 0;
    for (std::uint32_t seed = 0; seed < 10; ++seed) {
        BotMatch match(seed);
        // A high streak: the bot rarely lets the player win, and uses all its weapons.
        match.player.app.save.SetString("PlayerStreak", "9");
        const Subscription fired = match.game.OnAdded<FiredTiles>([&](Entity, const FiredTiles& shot) {
            const Entity bot = match.game.Holder<Bot>();
            if (shot.value.senderId != bot.Get<PlayerID>().value)
                return;
            EXPECT_THAT(shot.value.tilesId,
                        testing::UnorderedElementsAreArray(bot.Get<ChosenEvaluation>().value.position));
            ++shots;
            specialShots += shot.value.tilesId.size() > 1;
        });
        ASSERT_TRUE(match.Begin());
        ASSERT_TRUE(match.End());
    }
    EXPECT_GT(shots, 100);
    EXPECT_GT(specialShots, 10);
}

TEST(BotMatchTest, InterruptedMatchContinues)
{
    for (std::uint32_t seed = 0; seed < 20; ++seed) {
        SCOPED_TRACE(seed);
        BotMatch match(seed);
        ASSERT_TRUE(match.Begin());
        match.Play(
            {&match.player}, [] { return false; }, 3 * seed);
        match.player.app.lifeCycle.PauseAction();
        match.player.device.clock.now += std::chrono::seconds(seed);
        match.player.app.lifeCycle.ResumeAction();
        ASSERT_TRUE(match.End());
    }
}

} // namespace
