#include "economy/commands.h"

#include "app/app.h"
#include "economy/components.h"
#include "economy/packs.h"

bool BuyPack(App& app, std::string_view key)
{
    const auto* pack = app.catalog.Find<data::IAPTransaction>(key);
    if (!pack || app.core.Has<PendingTransaction>())
        return false;
    app.core.Set<PendingTransaction>(pack->key);
    app.packs.Buy(*pack, [&app](const std::string&) { app.core.DestroyHolder<PendingTransaction>(); });
    return true;
}
