#include "board/components.h"
#include "match/components.h"
#include "play/test_player.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

struct Record {
    int wins = 0;
    int defeatsInARow = 0; ///< longest losing streak
};

/// Plays the first hundred matches against the bot.
Record Play(TestPlayer& player, Simulation& simulation)
{
    Context& game = player.app.game;
    Record record;
    for (int match = 0, defeats = 0; match < 100; ++match) {
        player.Search();
        EXPECT_TRUE(simulation.Play(
            {&player}, [&] { return game.Has<Winner>() || game.Has<Loser>(); }, 1500));
        const bool isWon = game.Holder<Winner>().Has<SelfPlayer>();
        record.wins += isWon;
        defeats = isWon ? 0 : defeats + 1;
        record.defeatsInARow = std::max(record.defeatsInARow, defeats);
        simulation.Play(
            {&player}, [] { return false; }, 6);
    }
    return record;
}

TEST(WinRate, IsAboutSixtyPercent)
{
    const struct {
        const char* name;
        bool ignoresHits, usesWeapons;
    } skills[] = {
        {"shoots anywhere", true, false},
        {"shoots beside his hits", false, false},
        {"uses his weapons well, too", false, true},
    };
    for (const auto& skill : skills) {
        SCOPED_TRACE(skill.name);
        Simulation simulation;
        TestPlayer player(simulation.rooms);
        player.ignoresHits = skill.ignoresHits;
        player.usesWeapons = skill.usesWeapons;
        const Record record = Play(player, simulation);
        EXPECT_NEAR(record.wins, 62, 14); // by chance, 3 of 1000 records are outside this range
        EXPECT_LE(record.defeatsInARow, 5);
    }
}

} // namespace
