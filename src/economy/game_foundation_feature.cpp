#include "app/app.h"
#include "app/navigator.h"
#include "economy/components.h"
#include "economy/economy.h"
#include "economy/features.h"
#include "economy/save_store.h"
#include "ecs/feature.h"

namespace {

/// Things that this version of the game does not show yet.
bool IsHidden(const data::CatalogEntry& entry) { return std::ranges::count(entry.tags, "NotAvailableInPatch") > 0; }

// The catalog.

template <class Component, class Entry>
Entity Mirror(App& app, const Entry* entry)
{
    const Entity mirror = app.foundation.Create();
    mirror.Add<CatalogKey>(entry->key);
    mirror.Add<Tags>(entry->tags);
    mirror.Add<Component>(entry);
    return mirror;
}

void MirrorCatalog_System(App& app, const Entities&)
{
    for (const auto* parameter : app.catalog.All<data::GameParameter>())
        Mirror<GameParameter>(app, parameter);
    for (const auto* currency : app.catalog.All<data::Currency>())
        Mirror<GFCurrency>(app, currency).Add<GFBalance>(app.economy.wallet.Balance(*currency));
    for (const auto* item : app.catalog.All<data::InventoryItemDefinition>())
        if (!IsHidden(*item))
            Mirror<InventoryItemDefinition>(app, item);
    for (const auto* store : app.catalog.All<data::Store>()) {
        Mirror<GFStore>(app, store);
        for (const auto* transaction : store->transactions)
            Mirror<Transaction>(app, transaction).Add<StoreId>(store->key);
    }
}

void GiveWhatMustExist_System(App& app, const Entities&)
{
    for (const auto* item : app.catalog.Tagged<data::InventoryItemDefinition>("MustExist"))
        if (!IsHidden(*item) && app.economy.inventory.Of(*item).empty())
            app.economy.inventory.Create(*item);
}

// What the player has.

void TellNotices_System(App& app, const Entities&)
{
    if (app.economy.notices.empty())
        return;
    for (Notice& notice : std::exchange(app.economy.notices, {}))
        std::visit(
            [&]<class What>(What& what) {
                const Entity message = app.foundation.Create();
                message.Set<FoundationNotice>();
                message.Add<What>(std::move(what));
            },
            notice);
}

void UpdateBalances_System(App& app, const Entities& changes)
{
    for (const Entity change : changes) {
        const auto& [currency, before, now] = change.Get<GFCurrencyBalanceChanged>();
        app.foundation.Find<CatalogKey>(currency->key).Replace<GFBalance>(now);
    }
}

void EndEmptyStacks_System(App& app, const Entities&)
{
    for (const auto& item : app.economy.inventory.Items())
        if (item->quantity == 0 && !IsHidden(*item->definition))
            app.economy.inventory.Delete(item);
}

void MirrorInventory_System(App& app, const Entities&)
{
    for (const Entity mirror : app.foundation.With<InventoryItem>())
        if (mirror.Get<InventoryItem>().value->isDeleted)
            mirror.Destroy();
    for (const auto& item : app.economy.inventory.Items()) {
        if (IsHidden(*item->definition) || app.foundation.Find<InventoryItem>(item))
            continue;
        const Entity mirror = app.foundation.Create();
        mirror.Add<InventoryItem>(item);
        mirror.Add<InventoryKey>(item->definition->key);
        mirror.Add<Tags>(item->definition->tags);
    }
}

/// Nothing that was bought or earned waits for the delayed write.
void SaveEconomy_System(App& app, const Entities&)
{
    if (app.economy.Save())
        app.save.PerformSave();
}

void TellRefusals_System(App& app, const Entities& refusals)
{
    for (const Entity refusal : refusals) {
        const auto& [transaction, reason, missing] = refusal.Get<OnTransactionPurchaseFailure>();
        const bool isPack = dynamic_cast<const data::IAPTransaction*>(transaction);
        const bool lacksGems = !missing.empty() && missing.front().tradable->key == "gem";
        app.navigator.Send("Landing", isPack ? "ShowAIPFailed" : lacksGems ? "ShowNotEnoughGem" : "ShowNotEnoughCoin");
    }
}

} // namespace

Feature GameFoundationFeature(App& app)
{
    Context& foundation = app.foundation;
    return Feature(app)
        .AtStart<MirrorCatalog_System>()
        .AtStart<GiveWhatMustExist_System>()
        .AtStart<EndEmptyStacks_System>()
        .AtStart<MirrorInventory_System>()
        .EveryFrame<TellNotices_System>()
        .On<UpdateBalances_System>(foundation.Added<GFCurrencyBalanceChanged>())
        .On<EndEmptyStacks_System>(foundation.Added<ItemQuantityChanged>())
        .On<MirrorInventory_System>(foundation.Added<ItemAdded>(), foundation.Added<ItemDeleted>(),
                                    foundation.Added<ItemQuantityChanged>())
        .On<SaveEconomy_System>(foundation.Added<FoundationNotice>())
        .On<TellRefusals_System>(foundation.Added<OnTransactionPurchaseFailure>());
}
