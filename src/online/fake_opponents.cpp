#include "online/fake_opponents.h"

#include "board/ships.h"
#include "collection/shelf.h"
#include "platform/random.h"

#include <nlohmann/json.hpp>
#include <spdlog/spdlog.h>

#include <algorithm>

namespace {

using Json = nlohmann::ordered_json;

std::optional<FakeOnlinePlayerData> Read(const Json& json)
{
    try {
        return FakeOnlinePlayerData{
            .username = json.at("Username"),
            .island = json.at("Island"),
            .level = json.at("Level"),
            .avatarKey = json.at("AvatarKey"),
            .frameKey = json.at("FrameKey"),
            .titleKey = json.at("TitleKey"),
            .weapons = json.at("Weapons"),
            .shipSkins = json.at("ShipSkins"),
        };
    } catch (const std::exception& error) {
        spdlog::warn("An opponent's profile is left out: {}", error.what());
        return std::nullopt;
    }
}

} // namespace

std::vector<FakeOnlinePlayerData> ReadFakeOpponents(std::string_view text)
{
    std::vector<FakeOnlinePlayerData> opponents;
    const Json json = Json::parse(text, nullptr, false);
    if (!json.is_array())
        spdlog::error("The opponents' profiles are not a JSON list");
    else
        for (const Json& profile : json)
            if (auto opponent = Read(profile))
                opponents.push_back(std::move(*opponent));
    return opponents;
}

const FakeOnlinePlayerData& ChooseFakeOpponent(std::vector<FakeOnlinePlayerData>& opponents, int islandId,
                                               int weaponCount, std::string_view playersAvatar)
{
    if (opponents.empty())
        throw std::invalid_argument("There is no opponent's profile to choose from");
    const auto isStranger = [&](const FakeOnlinePlayerData& opponent) { return opponent.avatarKey != playersAvatar; };
    const auto fits = [&](const FakeOnlinePlayerData& opponent) {
        return isStranger(opponent) && opponent.island == islandId + 1 && std::ssize(opponent.weapons) == weaponCount;
    };
    auto chosen = std::ranges::find_if(opponents, fits);
    if (chosen == opponents.end())
        chosen = std::ranges::find_if(opponents, isStranger);
    if (chosen == opponents.end())
        chosen = opponents.begin();
    std::rotate(chosen, chosen + 1, opponents.end());
    return opponents.back();
}

std::string ToJson(const FakeOnlinePlayerData& opponent)
{
    return Json{
        {"Username", opponent.username},   {"Island", opponent.island},       {"Level", opponent.level},
        {"AvatarKey", opponent.avatarKey}, {"FrameKey", opponent.frameKey},   {"TitleKey", opponent.titleKey},
        {"Weapons", opponent.weapons},     {"ShipSkins", opponent.shipSkins},
    }
        .dump();
}

std::optional<FakeOnlinePlayerData> ParseFakeOpponent(std::string_view text)
{
    return Read(Json::parse(text, nullptr, false));
}

FakeOnlinePlayerData InventFakeOpponent(const Catalog& catalog, int islandId, Random& random)
{
    constexpr int firstLevels[] = {1, 5, 10, 15, 20, 25, 35, 51}; // of each island, and of none
    const int level = firstLevels[islandId] + random.Below(firstLevels[islandId + 1] - firstLevels[islandId]);
    const auto within = [&](std::string_view store) {
        std::vector<std::string> keys;
        for (const Offer& offer : ReadShelf(catalog, store))
            if (offer.island <= islandId && offer.level <= level)
                keys.push_back(offer.item->key);
        return keys;
    };

    std::vector<std::string> weapons = within("weaponItems"), skins;
    random.Shuffle(weapons);
    weapons.resize(std::min<std::size_t>(weapons.size(), 1 + random.Below(3)));
    for (std::size_t ship = 0; ship < shipKinds.size(); ++ship) {
        std::vector<std::string> looks = within(KindOf(ShipSkin(ship)).store);
        if (looks.size() > 1)
            looks.erase(looks.begin()); // everybody has the first
        skins.push_back(random.Pick(looks));
    }
    return {.island = islandId + 1,
            .level = level,
            .avatarKey = random.Pick(within("profileAvatarItem")),
            .frameKey = random.Pick(within("profileFrameItem")),
            .titleKey = random.Pick(within("profileTitleItem")),
            .weapons = std::move(weapons),
            .shipSkins = std::move(skins)};
}
