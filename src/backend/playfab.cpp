#include "backend/playfab.h"

#include "app/build.h"
#include "platform/json.h"

#include <spdlog/spdlog.h>

#include <algorithm>

namespace {

constexpr const char* versionStatistic = "AppVersion";

struct Refusal {
    std::string error;
    std::string errorMessage;
};

} // namespace

template <>
inline constexpr std::tuple form<PlayfabStatistic>{Named{"StatisticName", &PlayfabStatistic::name},
                                                   Named{"Value", &PlayfabStatistic::value}};

template <>
inline constexpr std::tuple form<PlayfabItem>{
    Named{"ItemInstanceId", &PlayfabItem::id}, Named{"ItemId", &PlayfabItem::itemId},
    Named{"ItemClass", &PlayfabItem::itemClass}, Named{"Annotation", &PlayfabItem::annotation},
    Named{"CustomData", &PlayfabItem::customData}};

template <>
inline constexpr std::tuple form<Refusal>{Named{"error", &Refusal::error},
                                          Named{"errorMessage", &Refusal::errorMessage}};

namespace {

/// Returns an empty value if the part is missing or invalid, so that the other parts can still be used.
template <class T>
T Part(const nlohmann::json& response, const char* path)
{
    const nlohmann::json::json_pointer place(path);
    return response.contains(place) ? ValueOf<T>(response[place]).value_or(T()) : T();
}

PlayfabLogin ReadLogin(const nlohmann::json& response)
{
    return {Part<std::string>(response, "/SessionTicket"),
            Part<std::string>(response, "/EntityToken/EntityToken"),
            Part<std::string>(response, "/PlayFabId"),
            Part<bool>(response, "/NewlyCreated"),
            Part<std::string>(response, "/InfoResultPayload/AccountInfo/TitleInfo/DisplayName"),
            Part<TextMap>(response, "/InfoResultPayload/TitleData"),
            Part<std::vector<PlayfabStatistic>>(response, "/InfoResultPayload/PlayerStatistics"),
            Part<std::vector<PlayfabItem>>(response, "/InfoResultPayload/UserInventory")};
}

} // namespace

Playfab::Playfab(PlayfabTitle title, Device device, Http& http, std::function<void(const TextMap&)> applyTitleData)
    : title(std::move(title)), device(std::move(device)), http(http), applyTitleData(std::move(applyTitleData))
{
}

void Playfab::Update(double seconds)
{
    if (retry.TryStart(seconds, !title.id.empty() && !login))
        LogIn();
    RegisterDevice();
}

void Playfab::Call(const std::string& path, const std::string& json, Callback<std::string> then)
{
    const bool isForGroups = path.starts_with("Group/");
    const PlayfabLogin& known = login ? *login : PlayfabLogin();
    const Http::Request request{"POST",
                                title.url + "/" + path,
                                isForGroups ? known.entityToken : known.ticket,
                                json,
                                "",
                                isForGroups ? "X-EntityToken" : "X-Authorization"};
    http.Send(request, [then](const Http::Response& response) {
        const auto parsed = nlohmann::json::parse(response.text, nullptr, false);
        if (response.status == 200 && parsed.is_object() && parsed.contains("data"))
            return then(ToText(parsed["data"]));
        const Refusal refusal = ValueOf<Refusal>(parsed).value_or(Refusal{"", response.text});
        then(Failure{response.status == 0 || response.status >= 500 ? ErrorCode::NoResponse : ErrorCode::Invalid,
                     refusal.error + " " + refusal.errorMessage});
    });
}

void Playfab::LogIn()
{
    const nlohmann::json requestedInfo = {{"GetPlayerProfile", true},  {"GetPlayerStatistics", true},
                                          {"GetTitleData", true},      {"GetUserData", true},
                                          {"GetUserInventory", true},  {"GetUserVirtualCurrency", true},
                                          {"GetUserAccountInfo", true}};
    const nlohmann::json request = {{"TitleId", title.id},
                                    {"AndroidDeviceId", device.id},
                                    {"AndroidDevice", device.model},
                                    {"CreateAccount", true},
                                    {"InfoRequestParameters", requestedInfo}};
    Call("Client/LoginWithAndroidDeviceID", ToText(request), [this](const Response<std::string>& response) {
        const PlayfabLogin found = response ? ReadLogin(nlohmann::json::parse(*response)) : PlayfabLogin();
        retry.Finish(!found.ticket.empty());
        if (found.ticket.empty())
            return spdlog::warn("Cannot log in to PlayFab: {}", response.failure.message);
        login = found;
        HandleLogin();
    });
}

void Playfab::HandleLogin()
{
    RegisterDevice();
    applyTitleData(login->titleData);
    ReportBuild();
}

/// Requires a login and a push token, so this is called when either changes.
void Playfab::RegisterDevice()
{
    if (!login || registered == device.pushToken)
        return;
    registered = device.pushToken;
    const nlohmann::json request = {{"DeviceToken", registered},
                                    {"SendPushNotificationConfirmation", true},
                                    {"ConfirmationMessage", "Push notifications registered successfully"}};
    Call("Client/AndroidDevicePushNotificationRegistration", ToText(request),
         [](const Response<std::string>& response) {
             if (response)
                 spdlog::info("PlayFab: Push Registration Successful");
             else
                 spdlog::warn("PlayFab: api error: {}", response.failure.message);
         });
}

void Playfab::ReportBuild()
{
    const bool isKnown = std::ranges::any_of(login->statistics, [](const PlayfabStatistic& one) {
        return one.name == versionStatistic && one.value == buildId;
    });
    if (isKnown)
        return;
    const nlohmann::json version = {{"StatisticName", versionStatistic}, {"Value", buildId}};
    Call("Client/UpdatePlayerStatistics", ToText({{"Statistics", nlohmann::json::array({version})}}),
         [](const Response<std::string>& response) {
             if (response)
                 spdlog::info("Statistics Updated: {}", versionStatistic);
             else // titles reject statistics from clients by default
                 spdlog::info("Statistics update Failed: {}", versionStatistic);
         });
}
