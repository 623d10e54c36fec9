#include "weapons/weapon_service.h"

#include "app/data_files.h"
#include "ecs/context.h"
#include "online/components.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

std::string Weapon(const std::string& patterns, int loadTime = 1, int startup = 0)
{
    return R"({"loadTime": )" + std::to_string(loadTime) + R"(, "startup": )" + std::to_string(startup) +
        R"(, "patterns": )" + patterns + "}";
}

TEST(ReadWeapons, APatternIsSeenFromItsCentre)
{
    const auto weapons = ReadWeapons(R"({"w": )" + Weapon(R"([[".#", "#@", "#."], ["@"]])", 3, 2) + "}");

    ASSERT_EQ(weapons.size(), 1u);
    EXPECT_EQ(weapons[0].key, "w");
    EXPECT_EQ(weapons[0].loadTime, 3);
    EXPECT_EQ(weapons[0].startup, 2);
    const auto& patterns = weapons[0].patterns->All();
    ASSERT_EQ(patterns.size(), 2u);
    EXPECT_THAT(*patterns[0], ElementsAre(Coordinate{-1, 0}, Coordinate{0, -1}, Coordinate{0, 0}, Coordinate{1, -1}));
    EXPECT_THAT(*patterns[1], ElementsAre(Coordinate{0, 0}));
}

TEST(ReadWeapons, LeavesOutWhatIsNotSound)
{
    const std::pair<const char*, std::string> cases[] = {
        {"no load time", R"({"startup": 0, "patterns": [["@"]]})"},
        {"a load time of 0", Weapon(R"([["@"]])", 0)},
        {"a start-up below 0", Weapon(R"([["@"]])", 1, -1)},
        {"no pattern", Weapon("[]")},
        {"an empty pattern", Weapon("[[]]")},
        {"no centre", Weapon(R"([["##"]])")},
        {"two centres", Weapon(R"([["@@"]])")},
        {"a second pattern without a centre", Weapon(R"([["@"], ["#"]])")},
        {"another sign", Weapon(R"([["@x"]])")},
        {"wider than the board", Weapon(R"([["@########"]])")},
        {"taller than the board", Weapon(R"([["@", "#", "#", "#", "#", "#", "#", "#", "#"]])")},
        {"not an object", "7"},
    };
    for (const auto& [name, weapon] : cases) {
        SCOPED_TRACE(name);
        const auto weapons = ReadWeapons(R"({"wrong": )" + weapon + R"(, "sound": )" + Weapon(R"([["@"]])") + "}");
        ASSERT_EQ(weapons.size(), 1u);
        EXPECT_EQ(weapons[0].key, "sound");
    }
    EXPECT_THAT(ReadWeapons("{"), IsEmpty());
}

TEST(ReadWeapons, TheGameHasNineWeapons)
{
    std::vector<std::string> keys;
    for (const WeaponData& weapon : ReadWeapons(DataFiles().at("weapons")))
        keys.push_back(weapon.key);
    EXPECT_THAT(keys,
                testing::UnorderedElementsAre("weaponAirStrike", "weaponBomb", "weaponDrone", "weaponHelicopter",
                                              "weaponRocketFire", "weaponRocketFireXL", "weaponScatter",
                                              "weaponTorpedo", "weaponTrio"));
}

TEST(WeaponPatterns, AreGivenOutInTurn)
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

struct WeaponServiceTest : testing::Test {
    WeaponService Service(int weapons, std::vector<std::string> slots)
    {
        std::string json;
        for (int i = 0; i < weapons; ++i)
            json += (i ? ", \"" : "{\"") + std::to_string(i) + "\": " + Weapon(R"([["@"]])");
        return {game, ReadWeapons(json + "}"), std::move(slots)};
    }

    Context game{"Game"};
};

TEST_F(WeaponServiceTest, AMatchNeedsAsManyWeaponsAsThereAreUpToFour)
{
    struct Case {
        int weapons;
        std::vector<std::string> slots;
        int required;
        bool enough;
    };
    const Case cases[] = {
        {6, {"0", "1", "2", "3"}, 4, true},
        {6, {"0", "", "2", "3"}, 4, false},
        {2, {"", "1", "0", ""}, 2, true},
        {3, {"0", "", "2", ""}, 3, false},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(testing::PrintToString(test.slots));
        const WeaponService service = Service(test.weapons, test.slots);
        EXPECT_EQ(service.GetRequiredWeaponsAmount(), test.required);
        EXPECT_EQ(service.HasEnoughEquippedWeapons(), test.enough);
    }
}

TEST_F(WeaponServiceTest, FreeSlotsAreNoWeapons)
{
    const WeaponService service = Service(4, {"2", "", "0", ""});
    EXPECT_THAT(service.GetEquippedWeaponsKeys(), ElementsAre("2", "0"));

    EXPECT_THAT(service.GetBotEquippedWeaponsKeys(), IsEmpty()) << "no opponent yet";
    const Entity opponent = game.Create();
    opponent.Add<PlayerPropertyOwner>(data::PlayerPropertyOwner::NonSelf);
    EXPECT_THAT(service.GetBotEquippedWeaponsKeys(), IsEmpty()) << "it has told nothing";
    opponent.Add<WeaponListPlayerProperty>(std::vector<std::string>{"1", "", "3"});
    EXPECT_THAT(service.GetBotEquippedWeaponsKeys(), ElementsAre("1", "3"));
}

TEST_F(WeaponServiceTest, AnUnknownKeyIsAnError)
{
    const WeaponService service = Service(1, {});
    EXPECT_TRUE(service.IsWeapon("0"));
    EXPECT_FALSE(service.IsWeapon("Default"));
    EXPECT_THROW(service.GetWeapon("Default"), std::out_of_range);
}

} // namespace
