#include "pause.h"

#include "app/app.h"
#include "app/components.h"
#include "app/life_cycle_service.h"
#include "app/save_store.h"
#include "backend/backend.h"
#include "online/matchmaking.h"
#include "online/resume_data.h"
#include "reset.h"

Pause::Pause(App& app)
    : app(app),
      begin(app.lifeCycle.onApplicationPause.Add([this] { Begin(); })),
      saving(app.lifeCycle.onApplicationPause.Add([&app] { app.save.PerformSave(); })),
      end(app.lifeCycle.onApplicationResume.Add([this] { End(); }))
{
}

void Pause::Begin()
{
    Report(app, {.what = MatchFlow::Event::AppPaused});
    if (app.core.Has<ResetGameContext>()) // reset now, because there may be no further frame
        ResetGame(app, "the game was paused");
}

void Pause::End()
{
    ++app.pauses;
    app.backend.TryNow();
    Report(app, WithInterruptedMatch(app, MatchFlow::Event::AppResumed));
}
