#include "match/components.h"
#include "play/test_player.h"

#include <benchmark/benchmark.h>
#include <spdlog/spdlog.h>

namespace {

/// Whole matches between the bot and a new player who fires next to previous hits. The counter `won` is the share that
/// the player wins: about 70%, with and without special weapons.
void MatchAgainstTheBot(benchmark::State& state, bool usesWeapons)
{
    spdlog::set_level(spdlog::level::warn);
    std::uint32_t seed = 0;
    double won = 0, seconds = 0;
    for (auto _ : state) {
        Simulation simulation;
        TestPlayer player(simulation.rooms, ++seed);
        player.usesWeapons = usesWeapons;
        player.Search();
        const Context& game = player.app.game;
        if (!simulation.Play(
                {&player}, [&] { return game.Has<Winner>() || game.Has<Loser>(); }, 1800))
            return state.SkipWithError("a match did not finish");
        won += game.Has<Winner>();
        seconds += simulation.seconds;
    }
    using benchmark::Counter;
    state.counters["won"] = Counter(won, Counter::kAvgIterations);
    state.counters["seconds"] = Counter(seconds, Counter::kAvgIterations);
    state.counters["matches"] = Counter(1, Counter::kIsIterationInvariantRate);
    state.counters["frame"] = Counter(seconds / HeadlessGame::frame, Counter::kIsRate | Counter::kInvert);
}
BENCHMARK_CAPTURE(MatchAgainstTheBot, unarmed, false)->Iterations(500)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(MatchAgainstTheBot, armed, true)->Iterations(500)->Unit(benchmark::kMillisecond);

} // namespace
