#include "backend/profile.h"

#include "platform/json.h"
#include "player/username.h"

#include <algorithm>
#include <cctype>

template <>
inline constexpr std::tuple form<PublicProfile>{
    Named{"id", &PublicProfile::id},
    Named{"displayname", &PublicProfile::displayName},
    Named{"username", &PublicProfile::userName},
    Named{"avataritemkey", &PublicProfile::avatarItemKey},
    Named{"borderitemkey", &PublicProfile::borderItemKey},
    Named{"metadata", &PublicProfile::metaData},
};

std::string ProfileText(const PublicProfile& profile)
{
    using Json = nlohmann::ordered_json;
    const auto text = [](const std::string& value) { return value.empty() ? Json() : Json(value); };
    const Json json = {{"id", text(profile.id)},
                       {"DisplayName", text(profile.displayName)},
                       {"UserName", text(profile.userName)},
                       {"AvatarItemKey", text(profile.avatarItemKey)},
                       {"borderItemKey", text(profile.borderItemKey)},
                       {"MetaData", profile.metaData}};
    return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

PublicProfile ParseProfile(std::string_view text)
{
    const auto json = nlohmann::json::parse(text, nullptr, false);
    auto members = nlohmann::json::object();
    if (!json.is_object())
        return {};
    for (const auto& [name, value] : json.items()) {
        std::string small = name;
        std::ranges::transform(small, small.begin(), [](unsigned char letter) { return std::tolower(letter); });
        if (!value.is_null())
            members[small] = value;
    }
    auto profile = ValueOf<PublicProfile>(members).value_or(PublicProfile());
    profile.displayName = ReadUsername(profile.displayName);
    return profile.displayName.empty() ? PublicProfile() : profile;
}
