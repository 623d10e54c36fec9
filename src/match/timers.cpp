#include "match/timers.h"

#include "app/components.h"
#include "ecs/context.h"

#include <algorithm>
#include <string>

void StartTimer(Context& game, std::string_view key, float seconds)
{
    StopTimer(game, key);
    const Entity timer = game.Create();
    timer.Add<TimerKey>(std::string(key));
    timer.Add<Timer>(seconds);
}

void StopTimer(Context& game, std::string_view key)
{
    if (const Entity timer = game.Find<TimerKey>(std::string(key)))
        timer.Destroy();
}

bool TakeTimer(Context& game, const Entities& timers, std::string_view key)
{
    const Entity timer = game.Find<TimerKey>(std::string(key));
    if (std::ranges::find(timers, timer) == timers.end())
        return false;
    timer.Destroy();
    return true;
}
