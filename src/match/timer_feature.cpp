#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "board/game_config.h"
#include "board/wire.h"
#include "match/components.h"
#include "match/features.h"
#include "match/match_facts.h"
#include "match/result.h"
#include "online/realtime/client.h"

#include <algorithm>

namespace {

void SetDeltaTime_System(App& app, const Entities&) { app.game.Replace<DeltaTime>(app.frameTime); }

void DecreaseTimers_DeltaTime_System(App& app, const Entities&)
{
    const float passed = app.game.Get<DeltaTime>().value;
    for (const Entity timer : app.game.With<Timer>())
        timer.Replace<Timer>(timer.Get<Timer>().value - passed);
}

void TimeoutTimers_Timer_System(App&, const Entities& timers)
{
    for (const Entity timer : timers)
        if (timer.Get<Timer>().value <= 0)
            timer.Set<TimeOut>();
}

/// Uses the room's clock, which is the same for all players.
void ShowTurnTimer_System(App& app, const Entities&)
{
    const Entity player = app.game.Holder<Turn>(), match = app.game.Holder<RoomMatch>();
    if (player && match)
        player.Replace<TurnTimer>(SecondsLeft(match.Get<RoomMatch>().value->turn, app.realtime.ServerTime()));
}

const realtime::Player* AbsentPlayer(App& app)
{
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (!room || !IsRunning(app.game))
        return nullptr;
    const auto away = std::ranges::find(room->players, true, &realtime::Player::isInactive);
    return away == room->players.end() ? nullptr : &*away;
}

/// Shows the time left for an absent player to return, counted from the moment they left.
void ShowAbsence_System(App& app, const Entities&)
{
    const Entity opponent = app.game.Holder<OtherPlayer>();
    if (const realtime::Player* away = AbsentPlayer(app))
        opponent.Replace<OpponentAway>(
            std::max(0.f, float(away->awaySince + GameConfig::LongestAbsence - app.realtime.ServerTime())));
    else if (opponent.Has<OpponentAway>())
        opponent.Remove<OpponentAway>();
}

} // namespace

Feature TimerFeature(App& app)
{
    return Feature(app)
        .EveryFrame<SetDeltaTime_System>()
        .On<DecreaseTimers_DeltaTime_System>(app.game.Added<DeltaTime>())
        .On<TimeoutTimers_Timer_System>(app.game.Added<Timer>())
        .EveryFrame<ShowTurnTimer_System>()
        .EveryFrame<ShowAbsence_System>();
}
