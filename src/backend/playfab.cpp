#include "backend/playfab.h"

#include "app/build.h"
#include "app/json.h"

#include <spdlog/spdlog.h>

#include <algorithm>

namespace {

constexpr const char* versionStatistic = "AppVersion";

struct TitleInfo {
    std::string displayName;
};

struct AccountInfo {
    TitleInfo title;
};

struct Payload {
    TextMap titleData;
    std::vector<PlayfabStatistic> statistics;
    std::vector<PlayfabItem> inventory;
    AccountInfo account;
};

struct EntityToken {
    std::string text;
};

struct LoginResult {
    std::string ticket;
    EntityToken entityToken;
    std::string playerId;
    bool isNew = false;
    Payload payload;
};

struct Refusal {
    std::string error;
    std::string errorMessage;
};

} // namespace

template <>
inline constexpr std::tuple form<TitleInfo>{Named{"DisplayName", &TitleInfo::displayName}};

template <>
inline constexpr std::tuple form<AccountInfo>{Named{"TitleInfo", &AccountInfo::title}};

template <>
inline constexpr std::tuple form<PlayfabStatistic>{Named{"StatisticName", &PlayfabStatistic::name},
                                                   Named{"Value", &PlayfabStatistic::value}};

template <>
inline constexpr std::tuple form<PlayfabItem>{
    Named{"ItemInstanceId", &PlayfabItem::id}, Named{"ItemId", &PlayfabItem::itemId},
    Named{"ItemClass", &PlayfabItem::itemClass}, Named{"Annotation", &PlayfabItem::annotation},
    Named{"CustomData", &PlayfabItem::customData}};

template <>
inline constexpr std::tuple form<Payload>{
    Named{"TitleData", &Payload::titleData}, Named{"PlayerStatistics", &Payload::statistics},
    Named{"UserInventory", &Payload::inventory}, Named{"AccountInfo", &Payload::account}};

template <>
inline constexpr std::tuple form<EntityToken>{Named{"EntityToken", &EntityToken::text}};

template <>
inline constexpr std::tuple form<LoginResult>{
    Named{"SessionTicket", &LoginResult::ticket}, Named{"EntityToken", &LoginResult::entityToken},
    Named{"PlayFabId", &LoginResult::playerId}, Named{"NewlyCreated", &LoginResult::isNew},
    Named{"InfoResultPayload", &LoginResult::payload}};

template <>
inline constexpr std::tuple form<Refusal>{Named{"error", &Refusal::error},
                                          Named{"errorMessage", &Refusal::errorMessage}};

Playfab::Playfab(PlayfabTitle title, std::string deviceId, Http& http, std::function<void(const TextMap&)> follow)
    : title(std::move(title)), deviceId(std::move(deviceId)), http(http), follow(std::move(follow))
{
}

void Playfab::Update(double seconds)
{
    retry.Pass(seconds);
    if (!title.id.empty() && !login && !isAsking && retry.IsDue())
        LogIn();
}

void Playfab::SetPushToken(std::string token)
{
    pushToken = std::move(token);
    if (login)
        RegisterDevice();
}

void Playfab::Call(const std::string& path, const std::string& json, Then<std::string> then)
{
    const bool isForGroups = path.starts_with("Group/");
    const PlayfabLogin& known = login ? *login : PlayfabLogin();
    const Http::Request request{"POST",
                                title.url + "/" + path,
                                isForGroups ? known.entityToken : known.ticket,
                                json,
                                "",
                                isForGroups ? "X-EntityToken" : "X-Authorization"};
    http.Send(request, [then](const Http::Answer& answer) {
        const auto parsed = nlohmann::json::parse(answer.text, nullptr, false);
        if (answer.status == 200 && parsed.is_object() && parsed.contains("data"))
            return then(ToText(parsed["data"]));
        const Refusal refusal = ValueOf<Refusal>(parsed).value_or(Refusal{"", answer.text});
        then(Failure{answer.status == 0 || answer.status >= 500 ? Reason::NoAnswer : Reason::Invalid,
                     refusal.error + " " + refusal.errorMessage});
    });
}

void Playfab::LogIn()
{
    isAsking = true;
    const nlohmann::json wishes = {{"GetPlayerProfile", true},  {"GetPlayerStatistics", true},
                                   {"GetTitleData", true},      {"GetUserData", true},
                                   {"GetUserInventory", true},  {"GetUserVirtualCurrency", true},
                                   {"GetUserAccountInfo", true}};
    const nlohmann::json request = {{"TitleId", title.id},
                                    {"AndroidDeviceId", deviceId},
                                    {"CreateAccount", true},
                                    {"InfoRequestParameters", wishes}};
    Call("Client/LoginWithAndroidDeviceID", ToText(request), [this](const Answer<std::string>& answer) {
        isAsking = false;
        const auto result = answer ? ReadJson<LoginResult>(*answer) : std::nullopt;
        if (!result || result->ticket.empty()) {
            spdlog::warn("The second account can't be reached: {}", answer.failure.message);
            return retry.Fail();
        }
        const Payload& payload = result->payload;
        login = {result->ticket,
                 result->entityToken.text,
                 result->playerId,
                 result->isNew,
                 payload.account.title.displayName,
                 payload.titleData,
                 payload.statistics,
                 payload.inventory};
        Welcome();
    });
}

void Playfab::Welcome()
{
    if (!pushToken.empty())
        RegisterDevice();
    follow(login->titleData);
    const bool isKnown = std::ranges::any_of(login->statistics, [](const PlayfabStatistic& one) {
        return one.name == versionStatistic && one.value == buildId;
    });
    if (isKnown)
        return;
    const nlohmann::json version = {{"StatisticName", versionStatistic}, {"Value", buildId}};
    Call("Client/UpdatePlayerStatistics", ToText({{"Statistics", nlohmann::json::array({version})}}),
         [](const Answer<std::string>& answer) {
             if (!answer) // as a title refuses it from games, unless told otherwise
                 spdlog::debug("The build stays unknown: {}", answer.failure.message);
         });
}

void Playfab::RegisterDevice()
{
    const nlohmann::json request = {{"DeviceToken", pushToken},
                                    {"SendPushNotificationConfirmation", true},
                                    {"ConfirmationMessage", "Push notifications registered successfully"}};
    Call("Client/AndroidDevicePushNotificationRegistration", ToText(request), [](const Answer<std::string>& answer) {
        if (!answer)
            spdlog::warn("There will be no push messages: {}", answer.failure.message);
    });
}
