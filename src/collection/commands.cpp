#include "collection/commands.h"

#include "app/app.h"
#include "collection/loadout.h"
#include "collection/shelf.h"
#include "platform/sound.h"

#include <spdlog/spdlog.h>

namespace {

const data::InventoryItemDefinition* FindItem(const App& app, std::string_view key)
{
    return app.economy.catalog.Find<data::InventoryItemDefinition>(key);
}

Shelf::const_iterator Find(const Shelf& shelf, std::string_view item)
{
    return std::ranges::find(shelf, item, [](const Offer& offer) { return offer.item->key; });
}

} // namespace

bool BuyItem(App& app, std::string_view item)
{
    for (const char* shop : shops) {
        const Shelf shelf = ReadShelf(app.economy.catalog, shop);
        const auto offer = Find(shelf, item);
        if (offer == shelf.end())
            continue;
        if (!Buy(app.economy, *offer).empty())
            return false;
        app.sound.PlaySound("purchase");
        return true;
    }
    spdlog::error("Item \"{}\" is not sold in any shop", item);
    return false;
}

bool UseItem(App& app, std::string_view item)
{
    if (Equip(app.economy.inventory, FindItem(app, item)))
        return true;
    for (const char* shop : wardrobe) {
        const Shelf shelf = ReadShelf(app.economy.catalog, shop);
        const auto offer = Find(shelf, item);
        if (offer != shelf.end() && Wear(app.economy, shelf, *offer))
            return true;
    }
    return false;
}

bool RemoveWeapon(App& app, std::string_view weapon) { return Remove(app.economy.inventory, FindItem(app, weapon)); }

bool ReplaceWeapon(App& app, std::string_view old, std::string_view fresh)
{
    return Replace(app.economy.inventory, FindItem(app, old), FindItem(app, fresh));
}
