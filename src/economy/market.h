#pragma once

#include <string>
#include <string_view>

/// A store through which the game is distributed.
enum class Market { Myket, CafeBazaar, GooglePlay, SibApp, AppStore };

// Values for this build.
inline constexpr Market market = Market::Myket;
inline constexpr std::string_view currencyCountry = "Iran"; ///< country whose currency prices use
inline constexpr std::string_view packageName = "korvane";  ///< the game's id in the stores

/// Parts of store URLs. They are not configured in this build.
struct MarketSettings {
    std::string cafeBazaar;          ///< "https://" and the host of the web pages
    std::string cafeBazaarDeveloper; ///< the developer's name there
    std::string googlePlay;
    std::string sibAppName; ///< the game's name there
};

/// URLs for buying, validating and consuming purchases on SibApp. Not used yet.
struct SibAppSettings {
    std::string buy = "sibapp://package_purchase?package={PACKAGEID}&developer_payload=";
    std::string validate = "/api/v1/purchase/{purchase_id}/validate";
    std::string consume = "/api/v1/purchase/{purchase_id}/consume";
};

/// URLs to open on the device. Store apps use their own URL schemes. Empty if a store has no such page.
struct MarketPages {
    std::string rate, game, developer;
    std::string web; ///< used if the store's app is not installed
};

MarketPages PagesOf(Market market, std::string_view package, const MarketSettings& settings = {});
