#include "app/pause.h"

#include "app/app.h"
#include "app/components.h"
#include "app/game_controller.h"
#include "app/reset.h"
#include "board/components.h"
#include "match/components.h"
#include "online/components.h"
#include "online/matchmaking.h"

Pause::Pause(App& app)
    : app(app), begin(app.lifeCycle.onApplicationPause.Add([this] { Begin(); })),
      end(app.lifeCycle.onApplicationResume.Add([this] { End(); }))
{
}

void Pause::Begin()
{
    Leave();
    app.save.PerformSave();
}

void Pause::Leave()
{
    if (app.game.Has<MatchStarted>() && !app.game.Has<MatchFinished>()) {
        interrupted = Interrupted::Match;
        SaveMatch(app);
    } else if (app.realtime.IsConnected() && !app.game.Has<MatchFound>()) {
        interrupted = Interrupted::Search;
    } else {
        return;
    }
    ResetGame(app, "PhotonNetwork.Disconnect() called from LifeCycleExtensions.ResetGame() - resetting game state");
}

void Pause::End()
{
    const Interrupted what = std::exchange(interrupted, Interrupted::Nothing);
    if (what == Interrupted::Nothing)
        return;
    CreateAppStart(app);
    if (what == Interrupted::Match)
        return;
    app.game.Create().Set<RandomAll>();
    GetModeLogicEntity(app).Set<OnlineMode>();
    app.navigator.Send("Loading", "CancelMatchmaking");
}
