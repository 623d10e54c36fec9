#pragma once

#include <string>
#include <string_view>

/// A store that sells the game.
enum class Market { Myket, CafeBazaar, GooglePlay, SibApp, AppStore };

// Of this build.
inline constexpr Market market = Market::Myket;
inline constexpr std::string_view currencyCountry = "Iran"; ///< whose money the prices are in
inline constexpr std::string_view packageName = "korvane";  ///< what the stores call the game

/// What the addresses of some stores need. None of it is known to this build.
struct MarketSettings {
    std::string cafeBazaar;          ///< "https://" and the host of its web pages
    std::string cafeBazaarDeveloper; ///< who makes the game, there
    std::string googlePlay;
    std::string sibAppName; ///< the game's, there
};

/// Where SibApp sells, checks and consumes purchases. Nothing does so yet.
struct SibAppSettings {
    std::string buy = "sibapp://package_purchase?package={PACKAGEID}&developer_payload=";
    std::string validate = "/api/v1/purchase/{purchase_id}/validate";
    std::string consume = "/api/v1/purchase/{purchase_id}/consume";
};

/// Addresses for the device to open: store apps take their own schemes. Empty where a store has no such page.
struct MarketPages {
    std::string rate, game, developer;
    std::string web; ///< for a device without the store's app
};

MarketPages PagesOf(Market market, std::string_view package, const MarketSettings& settings = {});
