#include "app/app.h"
#include "app/components.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/timers.h"
#include "online/components.h"
#include "online/features.h"

namespace {

// The countdowns from a found match to its board, with the seconds that each screen has for its animation.
constexpr std::string_view Finding = "FindingMatch", Found = "MatchFound", Board = "GameBoard";
constexpr float FindingSeconds = 0.6f, FoundSeconds = 3.5f, BoardSeconds = 1;

void LeaveSearch_MatchFound_System(App& app, const Entities&) { StartTimer(app.game, Finding, FindingSeconds); }

void ShowNextScreen_TimeOut_System(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, Finding)) {
        app.navigator.Send("FindingMatch", "MatchFound");
        app.game.Create().Set<GoInGame>();
        StartTimer(app.game, Found, FoundSeconds);
    } else if (TakeTimer(app.game, timers, Found)) {
        app.navigator.Send("MatchFound", "GoToGameBoard");
        app.game.Create().Set<GoToGameBoardSignalSent>();
        StartTimer(app.game, Board, BoardSeconds);
    } else if (TakeTimer(app.game, timers, Board)) {
        app.game.Create().Set<GameBoardShowAnimationFinished>();
    }
}

} // namespace

Feature MatchFoundFeature(App& app)
{
    return Feature(app)
        .On<LeaveSearch_MatchFound_System>(app.game.Added<MatchFound>())
        .On<ShowNextScreen_TimeOut_System>(app.game.Added<TimeOut>());
}
