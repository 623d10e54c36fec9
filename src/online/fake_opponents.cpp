#include "online/fake_opponents.h"

#include "board/ships.h"
#include "collection/shelf.h"
#include "platform/json.h"
#include "platform/random.h"

#include <algorithm>
#include <array>

template <>
inline constexpr std::tuple form<FakeOnlinePlayerData>{
    Named{"Username", &FakeOnlinePlayerData::username}, Named{"Island", &FakeOnlinePlayerData::island},
    Named{"Level", &FakeOnlinePlayerData::level},       Named{"AvatarKey", &FakeOnlinePlayerData::avatarKey},
    Named{"FrameKey", &FakeOnlinePlayerData::frameKey}, Named{"TitleKey", &FakeOnlinePlayerData::titleKey},
    Named{"Weapons", &FakeOnlinePlayerData::weapons},   Named{"ShipSkins", &FakeOnlinePlayerData::shipSkins}};

std::vector<FakeOnlinePlayerData> ReadFakeOpponents(std::string_view json)
{
    return ReadJson<std::vector<FakeOnlinePlayerData>>(json).value();
}

FakeOnlinePlayerData ChooseFakeOpponent(const std::vector<FakeOnlinePlayerData>& opponents, int islandId,
                                        int weaponCount, Random& random)
{
    std::vector<FakeOnlinePlayerData> fitting;
    std::ranges::copy_if(opponents, std::back_inserter(fitting), [&](const FakeOnlinePlayerData& opponent) {
        return opponent.island == islandId + 1 && std::ssize(opponent.weapons) == weaponCount;
    });
    return random.Pick(fitting.empty() ? opponents : fitting);
}

std::string ToJson(const FakeOnlinePlayerData& opponent) { return WriteJson(opponent); }

std::optional<FakeOnlinePlayerData> ParseFakeOpponent(std::string_view text)
{
    auto opponent = ReadJson<FakeOnlinePlayerData>(text);
    return opponent && opponent->island > 0 ? opponent : std::nullopt;
}

FakeOnlinePlayerData CreateFakeOpponent(const Catalog& catalog, int islandId, Random& random)
{
    constexpr std::array firstLevels{1, 5, 10, 15, 20, 25, 35, 51}; // for each island; the last value is an upper limit
    const int first = firstLevels.at(islandId), next = firstLevels.at(islandId + 1);
    const int level = first + random.Below(next - first);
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
            looks.erase(looks.begin()); // every player has the first one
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
