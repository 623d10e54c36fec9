#pragma once

#include "economy/records.h"

/// Price of an island's map, an entry with the tag "Map". Maps are not sold in any shop; this is the fee for a match.
struct MapPrice {
    std::int64_t value = 0; ///< in the last currency of its costs
    std::int64_t reward = 0;
};

MapPrice MapPriceOf(const data::VirtualTransaction& map);
