#include "app/app.h"
#include "backend/accounts_socket.h"
#include "clans/clans.h"
#include "clans/features.h"
#include "ecs/feature.h"

namespace {

void SettlesClanCreation_System(App& app, const Entities&) { app.clans.Start(); }

void Handles_OnAccountsEvent_System(App& app, const Entities& events)
{
    for (const Entity one : events)
        app.clans.Handle(one.Get<OnAccountsEvent>().value);
}

void AsksServer_System(App& app, const Entities&) { app.clans.Update(app.frameTime); }

} // namespace

Feature ClansFeature(App& app)
{
    return Feature(app)
        .AtStart<SettlesClanCreation_System>()
        .On<Handles_OnAccountsEvent_System>(app.core.Added<OnAccountsEvent>())
        .EveryFrame<AsksServer_System>();
}
