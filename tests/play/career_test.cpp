#include "board/components.h"
#include "match/components.h"
#include "play/captain.h"
#include "player/components.h"

#include <gtest/gtest.h>

namespace {

/// The matches won of the first hundred against the computer.
int WinsOfACareer(Captain& captain, Port& port)
{
    Context& game = captain.app.game;
    int wins = 0;
    for (int match = 0; match < 100; ++match) {
        captain.Search();
        captain.app.core.Replace<PlayerPlayedMatchCounter>(match);
        captain.app.core.Replace<PlayerWinCounter>(wins);
        EXPECT_TRUE(port.Play(
            {&captain}, [&] { return game.Has<Winner>() || game.Has<Loser>(); }, 1500));
        wins += game.Holder<Winner>().Has<SelfPlayer>();
        port.Play(
            {&captain}, [] { return false; }, 6);
    }
    return wins;
}

TEST(CareerTest, EverybodyComesToWinSixMatchesOfTen)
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
        Port port;
        Captain captain(port.rooms);
        captain.forgets = player.forgets;
        captain.isArmed = player.isArmed;
        EXPECT_NEAR(WinsOfACareer(captain, port), 60, 7) << player.name;
    }
}

} // namespace
