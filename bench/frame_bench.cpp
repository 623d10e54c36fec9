#include "app/navigator.h"
#include "headless_game.h"

#include <benchmark/benchmark.h>
#include <cstdlib>
#include <new>

namespace {

std::size_t allocations = 0;

} // namespace

[[gnu::noinline]] void* operator new(std::size_t size)
{
    ++allocations;
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

/// A frame of the whole game with the menu open, in which nothing happens.
void IdleGameFrame(benchmark::State& state)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame game(rooms);
    game.app.navigator.Send("Loading", "Finished");
    for (int i = 0; i < 100; ++i)
        game.Frame();
    const std::size_t before = allocations;
    for (auto _ : state)
        game.controller.Frame(HeadlessGame::frame);
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(IdleGameFrame);

/// Everything before the first frame, except for the window.
void StartAGame(benchmark::State& state)
{
    realtime::Rooms rooms([] { return 0.; });
    for (auto _ : state)
        HeadlessGame game(rooms);
}
BENCHMARK(StartAGame)->Unit(benchmark::kMillisecond);

} // namespace
