#include "board/components.h"
#include "match/components.h"
#include "play/captain.h"

#include <algorithm>
#include <gtest/gtest.h>

namespace {

struct Career {
    int wins = 0;
    int defeatsInARow = 0; ///< longest losing streak
};

/// Plays the first hundred matches against the bot.
Career Play(Captain& captain, Port& port)
{
    Context& game = captain.app.game;
    Career career;
    for (int match = 0, defeats = 0; match < 100; ++match) {
        captain.Search();
        EXPECT_TRUE(port.Play(
            {&captain}, [&] { return game.Has<Winner>() || game.Has<Loser>(); }, 1500));
        const bool isWon = game.Holder<Winner>().Has<SelfPlayer>();
        career.wins += isWon;
        defeats = isWon ? 0 : defeats + 1;
        career.defeatsInARow = std::max(career.defeatsInARow, defeats);
        port.Play(
            {&captain}, [] { return false; }, 6);
    }
    return career;
}

TEST(CareerTest, PlayersWinAboutSixtyPercent)
{
    const struct {
        const char* name;
        bool forgets, isArmed;
    } players[] = {
        {"shoots anywhere", true, false},
        {"shoots beside his hits", false, false},
        {"uses his weapons well, too", false, true},
    };
    for (const auto& player : players) {
        SCOPED_TRACE(player.name);
        Port port;
        Captain captain(port.rooms);
        captain.forgets = player.forgets;
        captain.isArmed = player.isArmed;
        const Career career = Play(captain, port);
        EXPECT_NEAR(career.wins, 62, 14); // by chance, 3 of 1000 careers are outside this range
        EXPECT_LE(career.defeatsInARow, 5);
    }
}

} // namespace
