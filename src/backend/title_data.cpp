#include "backend/title_data.h"

#include "app/app.h"
#include "app/build.h"
#include "backend/components.h"
#include "backend/update_rules.h"
#include "platform/json.h"
#include "platform/preferences.h"
#include "platform/server_url.h"
#include "player/saved_keys.h"

#include <fmt/format.h>
#include <spdlog/spdlog.h>

#include <algorithm>
#include <array>

namespace {

/// Address of the match server.
struct RoomServerSetting {
    std::string serverAddress;
    std::uint16_t port = 0;
    std::string protocol;
    bool useCloud = false;
};

struct AccountsSetting {
    std::string serverAddress;
    std::uint16_t port = 7350;
    std::string serverKey;
};

} // namespace

template <>
inline constexpr std::tuple form<RoomServerSetting>{
    Named{"serverAddress", &RoomServerSetting::serverAddress}, Named{"port", &RoomServerSetting::port},
    Named{"protocol", &RoomServerSetting::protocol}, Named{"useCloud", &RoomServerSetting::useCloud}};

template <>
inline constexpr std::tuple form<AccountsSetting>{Named{"serverAddress", &AccountsSetting::serverAddress},
                                                  Named{"port", &AccountsSetting::port},
                                                  Named{"serverKey", &AccountsSetting::serverKey}};

template <>
inline constexpr std::tuple form<VerifyPurchaseWithServer>{
    Named{"isEnable", &VerifyPurchaseWithServer::isEnable},
    Named{"serverAddress", &VerifyPurchaseWithServer::serverAddress}, Named{"port", &VerifyPurchaseWithServer::port}};

template <>
inline constexpr std::tuple form<RankPrize>{Named{"From", &RankPrize::from}, Named{"To", &RankPrize::to},
                                            Named{"ItemName", &RankPrize::itemName}};

namespace {

constexpr std::string_view rulesKey = "ForceOptionalUpdate"; // key in the title data and in the preferences

std::string Lower(std::string text)
{
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return text;
}

bool IsHost(const std::string& text)
{
    return !text.empty() &&
        std::ranges::all_of(text, [](unsigned char sign) { return std::isalnum(sign) || sign == '.' || sign == '-'; });
}

// These functions apply one value, or return false if it is invalid.

/// Only WebSocket is supported.
bool ApplyRoomServer(App& app, const std::string& text)
{
    const auto setting = ReadJson<RoomServerSetting>(text);
    const std::string protocol = setting ? Lower(setting->protocol) : "";
    if (!setting || setting->useCloud || protocol == "udp" || protocol == "tcp" || !setting->port ||
        !IsHost(setting->serverAddress))
        return false;
    app.preferences.Set(SavedKeys::RoomServer, fmt::format("{}:{}", setting->serverAddress, setting->port));
    return true;
}

bool ApplyExchangeRate(App& app, const std::string& text)
{
    const auto rate = ValueOf<int>(text);
    if (rate && *rate > 0)
        app.core.Replace<DollarExchangeRate>(*rate);
    return rate && *rate > 0;
}

bool ApplyVerification(App& app, const std::string& text)
{
    const auto server = ReadJson<VerifyPurchaseWithServer>(text);
    if (server)
        app.core.Replace<VerifyPurchaseWithServer>(*server);
    return server.has_value();
}

bool ApplyFees(App& app, const std::string& text)
{
    const auto fees = ReadJson<std::map<std::string, int>>(text);
    if (fees)
        app.core.Replace<MarketPurchaseFee>(*fees);
    return fees.has_value();
}

bool ApplyBanner(App& app, const std::string& text)
{
    app.core.Replace<BannerSetting>(text);
    return true;
}

bool ApplyPrizes(App& app, const std::string& text)
{
    const auto prizes = ReadJson<std::vector<RankPrize>>(text, "PrizeContent");
    if (prizes)
        app.core.Replace<WinnerCoinWeekly>(*prizes);
    return prizes.has_value();
}

/// Invalid rules are not stored, because they would replace valid ones.
bool ApplyRules(App& app, const std::string& text)
{
    const auto update = CheckBuild(text, buildId);
    if (!update)
        return false;
    app.preferences.Set(rulesKey, text);
    if (!app.core.Has<UpdateType>() || app.core.Get<UpdateType>().value != *update)
        app.core.Replace<UpdateType>(*update);
    return true;
}

constexpr std::array<std::pair<std::string_view, bool (*)(App&, const std::string&)>, 7> settings{{
    {"PhotonSetting", ApplyRoomServer},
    {"DollarExchangeRate", ApplyExchangeRate},
    {"VerifyPurchaseWithServerAddress", ApplyVerification},
    {"MarketPurchaseFee", ApplyFees},
    {"BannerSetting", ApplyBanner},
    {"WinnerCoinWeekly", ApplyPrizes},
    {rulesKey, ApplyRules},
}};

} // namespace

void ApplyTitleData(App& app, const TextMap& titleData)
{
    for (const auto& [key, apply] : settings) {
        const auto found = titleData.find(std::string(key));
        const bool isGiven = found != titleData.end() && (!found->second.empty() || key == rulesKey);
        if (isGiven && !apply(app, found->second))
            spdlog::warn("Ignored invalid title data: {}", key);
    }
}

std::optional<AccountsServer> ReadAccountsServer(const TextMap& titleData)
{
    const auto found = titleData.find("NakamaSetting");
    const auto setting = found == titleData.end() ? std::nullopt : ReadJson<AccountsSetting>(found->second);
    if (!setting || !setting->port || !IsHost(setting->serverAddress))
        return std::nullopt;
    const std::string server = fmt::format("{}:{}", setting->serverAddress, setting->port);
    return AccountsServer{ServerUrl("http", server, setting->port), setting->serverKey};
}

void CheckBuildBySavedRules(App& app)
{
    const auto update = CheckBuild(app.preferences.Get(rulesKey).value_or(""), buildId);
    app.core.Replace<UpdateType>(update.value_or(UpdateTypeEnum::None));
}
