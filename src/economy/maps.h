#pragma once

#include "economy/records.h"

/// Of a map that the catalog sells, with the tag "Map". No shop offers one: a match pays its island's fee.
struct MapPrice {
    std::int64_t value = 0; ///< in the last of the currencies that it costs
    std::int64_t reward = 0;
};

MapPrice MapPriceOf(const data::VirtualTransaction& map);
