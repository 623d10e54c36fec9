#include "economy/market.h"

#include <gtest/gtest.h>

TEST(MarketTest, EachStoreHasItsPages)
{
    const MarketSettings settings{"https://bazaar.test", "the makers", "https://google.test", "korvane&co"};
    const struct {
        Market market;
        MarketPages pages;
    } cases[] = {
        {Market::Myket, {"myket://comment?id=a.b%26c", "myket://details?id=a.b%26c", "myket://developer/a.b%26c", ""}},
        {Market::CafeBazaar,
         {"bazaar://details?id=a.b%26c", "bazaar://details?id=a.b%26c", "https://bazaar.test/developer/the%20makers",
          "https://bazaar.test/app/a.b%26c"}},
        {Market::GooglePlay,
         {"https://google.test/store/apps/details?id=a.b%26c", "market://details?id=a.b%26c",
          "market://developer/a.b%26c", "https://google.test/store/apps/details?id=a.b%26c"}},
        {Market::SibApp, {"sibapp://application?id=korvane%26co", "sibapp://application?id=korvane%26co", "", ""}},
        {Market::AppStore, {"sibapp://application?id=", "sibapp://application?id=", "", ""}},
    };
    for (const auto& [market, expected] : cases) {
        const MarketPages pages = PagesOf(market, "a.b&c", settings);
        EXPECT_EQ(pages.rate, expected.rate);
        EXPECT_EQ(pages.game, expected.game);
        EXPECT_EQ(pages.developer, expected.developer);
        EXPECT_EQ(pages.web, expected.web);
    }
}
