#include "app/app.h"
#include "backend/news_socket.h"
#include "clans/clans.h"
#include "clans/features.h"
#include "ecs/feature.h"

namespace {

void SettlesClanCreation_System(App& app, const Entities&) { app.clans.Start(); }

void Hears_ServerNews_System(App& app, const Entities& told)
{
    for (const Entity one : told)
        app.clans.Handle(one.Get<ServerNews>().value);
}

void AsksServer_System(App& app, const Entities&) { app.clans.Update(app.frameTime); }

} // namespace

Feature ClansFeature(App& app)
{
    return Feature(app)
        .AtStart<SettlesClanCreation_System>()
        .On<Hears_ServerNews_System>(app.core.Added<ServerNews>())
        .EveryFrame<AsksServer_System>();
}
