#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/room_properties.h"
#include "match/rules.h"
#include "match/timers.h"
#include "online/components.h"
#include "online/features.h"
#include "online/matchmaking.h"

#include <algorithm>

namespace {

// The countdowns from a found match to its board, with the seconds that each screen has for its animation.
constexpr std::string_view Finding = "FindingMatch", Found = "MatchFound";
constexpr float FindingSeconds = 0.6f, FoundSeconds = 3.5f, SecondsToNextLook = 0.2f;

void LeaveSearch_MatchFound_System(App& app, const Entities&)
{
    if (!IsRestoring(app.game))
        StartTimer(app.game, Finding, FindingSeconds);
}

void ShowNextScreen_TimeOut_System(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, Finding)) {
        app.navigator.Send("FindingMatch", "MatchFound");
        StartTimer(app.game, Found, FoundSeconds);
    } else if (TakeTimer(app.game, timers, Found)) {
        if (!IsRunning(app.game) && !IsDecided(app.game))
            return StartTimer(app.game, Found, SecondsToNextLook);
        app.navigator.Send("MatchFound", "GoToGameBoard");
    }
}

void ReturnToBoardSetUp_GameContextResetFinished_System(App& app, const Entities&)
{
    if (!app.core.Has<PauseInMatchMaking>())
        return;
    app.core.DestroyHolder<PauseInMatchMaking>();
    app.navigator.Send("Loading", "CancelMatchmaking");
    app.game.Create().Set<MatchWasNotFound>();
}

} // namespace

void EndFoundMatch(App& app)
{
    ForgetMatch(app);
    app.core.Set<PauseInMatchMaking>();
    app.core.Set<ResetGameContext>();
}

Feature MatchFoundFeature(App& app)
{
    return Feature(app)
        .On<LeaveSearch_MatchFound_System>(app.game.Added<MatchFound>())
        .On<ShowNextScreen_TimeOut_System>(app.game.Added<TimeOut>())
        .On<ReturnToBoardSetUp_GameContextResetFinished_System>(app.game.Added<GameContextResetFinished>());
}
