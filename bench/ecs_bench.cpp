#include "ecs/feature.h"

#include <benchmark/benchmark.h>
#include <utility>

namespace {

template <int number>
struct Part {
    int value;
};
struct Lit {};
struct Odd {};

template <int... numbers>
void Fill(Entity entity, std::integer_sequence<int, numbers...>)
{
    (entity.Add<Part<numbers>>(numbers), ...);
}

void EntityWithTenComponents(benchmark::State& state)
{
    Context context("Bench");
    for (auto _ : state) {
        const Entity entity = context.Create();
        Fill(entity, std::make_integer_sequence<int, 10>());
        entity.Destroy();
    }
}
BENCHMARK(EntityWithTenComponents);

void FlagSetAndCleared(benchmark::State& state)
{
    Context context("Bench");
    const Entity entity = context.Create();
    for (auto _ : state) {
        entity.Set<Lit>();
        entity.Clear<Lit>();
    }
}
BENCHMARK(FlagSetAndCleared);

void FlagTestedAndComponentRead(benchmark::State& state)
{
    Context context("Bench");
    const Entity entity = context.Create();
    entity.Set<Lit>();
    entity.Add<Part<0>>(7);
    for (auto _ : state)
        if (entity.Has<Lit>())
            benchmark::DoNotOptimize(entity.Get<Part<0>>().value);
}
BENCHMARK(FlagTestedAndComponentRead);

void HundredOfTwoHundredWalked(benchmark::State& state)
{
    Context context("Bench");
    for (int i = 0; i < 200; ++i) {
        const Entity entity = context.Create();
        entity.Add<Part<0>>(i);
        entity.Set<Odd>(i % 2);
    }
    for (auto _ : state) {
        int sum = 0;
        for (const Entity entity : context.With<Part<0>, Odd>())
            sum += entity.Get<Part<0>>().value;
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(HundredOfTwoHundredWalked);

void Idle(App&, const Entities&) {}

/// A frame with 600 systems in which nothing has changed.
void IdleFrame(benchmark::State& state)
{
    Context context("Bench");
    App& nothingShared = reinterpret_cast<App&>(context);
    Feature feature(nothingShared);
    for (int i = 0; i < 600; ++i)
        std::move(feature).On<Idle>(context.Added<Lit>());
    for (auto _ : state) {
        feature.Run();
        context.NotifyListeners();
        context.EndFrame();
    }
}
BENCHMARK(IdleFrame);

} // namespace
