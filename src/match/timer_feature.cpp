#include "app/app.h"
#include "app/components.h"
#include "match/features.h"

namespace {

void DeltaTime_System(App& app, const Entities&) { app.game.Replace<DeltaTime>(app.frameTime); }

void DecreaseTimers_DeltaTime_System(App& app, const Entities&)
{
    const float passed = app.game.Get<DeltaTime>().value;
    for (const Entity timer : app.game.With<Timer, Descending>())
        timer.Replace<Timer>(timer.Get<Timer>().value - passed);
}

void TimeoutTimers_Timer_System(App&, const Entities& timers)
{
    for (const Entity timer : timers)
        if (timer.Get<Timer>().value <= 0)
            timer.Set<TimeOut>();
}

void DecreaseTurnTimer_DeltaTime_System(App& app, const Entities&)
{
    if (const Entity player = app.game.Holder<TurnTimer>())
        player.Replace<TurnTimer>(player.Get<TurnTimer>().value - app.game.Get<DeltaTime>().value);
}

void TimeOutTurnTimer_TurnTimer_System(App&, const Entities& players)
{
    for (const Entity player : players)
        if (player.Get<TurnTimer>().value <= 0)
            player.Set<TimeOut>();
}

} // namespace

Feature TimerFeature(App& app)
{
    return Feature(app)
        .EveryFrame<DeltaTime_System>()
        .On<DecreaseTimers_DeltaTime_System>(app.game.Added<DeltaTime>())
        .On<TimeoutTimers_Timer_System>(app.game.Added<Timer>().With<Descending>())
        .On<DecreaseTurnTimer_DeltaTime_System>(app.game.Added<DeltaTime>())
        .On<TimeOutTurnTimer_TurnTimer_System>(app.game.Added<TurnTimer>());
}
