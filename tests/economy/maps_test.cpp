#include "economy/maps.h"

#include <gtest/gtest.h>

TEST(MapsTest, LastCurrencyIsThePrice)
{
    const data::Currency coin, gem;
    const data::InventoryItemDefinition ticket;
    const struct {
        std::vector<data::Exchange> costs;
        std::int64_t price;
    } cases[] = {{{{&coin, 500}}, 500}, {{{&coin, 500}, {&gem, 5}, {&ticket, 1}}, 5}, {{{&ticket, 1}}, 0}, {{}, 0}};
    for (const auto& [costs, price] : cases) {
        data::VirtualTransaction map;
        map.costs = costs;
        EXPECT_EQ(MapPriceOf(map).value, price);
        EXPECT_EQ(MapPriceOf(map).reward, 2 * price);
    }
}
