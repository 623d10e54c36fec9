#include "app/app.h"
#include "backend/accounts_socket.h"
#include "clans/clans.h"
#include "clans/features.h"
#include "ecs/feature.h"

namespace {

void SettleClanCreation_System(App& app, const Entities&) { app.clans.Start(); }

void Handle_AccountsEvent_System(App& app, const Entities& events)
{
    for (const Entity one : events)
        app.clans.Handle(one.Get<OnAccountsEvent>().value);
}

void UpdateClans_System(App& app, const Entities&) { app.clans.Update(app.frameTime); }

} // namespace

Feature ClansFeature(App& app)
{
    return Feature(app)
        .AtStart<SettleClanCreation_System>()
        .On<Handle_AccountsEvent_System>(app.core.Added<OnAccountsEvent>())
        .EveryFrame<UpdateClans_System>();
}
