#include "economy/maps.h"

MapPrice MapPriceOf(const data::VirtualTransaction& map)
{
    MapPrice price;
    for (const auto& [tradable, amount] : map.costs)
        if (dynamic_cast<const data::Currency*>(tradable))
            price = {amount, 2 * amount};
    return price;
}
