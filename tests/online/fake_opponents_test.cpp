#include "online/fake_opponents.h"

#include "app/data_files.h"
#include "collection/shelf.h"
#include "platform/random.h"

#include <gmock/gmock.h>
#include <set>

namespace {

using testing::ElementsAre;

FakeOnlinePlayerData Opponent(std::string name, int island, std::vector<std::string> weapons)
{
    return {.username = std::move(name), .island = island, .level = 3, .weapons = std::move(weapons)};
}

TEST(FakeOpponentsTest, ExistForEveryIslandAndLoadout)
{
    const auto opponents = ReadFakeOpponents(DataFiles().at("opponents"));
    std::set<std::string> names;
    std::set<std::pair<int, std::size_t>> found;
    for (const FakeOnlinePlayerData& opponent : opponents) {
        SCOPED_TRACE(opponent.username);
        EXPECT_TRUE(names.insert(opponent.username).second) << "duplicate name";
        EXPECT_EQ(std::set(opponent.weapons.begin(), opponent.weapons.end()).size(), opponent.weapons.size());
        EXPECT_EQ(opponent.shipSkins.size(), 5u);
        found.emplace(opponent.island, opponent.weapons.size());
    }
    for (int island = 1; island <= std::ssize(ReadCatalog(DataFiles()).islands); ++island)
        for (std::size_t weapons = 0; weapons <= 4; ++weapons)
            EXPECT_TRUE(found.contains({island, weapons})) << "island " << island << ", " << weapons << " weapons";
}

TEST(FakeOpponentsTest, AreChosenByIslandAndWeapons)
{
    const std::vector opponents{Opponent("Ava", 1, {}), Opponent("Omid", 1, {"a"}), Opponent("Sara", 2, {"b", "c"}),
                                Opponent("Kian", 1, {"d"})};
    Random random(1);
    const auto meet = [&](int islandId, int weapons) {
        std::set<std::string> met;
        for (int match = 0; match < 100; ++match)
            met.insert(ChooseFakeOpponent(opponents, islandId, weapons, random).username);
        return met;
    };
    EXPECT_THAT(meet(0, 1), ElementsAre("Kian", "Omid"));
    EXPECT_THAT(meet(0, 0), ElementsAre("Ava"));
    EXPECT_THAT(meet(1, 2), ElementsAre("Sara"));
    EXPECT_THAT(meet(1, 1), ElementsAre("Ava", "Kian", "Omid", "Sara")) << "any opponent if none matches";
}

TEST(FakeOpponentsTest, GeneratedProfilesAreConsistent)
{
    const Catalog catalog = ReadCatalog(DataFiles());
    std::map<std::string, Offer> offers;
    for (const char* store :
         {"weaponItems", "profileAvatarItem", "profileFrameItem", "profileTitleItem", "shipKorvaneItem",
          "shipSubmarineItem", "shipCarrierItem", "shipDestroyerItem", "shipCrusierItem"})
        for (const Offer& offer : ReadShelf(catalog, store))
            offers[offer.item->key] = offer;
    Random random(3);
    std::set<std::string> all;
    for (int draw = 0; draw < 700; ++draw) {
        const FakeOnlinePlayerData one = CreateFakeOpponent(catalog, draw % 7, random);
        ASSERT_EQ(one.island, draw % 7 + 1);
        ASSERT_TRUE(one.weapons.size() >= 1 && one.weapons.size() <= 3 && one.shipSkins.size() == 5);
        std::vector<std::string> his{one.avatarKey, one.frameKey, one.titleKey};
        his.insert(his.end(), one.weapons.begin(), one.weapons.end());
        his.insert(his.end(), one.shipSkins.begin(), one.shipSkins.end());
        for (const std::string& key : his) {
            ASSERT_TRUE(offers.contains(key)) << key;
            EXPECT_LT(offers[key].island, one.island) << key;
            EXPECT_LE(offers[key].level, one.level) << key;
        }
        all.insert(his.begin(), his.end());
    }
    EXPECT_EQ(all.size() + 5, offers.size()) << "all items except the first skin of each ship";
}

TEST(FakeOpponentsTest, AreStoredAsText)
{
    const FakeOnlinePlayerData opponent{"Sara",    2, 6, "avatar1", "frame2", "title3", {"weaponBomb", "weaponTrio"},
                                        {"k", "s"}};
    const std::string text = R"({"Username":"Sara","Island":2,"Level":6,"AvatarKey":"avatar1","FrameKey":"frame2",)"
                             R"("TitleKey":"title3","Weapons":["weaponBomb","weaponTrio"],"ShipSkins":["k","s"]})";
    EXPECT_EQ(ToJson(opponent), text);
    ASSERT_TRUE(ParseFakeOpponent(text));
    EXPECT_EQ(ToJson(*ParseFakeOpponent(text)), text);
    for (const char* damaged : {"", "[]", "null", R"({"Username":"Sara"})"})
        EXPECT_FALSE(ParseFakeOpponent(damaged)) << damaged;
}

} // namespace
