#include "economy/market.h"

#include "platform/escape.h"

MarketPages PagesOf(Market market, std::string_view package, const MarketSettings& settings)
{
    const std::string game = PercentEncoded(package);
    const std::string sibApp = "sibapp://application?id=";
    switch (market) {
    case Market::Myket:
        return {"myket://comment?id=" + game, "myket://details?id=" + game, "myket://developer/" + game, ""};
    case Market::CafeBazaar: {
        const std::string page = "bazaar://details?id=" + game;
        return {page, page, settings.cafeBazaar + "/developer/" + PercentEncoded(settings.cafeBazaarDeveloper),
                settings.cafeBazaar + "/app/" + game};
    }
    case Market::GooglePlay: {
        const std::string web = settings.googlePlay + "/store/apps/details?id=" + game;
        return {web, "market://details?id=" + game, "market://developer/" + game, web};
    }
    case Market::SibApp: {
        const std::string page = sibApp + PercentEncoded(settings.sibAppName);
        return {page, page, "", ""};
    }
    case Market::AppStore:
        return {sibApp, sibApp, "", ""};
    }
    return {};
}
