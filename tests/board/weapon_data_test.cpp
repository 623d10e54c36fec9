#include "board/weapon_data.h"

#include "collection/test_economy.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

std::string Weapon(const std::string& patterns, int loadTime = 1, int startup = 0)
{
    return R"({"loadTime": )" + std::to_string(loadTime) + R"(, "startup": )" + std::to_string(startup) +
        R"(, "patterns": )" + patterns + "}";
}

TEST(ReadWeapons, PatternIsRelativeToCentre)
{
    const auto weapons = ReadWeapons(R"({"w": )" + Weapon(R"([[".#", "#@", "#."], ["@#"]])", 3, 2) + "}");

    ASSERT_EQ(weapons.size(), 1u);
    EXPECT_EQ(weapons[0].key, "w");
    EXPECT_EQ(weapons[0].loadTime, 3);
    EXPECT_EQ(weapons[0].startup, 2);
    const auto& patterns = weapons[0].patterns->All();
    ASSERT_EQ(patterns.size(), 2u);
    EXPECT_THAT(*patterns[0], ElementsAre(Coordinate{-1, 0}, Coordinate{0, -1}, Coordinate{0, 0}, Coordinate{1, -1}));
    EXPECT_THAT(*patterns[1], ElementsAre(Coordinate{0, 0}, Coordinate{0, 1}));
}

TEST(ReadWeapons, IgnoresInvalidWeapons)
{
    const std::pair<const char*, std::string> cases[] = {
        {"no load time", R"({"startup": 0, "patterns": [["@#"]]})"},
        {"a load time of 0", Weapon(R"([["@#"]])", 0)},
        {"a start-up below 0", Weapon(R"([["@#"]])", 1, -1)},
        {"a start-up as long as the load time", Weapon(R"([["@#"]])", 3, 3)},
        {"a single tile", Weapon(R"([["@"]])")},
        {"a single tile after rotating", Weapon(R"([["@#"], ["@"]])")},
        {"the shape of another weapon", Weapon(R"([["@#"], ["##", "#@"]])")},
        {"no pattern", Weapon("[]")},
        {"an empty pattern", Weapon("[[]]")},
        {"no centre", Weapon(R"([["##"]])")},
        {"two centres", Weapon(R"([["@@"]])")},
        {"a second pattern without a centre", Weapon(R"([["@#"], ["##"]])")},
        {"an invalid character", Weapon(R"([["@x"]])")},
        {"wider than the board", Weapon(R"([["@########"]])")},
        {"taller than the board", Weapon(R"([["@", "#", "#", "#", "#", "#", "#", "#", "#"]])")},
        {"not an object", "7"},
    };
    for (const auto& [name, weapon] : cases) {
        SCOPED_TRACE(name);
        const auto weapons =
            ReadWeapons(R"({"sound": )" + Weapon(R"([["#@", "##"]])") + R"(, "wrong": )" + weapon + "}");
        ASSERT_EQ(weapons.size(), 1u);
        EXPECT_EQ(weapons[0].key, "sound");
    }
    EXPECT_THAT(ReadWeapons("{"), IsEmpty());
}

TEST(ReadWeapons, AcceptsAllWeaponsOfTheGame)
{
    std::vector<std::string> keys, owned;
    for (const WeaponData& weapon : ReadWeapons(DataFiles().at("weapons")))
        keys.push_back(weapon.key);
    for (const auto* weapon : TestEconomy::TheCatalog().Tagged<data::InventoryItemDefinition>("Weapon"))
        owned.push_back(weapon->key);
    EXPECT_THAT(keys, testing::UnorderedElementsAreArray(owned));
}

TEST(WeaponPatterns, AreSelectedInTurn)
{
    WeaponPatterns patterns({{{0, 0}}, {{0, 1}}, {{0, 2}}});
    const auto& all = patterns.All();

    EXPECT_EQ(patterns.Default(), all[0]);
    EXPECT_EQ(patterns.Next(), all[1]);
    EXPECT_EQ(patterns.Next(), all[2]);
    EXPECT_EQ(patterns.Next(), all[0]);
    EXPECT_EQ(patterns.Next(), all[1]);
    EXPECT_EQ(patterns.Default(), all[0]);
}

} // namespace
