#include "weapons/weapon_service.h"

#include "app/data_files.h"
#include "collection/loadout.h"
#include "collection/test_economy.h"
#include "ecs/context.h"
#include "online/components.h"
#include "weapons/components.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct WeaponServiceTest : testing::Test {
    Context game{"Game"};
    TestEconomy player;
    Inventory& inventory = player.economy->inventory;
    WeaponService service{game, inventory, ReadWeapons(DataFiles().at("weapons"))};
};

TEST_F(WeaponServiceTest, MatchRequiresAllOwnedWeaponsUpToFour)
{
    const struct {
        const char* gift;
        int required;
        bool isEnough; ///< before the player equips it
    } cases[] = {
        {"weaponDrone", 3, false}, {"weaponDrone", 3, true}, {"weaponTorpedo", 4, false}, {"weaponScatter", 4, true}};
    EXPECT_EQ(service.GetRequiredWeaponsAmount(), 2);
    for (const auto& [gift, required, isEnough] : cases) {
        SCOPED_TRACE(gift);
        inventory.Create(TestEconomy::Get(gift));
        EXPECT_EQ(service.GetRequiredWeaponsAmount(), required);
        EXPECT_EQ(service.HasEnoughEquippedWeapons(), isEnough);
        Equip(inventory, &TestEconomy::Get(gift));
        EXPECT_TRUE(service.HasEnoughEquippedWeapons());
    }
}

TEST_F(WeaponServiceTest, IgnoresFreeSlots)
{
    inventory.Create(TestEconomy::Get("weaponDrone"));
    Equip(inventory, &TestEconomy::Get("weaponDrone"));
    Remove(inventory, &TestEconomy::Get("weaponBomb"));
    EXPECT_THAT(service.GetEquippedWeaponsKeys(), ElementsAre("weaponTrio", "weaponDrone"));

    EXPECT_THAT(service.GetBotEquippedWeaponsKeys(), IsEmpty()) << "there is no opponent yet";
    const Entity opponent = game.Create();
    opponent.Add<PlayerPropertyOwner>(data::PlayerPropertyOwner::NonSelf);
    EXPECT_THAT(service.GetBotEquippedWeaponsKeys(), IsEmpty()) << "the opponent's profile is unknown";
    opponent.Add<WeaponListPlayerProperty>(std::vector<std::string>{"1", "", "3"});
    EXPECT_THAT(service.GetBotEquippedWeaponsKeys(), ElementsAre("1", "3"));
}

TEST_F(WeaponServiceTest, UnknownKeyThrows)
{
    EXPECT_TRUE(service.IsWeapon("weaponTrio"));
    EXPECT_FALSE(service.IsWeapon("Default"));
    EXPECT_THROW(service.GetWeapon("Default"), std::out_of_range);
}

} // namespace
