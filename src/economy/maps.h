#pragma once

#include "economy/records.h"

/// Price of an island's map, an entry with the tag "Map". Not used yet: maps are not sold in any shop.
struct MapPrice {
    std::int64_t value = 0; ///< in the last currency of its costs
    std::int64_t reward = 0;
};

MapPrice MapPriceOf(const data::VirtualTransaction& map);
