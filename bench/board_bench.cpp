#include "board/board_game.h"
#include "board/set_up_ship.h"

#include <benchmark/benchmark.h>

namespace {

void RandomFleetDealt(benchmark::State& state)
{
    Random random(1);
    for (auto _ : state)
        benchmark::DoNotOptimize(RandomFleet(random));
}
BENCHMARK(RandomFleetDealt);

/// The set-up board with its whole fleet on it.
struct SetUpBoard : BoardGame {
    SetUpBoard()
    {
        input.InstantiateBoardSetUp();
        input.RandomButton();
        Frame(2);
    }
};

void DropChecked(benchmark::State& state)
{
    SetUpBoard board;
    const Entity ship = board.Ship(4);
    for (auto _ : state)
        benchmark::DoNotOptimize(CanShipSitHere(board.app.game, ship));
}
BENCHMARK(DropChecked);

/// The ship moves, its tiles are found and all others lose their hatching; 17 ships' tiles are marked.
void FrameOfADrag(benchmark::State& state)
{
    SetUpBoard board;
    board.input.BeginDrag(1);
    float x = 0;
    for (auto _ : state) {
        board.input.DragTo(1, {x = x > 100 ? -100 : x + 1, 0});
        board.Frame();
    }
}
BENCHMARK(FrameOfADrag);

void FrameOfADrop(benchmark::State& state)
{
    SetUpBoard board;
    for (auto _ : state) {
        board.Drag(1, {0, 0});
        board.input.EndDrag(1);
        board.Frame();
    }
}
BENCHMARK(FrameOfADrop);

} // namespace
