#include "collection/commands.h"

#include "app/app.h"
#include "backend/components.h"
#include "collection/loadout.h"
#include "collection/shelf.h"

namespace {

const data::InventoryItemDefinition* FindItem(const App& app, std::string_view key)
{
    return app.economy.catalog.Find<data::InventoryItemDefinition>(key);
}

/// Does `act` with the thing and its shelf, and returns what came of it.
template <class Act>
bool OnItsShelf(App& app, std::string_view item, std::initializer_list<const char*> more, Act act)
{
    std::vector<const char*> stores(wardrobe.begin(), wardrobe.end());
    stores.insert(stores.end(), more);
    for (const char* store : stores) {
        const Shelf shelf = ReadShelf(app.economy.catalog, store);
        const auto offer = std::ranges::find(shelf, item, [](const Offer& offer) { return offer.item->key; });
        if (offer != shelf.end())
            return act(shelf, *offer);
    }
    return false;
}

} // namespace

bool BuyItem(App& app, std::string_view item)
{
    return OnItsShelf(app, item, {"booster"},
                      [&](const Shelf&, const Offer& offer) { return Buy(app.economy, offer).empty(); });
}

bool UseItem(App& app, std::string_view item)
{
    if (Equip(app.economy.inventory, FindItem(app, item)))
        return true;
    return OnItsShelf(app, item, {}, [&](const Shelf& shelf, const Offer& offer) {
        Wear(app.economy, shelf, offer);
        const bool isWorn = StandingOf(app.economy, offer) == Standing::Worn;
        if (isWorn && !std::ranges::count(offer.item->tags, "Ship"))
            app.core.Create().Set<UpdateAvatarURL>(); // sends the profile, where others see it
        return isWorn;
    });
}

bool RemoveWeapon(App& app, std::string_view weapon) { return Remove(app.economy.inventory, FindItem(app, weapon)); }

bool ReplaceWeapon(App& app, std::string_view old, std::string_view fresh)
{
    return Replace(app.economy.inventory, FindItem(app, old), FindItem(app, fresh));
}
