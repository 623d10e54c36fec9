#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <variant>
#include <vector>

/// What the catalog says of an item under a name. An asset is given by its address, a text.
using Property = std::variant<bool, std::int64_t, double, std::string>;
using PropertyTable = std::map<std::string, Property>;

namespace data {

/// Anything that the catalog lists: the same for every player.
struct CatalogEntry {
    std::string key;
    std::string displayName;
    std::vector<std::string> tags;
    PropertyTable staticProperties;
};

struct Currency : CatalogEntry {
    std::int64_t quantity = 0; ///< the player's balance
};

struct GameParameter : CatalogEntry {};

struct InventoryItemDefinition : CatalogEntry {
    bool isStackable = false; ///< its items carry a quantity
    PropertyTable defaultProperties;
};

/// An item that the player owns.
struct InventoryItem {
    std::string id;
    std::shared_ptr<const InventoryItemDefinition> definition;
    PropertyTable mutableProperties;
    std::int64_t quantity = 1;
};

/// A currency or an item, and how much of it.
struct Exchange {
    std::shared_ptr<const CatalogEntry> tradableDefinition;
    std::int64_t amount = 0;
};

struct Transaction : CatalogEntry {
    std::vector<Exchange> payout;
};

/// Paid in currencies and items.
struct VirtualTransaction : Transaction {
    std::vector<Exchange> costs;
};

/// Paid in an app store.
struct IAPTransaction : Transaction {
    std::string productId;
};

struct Store {
    std::string key;
    std::vector<std::shared_ptr<const Transaction>> transactions;
};

} // namespace data
