#include "app/app.h"
#include "app/navigator.h"
#include "backend/components.h"
#include "economy/components.h"
#include "economy/economy.h"
#include "economy/features.h"
#include "economy/save_store.h"
#include "ecs/feature.h"

namespace {

/// Until the servers say what it is. No price follows it: a pack has one in either money.
void SetExchangeRate_System(App& app, const Entities&) { app.core.Replace<DollarExchangeRate>(800000); }

/// Nothing that was bought or earned waits for the delayed write.
void KeepChanges_System(App& app, const Entities&)
{
    if (!std::exchange(app.economy.hasChanged, false))
        return;
    if (app.economy.Save())
        app.save.PerformSave();
    app.core.Create().Set<EconomyChanged>();
}

void TellFailures_System(App& app, const Entities&)
{
    for (const auto& [transaction, missing] : std::exchange(app.economy.failures, {})) {
        const bool isPack = dynamic_cast<const data::IAPTransaction*>(transaction);
        const bool lacksGems = !missing.empty() && missing.front().tradable->key == "gem";
        app.navigator.Send("Landing", isPack ? "ShowAIPFailed" : lacksGems ? "ShowNotEnoughGem" : "ShowNotEnoughCoin");
    }
}

} // namespace

Feature GameFoundationFeature(App& app)
{
    return Feature(app)
        .AtStart<SetExchangeRate_System>()
        .EveryFrame<KeepChanges_System>()
        .EveryFrame<TellFailures_System>();
}
