#include "app/app.h"
#include "app/ui_components.h"
#include "economy/components.h"
#include "economy/economy.h"
#include "economy/features.h"
#include "ecs/feature.h"

namespace {

void ReportChanges_System(App& app, const Entities&)
{
    if (std::exchange(app.economy.hasChanged, false))
        app.core.Create().Set<EconomyChanged>();
}

void ReportFailures_System(App& app, const Entities&)
{
    for (const auto& [transaction, missing] : std::exchange(app.economy.failures, {})) {
        const bool isPack = dynamic_cast<const data::IAPTransaction*>(transaction);
        const bool lacksGems = !missing.empty() && missing.front().tradable->key == "gem";
        app.ui.Create().Add<UiMessage>(isPack ? "purchaseFailed" : lacksGems ? "notEnoughGems" : "notEnoughCoins");
    }
}

} // namespace

Feature EconomyFeature(App& app)
{
    return Feature(app).EveryFrame<ReportChanges_System>().EveryFrame<ReportFailures_System>();
}
