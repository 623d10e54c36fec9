#include "board/set_up_board.h"
#include "platform/random.h"

#include <benchmark/benchmark.h>

namespace {

void RandomFleetDealt(benchmark::State& state)
{
    Random random(1);
    for (auto _ : state)
        benchmark::DoNotOptimize(RandomFleet(random));
}
BENCHMARK(RandomFleetDealt);

void StepOfADrag(benchmark::State& state)
{
    Random random(1);
    SetUpBoard board(RandomFleet(random));
    float x = 0;
    for (auto _ : state) {
        board.Carry(1, {x = x > 100 ? -100 : x + 1, 0});
        benchmark::DoNotOptimize(board.BerthOf(1));
    }
}
BENCHMARK(StepOfADrag);

} // namespace
