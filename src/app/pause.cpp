#include "app/pause.h"

#include "app/app.h"
#include "app/game_controller.h"
#include "app/reset.h"
#include "match/rules.h"
#include "online/matchmaking.h"

Pause::Pause(App& app)
    : app(app),
      begin(app.lifeCycle.onApplicationPause.Add([this] { Begin(); })),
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
    if (IsRunning(app.game) || IsRestoring(app.game)) {
        interrupted = Interrupted::Match;
        SaveMatch(app);
    } else if (app.realtime.IsConnected() && !IsDecided(app.game)) {
        interrupted = Interrupted::Search;
    } else {
        return;
    }
    ResetGame(app, "LifeCycleExtensions.ResetGame() - resetting game state");
}

void Pause::End()
{
    const Interrupted what = std::exchange(interrupted, Interrupted::Nothing);
    if (what == Interrupted::Nothing)
        return;
    CreateAppStart(app);
    if (what == Interrupted::Search)
        ReturnToBoardSetUp(app);
}
