#include "online/player_profile.h"

#include "app/app.h"
#include "app/utility.h"
#include "board/weapon_data.h"
#include "online/components.h"
#include "player/username.h"

#include <algorithm>
#include <cctype>
#include <nlohmann/json.hpp>
#include <spdlog/spdlog.h>

namespace {

using Json = nlohmann::ordered_json;

std::string Text(Json value)
{
    return Json{{"value", std::move(value)}}.dump(-1, ' ', false, Json::error_handler_t::replace);
}

Json Skins(const std::map<ShipSkin, std::string>& skins)
{
    Json named = Json::object();
    for (const auto& [ship, skin] : skins)
        named[KindOf(ship).profile] = skin;
    return named;
}

std::map<ShipSkin, std::string> ReadSkins(const Json& named)
{
    std::map<ShipSkin, std::string> skins;
    for (const ShipKind& ship : shipKinds)
        if (named.contains(ship.profile))
            skins[ship.skin] = named.at(ship.profile);
    return skins;
}

std::string ReadName(const std::string& text)
{
    std::string name = ReadUsername(text);
    Require(!name.empty(), "not a valid name");
    return name;
}

/// Only letters and digits are allowed, because the key is used to find a picture.
std::string ReadKey(const std::string& key)
{
    Require(std::ranges::all_of(key, [](unsigned char sign) { return std::isalnum(sign); }), "not a valid key");
    return key;
}

std::vector<std::string> ReadWeapons(const Json& keys)
{
    Require(keys.size() <= WeaponSlots, "too many weapons");
    std::vector<std::string> weapons;
    for (const Json& key : keys)
        weapons.push_back(ReadKey(key));
    return weapons;
}

/// The level is encoded as a string inside the JSON text.
int ReadLevel(const std::string& digits)
{
    const std::optional<int> level = ParseInteger(digits);
    Require(level && *level >= 0, "not a valid level");
    return *level;
}

} // namespace

Entity ProfileOf(App& app, data::PlayerPropertyOwner owner)
{
    if (const Entity profile = app.game.Find<PlayerPropertyOwner>(owner))
        return profile;
    const Entity profile = app.game.Create();
    profile.Add<PlayerPropertyOwner>(owner);
    return profile;
}

realtime::Properties ToProperties(const PlayerPropertySpots& profile)
{
    return {
        {"1", Text(profile.username)}, {"2", Text(std::to_string(profile.level))},
        {"3", Text(profile.titleKey)}, {"4", Text(profile.avatarKey)},
        {"5", Text(profile.frameKey)}, {"6", Text(Skins(profile.shipSkins))},
        {"7", Text(profile.weapons)},
    };
}

void ReadProperty(PlayerPropertySpots& profile, std::string_view key, std::string_view text)
{
    if (key.size() != 1 || key < "1" || key > "7")
        return;
    try {
        const Json property = Json::parse(text);
        const Json& value = property.at("value"); // not a copy: copying deeply nested values overflows the stack
        switch (key.front()) {
        case '1':
            profile.username = ReadName(value);
            break;
        case '2':
            profile.level = ReadLevel(value);
            break;
        case '3':
            profile.titleKey = ReadKey(value);
            break;
        case '4':
            profile.avatarKey = ReadKey(value);
            break;
        case '5':
            profile.frameKey = ReadKey(value);
            break;
        case '6':
            profile.shipSkins = ReadSkins(value);
            break;
        case '7':
            profile.weapons = ReadWeapons(value);
            break;
        }
    } catch (const std::exception& error) {
        spdlog::warn("Ignored invalid player property \"{}\": {}", key, error.what());
    }
}
