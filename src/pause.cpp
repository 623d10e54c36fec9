#include "pause.h"

#include "app/app.h"
#include "app/components.h"
#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "backend/backend.h"
#include "economy/economy.h"
#include "match/rules.h"
#include "online/components.h"
#include "online/matchmaking.h"
#include "online/realtime/client.h"
#include "reset.h"

Pause::Pause(App& app)
    : app(app),
      begin(app.lifeCycle.onApplicationPause.Add([this] { Begin(); })),
      end(app.lifeCycle.onApplicationResume.Add([this] { End(); }))
{
}

void Pause::Begin()
{
    app.economy.Save();
    if (IsDecided(app.game))
        return;
    if (app.game.Has<MatchFound>() || IsRestoring(app.game)) {
        interrupted = Interrupted::Match;
        if (!IsRestoring(app.game))
            SaveMatch(app);
    } else if (app.realtime.IsConnected()) {
        interrupted = Interrupted::Search;
    } else {
        return;
    }
    ResetGame(app, "LifeCycleExtensions.ResetGame() - resetting game state");
}

void Pause::End()
{
    app.backend.TryNow();
    const Interrupted what = std::exchange(interrupted, Interrupted::Nothing);
    if (what == Interrupted::Nothing)
        return;
    app.game.Create().Set<AppStart>();
    if (what == Interrupted::Search)
        app.navigator.Send("Loading", "CancelMatchmaking");
}
