// Prints the catalog and the weapons as read by the game, in JSON. Used by assets/data/check.py.

#include "app/data_files.h"
#include "board/weapon_data.h"
#include "economy/catalog.h"
#include "economy/properties.h"

#include <iostream>
#include <nlohmann/json.hpp>
#include <spdlog/sinks/stdout_color_sinks.h>
#include <spdlog/spdlog.h>

using Json = nlohmann::ordered_json;

namespace {

// Keyed by tradable, so if two lines name the same one, the later amount replaces the earlier: 5
// then 3 prints 3, not 8.
Json Amounts(const std::vector<data::Exchange>& lines)
{
    // Starts as an object so that an empty list prints {} rather than null.
    Json amounts = Json::object();
    for (const auto& [tradable, amount] : lines)
        amounts[tradable->key] = amount;
    return amounts;
}

Json Shown(const data::CatalogEntry& entry)
{
    Json shown{{"tags", entry.tags}, {"static", ToJson(entry.staticProperties)}};
    // The casts are tested independently, so an entry gains the fields of each type it matches,
    // added to the same object.
    if (const auto* sold = dynamic_cast<const data::Transaction*>(&entry))
        shown["pays"] = Amounts(sold->payout);
    if (const auto* sold = dynamic_cast<const data::VirtualTransaction*>(&entry))
        shown["costs"] = Amounts(sold->costs);
    if (const auto* pack = dynamic_cast<const data::IAPTransaction*>(&entry))
        shown.update({{"rials", pack->rials}, {"dollars", pack->dollars}});
    return shown;
}

template <class Kind>
Json All(const Catalog& catalog)
{
    Json all = Json::object();
    for (const Kind* entry : catalog.All<Kind>())
        all[entry->key] = Shown(*entry);
    return all;
}

Json Stores(const Catalog& catalog)
{
    Json stores = Json::object();
    for (const auto* store : catalog.All<data::Store>())
        for (const auto* transaction : store->transactions)
            stores[store->key].push_back(transaction->key);
    return stores;
}

Json Weapons()
{
    // With no weapons this prints [], not null.
    Json keys = Json::array();
    for (const WeaponData& weapon : ReadWeapons(DataFiles().at("weapons")))
        keys.push_back(weapon.key);
    return keys;
}

} // namespace

int main()
try {
    // Must come before the reads below: spdlog logs to stdout by default, which would mix messages
    // into the JSON.
    spdlog::set_default_logger(spdlog::stderr_color_mt("data")); // reports invalid weapons
    const Catalog catalog = ReadCatalog(DataFiles());
    // The whole document is built and dumped before anything is written, so an exception here
    // leaves stdout empty.
    std::cout << Json{{"currencies", All<data::Currency>(catalog)},
                      {"items", All<data::InventoryItemDefinition>(catalog)},
                      {"transactions", All<data::Transaction>(catalog)},
                      {"stores", Stores(catalog)},
                      {"parameters", All<data::GameParameter>(catalog)},
                      {"weapons", Weapons()}}
                     .dump(1)
              << '\n';
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
