#include "app/app.h"
#include "app/components.h"
#include "app/features.h"
#include "app/reset.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "online/matchmaking.h"

void ResetGame(App& app, std::string_view why)
{
    if (app.core.Has<ModeLogic>())
        app.core.Clear<ModeLogic>();
    if (app.core.Has<PlayAgainSelected>()) {
        app.core.Set<ModeLogic>();
        app.core.Holder<ModeLogic>().Set<OnlineMode>();
        app.core.Clear<PlayAgainSelected>();
    }
    LeaveRooms(app, why);
    app.game.Reset();
    app.game.Create().Set<Game>();
    app.game.Create().Set<InstantiateBoardSetUp>();
    app.game.Create().Set<GameContextResetFinished>();
    app.core.Clear<ResetGameContext>();
}

namespace {

void ResetGameContextsSystem(App& app, const Entities&) 
{
    ResetGame(app, "ResetGameContextsSystem - resetting game contexts");
}

} // namespace

Feature ResetFeature(App& app)
{
    return Feature(app).On<ResetGameContextsSystem>(app.core.Added<ResetGameContext>());
}
