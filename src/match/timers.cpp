#include "match/timers.h"

#include "app/components.h"
#include "ecs/context.h"

#include <string>

void StartTimer(Context& game, std::string_view key, float seconds)
{
    StopTimer(game, key);
    const Entity timer = game.Create();
    timer.Add<TimerKey>(std::string(key));
    timer.Add<Timer>(seconds);
    timer.Set<Descending>();
}

void StopTimer(Context& game, std::string_view key)
{
    if (const Entity timer = game.Find<TimerKey>(std::string(key)))
        timer.Destroy();
}

bool IsTimer(Entity entity, std::string_view key) { return entity.Has<TimerKey>() && entity.Get<TimerKey>().value == key; }
