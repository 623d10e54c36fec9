#include "bot/components.h"
#include "match/match_game.h"
#include "weapons/components.h"
#include "weapons/firing.h"
#include "weapons/sides.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct FiringTest : testing::Test, MatchGame {
    FiringTest()
    {
        weapon.Add<WeaponKey>(std::string(GameConfig::Default));
        weapon.Set<CurrentWeapon>();
        weapon.Set<BotCurrentWeapon>();
        PlayerWith(2).Set<Bot>();
    }

    void Fire(std::vector<int> tiles)
    {
        for (const Entity tile : app.game.With<TileSelected>())
            tile.Clear<TileSelected>();
        for (const int tile : tiles)
            GetTile<OtherPlayerTile>(app.game, tile).Set<TileSelected>();
        app.game.Create().Set<FireButton>();
        Frame();
    }

    std::vector<FiredTilesData> shots;
    const Subscription fired =
        app.game.OnAdded<FiredTiles>([this](const FiredTiles& shot) { shots.push_back(shot.value); });
    const Entity weapon = app.game.Create();
};

TEST_F(FiringTest, PlayerFiresAtTargetedTiles)
{
    GiveTurn(1, 3);
    Fire({18, 19, 26});
    EXPECT_THAT(shots, ElementsAre(FiredTilesData{.receiverId = 2, .senderId = 1, .tilesId = {18, 19, 26}}));
}

TEST_F(FiringTest, BotFiresAtPlayersBoard)
{
    GiveTurn(2, 3);
    GetTile<SelfPlayerTile>(app.game, 5).Set<TileSelected>();
    FireWeapon<BotSide>(app);
    Frame();
    EXPECT_THAT(shots, ElementsAre(FiredTilesData{.receiverId = 1, .senderId = 2, .tilesId = {5}}));
}

TEST_F(FiringTest, FiringRequiresTurnAndTarget)
{
    GiveTurn(2, 3);
    Fire({18});
    GiveTurn(1, 3);
    Fire({});
    EXPECT_TRUE(shots.empty());
}

TEST_F(FiringTest, NextShotWaitsForConfirmation)
{
    GiveTurn(1, 3);
    Fire({18});
    Fire({19});
    EXPECT_EQ(shots.size(), 1);
    GiveTurn(1, 2);
    Fire({19});
    EXPECT_EQ(shots.size(), 2);
}

TEST_F(FiringTest, DoesNotFireAtDestroyedTilesOnly)
{
    for (const int tile : {18, 19})
        GetTile<OtherPlayerTile>(app.game, tile).Set<Destroyed>();
    GiveTurn(1, 3);
    Fire({18, 19});
    EXPECT_TRUE(shots.empty());
    Fire({18, 20});
    EXPECT_EQ(shots.size(), 1) << "one tile was intact";
}

TEST_F(FiringTest, SpecialWeaponIsDeselectedAfterFiring)
{
    weapon.Replace<WeaponKey>("weaponTrio");
    weapon.Add<WeaponCenter>(18);
    const Entity standard = app.game.Create();
    standard.Add<WeaponKey>(std::string(GameConfig::Default));
    standard.Set<Weapon>();
    GiveTurn(2, 3);
    Fire({18, 19, 26});
    EXPECT_TRUE(weapon.Has<CurrentWeapon>()) << "firing outside the turn does not use up the weapon";
    GiveTurn(1, 3);
    Fire({18, 19, 26});
    EXPECT_FALSE(weapon.Has<CurrentWeapon>());
    GiveTurn(1, 2);
    Fire({18, 19, 26});
    EXPECT_EQ(shots.size(), 1) << "a deselected weapon does not fire";
}

} // namespace
