#include "weapons/features.h"

#include "board/lookup.h"
#include "collection/test_economy.h"
#include "headless_game.h"
#include "match/components.h"
#include "match/match_facts.h"
#include "online/components.h"
#include "weapons/handling.h"
#include "weapons/weapon_bar.h"
#include "weapons/weapon_service.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using testing::UnorderedElementsAre;

/// The weapons of a match between the player and the bot. Tests create the turns, shots and hits.
struct WeaponsTest : testing::Test {
    WeaponsTest()
    {
        Arm(app.economy, {"weaponRocketFire", "weaponTorpedo", "weaponAirStrike", "weaponScatter"});
        for (int id = 0; id < GameConfig::TileCount; ++id) {
            CreateTile<SelfPlayerTile>(id);
            CreateTile<OtherPlayerTile>(id);
        }
        const Entity profile = game.Create();
        profile.Add<PlayerPropertyOwner>(data::PlayerPropertyOwner::NonSelf);
        profile.Add<WeaponListPlayerProperty>(std::vector<std::string>{"weaponTorpedo", "weaponBomb"});
        self.Add<PlayerID>(1);
        bot.Add<PlayerID>(2);
        self.Set<SelfPlayer>();
        self.Set<BoardInitialized>();
        bot.Set<OtherPlayer>();
        bot.Set<Bot>();
        Frame();
    }

    template <class Board>
    void CreateTile(int id)
    {
        const Entity tile = game.Create();
        tile.Set<Board>();
        tile.Add<TileId>(id);
    }

    void Frame()
    {
        features.Run();
        game.EndFrame();
    }

    /// Sets the load times as reported by the room.
    void Say(Entity player, std::map<std::string, int> loads)
    {
        MatchFacts match;
        match[player.Get<PlayerID>().value].loads = std::move(loads);
        game.Replace<RoomMatch>(std::make_shared<const MatchFacts>(std::move(match)));
        Frame();
    }

    void GiveTurn(Entity player, int actions = GameConfig::TurnActionsCount)
    {
        if (const Entity before = game.Holder<Turn>(); before && before != player)
            before.Remove<Turn>();
        player.Replace<Turn>(actions);
        Frame();
    }

    template <class Side>
    Entity Owner()
    {
        return game.Holder<typename Side::Owner>();
    }

    template <class Side>
    std::string InHand()
    {
        const Entity weapon = game.Holder<typename Side::InHand>();
        return weapon ? weapon.Get<WeaponKey>().value : "";
    }

    /// Replaces the weapon's pattern.
    template <class Side>
    Entity Torpedo(std::vector<data::Pattern> patterns = {{{0, 0}, {0, 1}}, {{0, 0}, {1, 0}}})
    {
        const Entity weapon = GetWeapon<Side>(game, "weaponTorpedo");
        weapon.Replace<AllPatterns>(std::make_shared<WeaponPatterns>(patterns));
        weapon.Replace<CurrentPattern>(weapon.Get<AllPatterns>().value->Default());
        weapon.Replace<WeaponCoolDown>(0);
        return weapon;
    }

    void Choose(Entity weapon)
    {
        weapon.Replace<WeaponStatus>(WeaponsStatus::Selected);
        Frame();
    }

    void PressOn(int tile)
    {
        AimAt(app, PositionOf(tile));
        Frame();
    }

    template <class Board, class Mark = TileSelected>
    std::vector<int> Marked()
    {
        std::vector<int> tiles;
        for (const Entity tile : game.With<Board, Mark>())
            tiles.push_back(tile.template Get<TileId>().value);
        return tiles;
    }

    realtime::Rooms rooms{[] { return 0.0; }};
    HeadlessDevice device;
    App app{device, realtime::LinkTo(rooms), Random()};
    Context& game = app.game;
    Feature features = Feature(app)
                           .Include(WeaponsFeature(app))
                           .Include(BotWeaponFeature(app))
                           .Include(AimFeature(app))
                           .Include(FiringFeature(app));
    const Entity self = game.Create();
    const Entity bot = game.Create();
};

/// Tests that apply to the weapons of both sides.
template <class Side>
struct EitherSide : WeaponsTest {
};
using Sides = testing::Types<PlayerSide, BotSide>;
TYPED_TEST_SUITE(EitherSide, Sides);

TYPED_TEST(EitherSide, LoadsAndLocksAreTheRoomsWord)
{
    const Entity weapon = this->template Torpedo<TypeParam>();
    this->Say(this->template Owner<TypeParam>(), {{"weaponTorpedo", 2}, {"weaponBomb", 0}});
    EXPECT_EQ(weapon.Get<WeaponCoolDown>().value, 2);
    EXPECT_THAT((this->game.template With<DisableUntilNextRound>()), IsEmpty());

    this->Say(this->template Owner<TypeParam>(),
              {{"weaponTorpedo", this->app.weapons.GetWeapon("weaponTorpedo").loadTime}});
    for (const Entity each : this->game.template With<typename TypeParam::Weapon>())
        EXPECT_EQ(each.template Has<DisableUntilNextRound>(), !IsDefault(each)) << "after a special shot";
}

TYPED_TEST(EitherSide, TheDefaultWeaponComesBackAfterASpecialShot)
{
    const Entity owner = this->template Owner<TypeParam>();
    this->GiveTurn(owner);
    EXPECT_EQ(this->template InHand<TypeParam>(), "Default");
    GetDefaultWeapon<TypeParam>(this->game).template Clear<typename TypeParam::InHand>();
    this->GiveTurn(owner, 2);
    EXPECT_EQ(this->template InHand<TypeParam>(), "Default");
}

TYPED_TEST(EitherSide, TheAimOfTheNextShot)
{
    struct Case {
        const char* name;
        int actions;
        int lastHit;
        std::vector<int> destroyed;
        int aim;
    };
    const Case cases[] = {
        {"a turn starts at the centre", 3, 5, {}, 27},
        {"next to the destroyed centre", 3, 5, {27}, 28},
        {"on the other side of the centre", 3, 5, {27, 28}, 26},
        {"at the centre until the player has fired", 2, -1, {}, 27},
        {"next to the last tile shot at", 2, 5, {5}, 6},
        {"next to a corner", 1, 63, {63, 62}, 55},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        if (this->self.template Has<LastHitTile>())
            this->self.template Remove<LastHitTile>();
        if (test.lastHit >= 0)
            this->self.template Add<LastHitTile>(test.lastHit);
        for (const Entity tile : this->game.template With<typename TypeParam::Target>())
            tile.template Set<Destroyed>(std::ranges::count(test.destroyed, tile.template Get<TileId>().value) > 0);
        this->GiveTurn(this->template Owner<TypeParam>(), test.actions);
        EXPECT_THAT(this->template Marked<typename TypeParam::Target>(), ElementsAre(test.aim));
    }
}

TEST_F(WeaponsTest, OneWeaponIsSelected)
{
    GiveTurn(self);
    const Entity first = GetWeapon<PlayerSide>(game, "weaponRocketFire");
    const Entity second = Torpedo<PlayerSide>();
    const auto isOn = [](Entity weapon) { return weapon.Get<WeaponStatus>().value == WeaponsStatus::Selected; };

    Choose(first);
    Choose(second);
    EXPECT_EQ(InHand<PlayerSide>(), "weaponTorpedo");
    EXPECT_FALSE(isOn(first));
    Frame();
    EXPECT_EQ(InHand<PlayerSide>(), "weaponTorpedo") << "switching off the first weapon does not deselect the second";

    second.Replace<WeaponStatus>(WeaponsStatus::DeSelected);
    Frame();
    EXPECT_EQ(InHand<PlayerSide>(), "Default");

    second.Replace<WeaponStatus>(WeaponsStatus::Selected);
    Choose(first);
    EXPECT_EQ(game.With<CurrentWeapon>().size(), 1u) << "both were switched in one frame";
}

TEST_F(WeaponsTest, SelectedWeaponStaysUntilFired)
{
    const Entity torpedo = Torpedo<PlayerSide>();
    const auto isOn = [&] { return torpedo.Get<WeaponStatus>().value == WeaponsStatus::Selected; };
    GiveTurn(bot);
    Choose(torpedo);
    GiveTurn(bot, 2);
    GiveTurn(self);
    Frame();
    EXPECT_TRUE(isOn()) << "it was selected during the opponent's turn";
    EXPECT_EQ(InHand<PlayerSide>(), "weaponTorpedo");
    EXPECT_THAT((Marked<OtherPlayerTile>()), ElementsAre(27, 28));

    torpedo.Clear<CurrentWeapon>();
    GiveTurn(self, 2);
    Frame();
    EXPECT_FALSE(isOn());
    EXPECT_EQ(InHand<PlayerSide>(), "Default");

    Choose(torpedo);
    torpedo.Replace<WeaponCoolDown>(5);
    GiveTurn(self);
    EXPECT_EQ(InHand<PlayerSide>(), "Default") << "it was selected again before the last shot was confirmed";
}

TEST_F(WeaponsTest, DisabledWeaponIsDeselectedAfterConfirmation)
{
    const Entity torpedo = Torpedo<PlayerSide>(), rocket = GetWeapon<PlayerSide>(game, "weaponRocketFire");
    GiveTurn(self);
    Choose(torpedo);
    torpedo.Clear<CurrentWeapon>(); // it fires
    Choose(rocket);
    EXPECT_EQ(InHand<PlayerSide>(), "weaponRocketFire");

    self.Replace<Turn>(2);
    Say(self, {{"weaponTorpedo", app.weapons.GetWeapon("weaponTorpedo").loadTime}, {"weaponRocketFire", 0}});
    EXPECT_EQ(InHand<PlayerSide>(), "Default") << "only one special weapon per turn";
    EXPECT_EQ(rocket.Get<WeaponStatus>().value, WeaponsStatus::DeSelected);
}

TEST_F(WeaponsTest, SlotIsLockedByWeaponState)
{
    const Entity weapon = Torpedo<PlayerSide>();
    const auto slot = [&] { return WeaponBar(app)[1]; };
    struct Case {
        int coolDown;
        bool disabled;
        bool locked;
    };
    for (const Case& test :
         {Case{0, false, false}, {0, true, true}, {2, true, true}, {2, false, true}, {0, false, false}}) {
        weapon.Replace<WeaponCoolDown>(test.coolDown);
        weapon.Set<DisableUntilNextRound>(test.disabled);
        SwitchWeapon(app, "weaponTorpedo", true);
        EXPECT_EQ(slot(),
                  (WeaponSlot{"weaponTorpedo", app.weapons.GetWeapon("weaponTorpedo").loadTime, test.coolDown,
                              test.locked, !test.locked}));
        weapon.Replace<WeaponStatus>(WeaponsStatus::DeSelected);
    }
    std::vector<std::string> keys;
    for (const WeaponSlot& each : WeaponBar(app))
        keys.push_back(each.key);
    EXPECT_EQ(keys, app.weapons.GetEquippedWeaponsKeys());
}

TEST_F(WeaponsTest, AimKeepsPatternOnBoard)
{
    GiveTurn(self);
    Choose(Torpedo<PlayerSide>({{{0, 0}, {1, 1}}}));
    PressOn(63);
    EXPECT_THAT((Marked<OtherPlayerTile>()), ElementsAre(54, 63));
    EXPECT_THAT((Marked<OtherPlayerTile, Center>()), ElementsAre(54));
    PressOn(10);
    EXPECT_THAT((Marked<OtherPlayerTile>()), ElementsAre(10, 19));

    GiveTurn(bot);
    PressOn(40);
    EXPECT_THAT((Marked<OtherPlayerTile>()), IsEmpty()) << "it is not the player's turn";
}

TEST_F(WeaponsTest, NewWeaponTakesOverTarget)
{
    GiveTurn(self);
    PressOn(7);
    Choose(Torpedo<PlayerSide>());
    EXPECT_THAT((Marked<OtherPlayerTile>()), ElementsAre(6, 7));
}

TEST_F(WeaponsTest, RotationKeepsPatternOnBoard)
{
    GiveTurn(self);
    Choose(Torpedo<PlayerSide>({{{0, 0}}, {{0, 0}, {0, 1}, {0, 2}}, {{0, 0}, {-1, 0}}}));
    PressOn(7);
    const auto turn = [&] {
        NextPattern(app);
        Frame();
        return Marked<OtherPlayerTile>();
    };
    EXPECT_THAT(turn(), ElementsAre(5, 6, 7));
    EXPECT_THAT(turn(), ElementsAre(13, 5));
    EXPECT_THAT((Marked<OtherPlayerTile, Center>()), ElementsAre(13));
    EXPECT_THAT(turn(), ElementsAre(13)) << "starts over with the first pattern";
}

TEST_F(WeaponsTest, ShotDoesNotChangeAfterFire)
{
    Torpedo<PlayerSide>();
    GiveTurn(self);
    PressOn(5);
    game.Create().Set<FireButton>();
    SwitchWeapon(app, "weaponTorpedo", true); // the other thumb, in the same frame
    PressOn(40);
    EXPECT_EQ(InHand<PlayerSide>(), "Default");
    EXPECT_THAT((Marked<OtherPlayerTile>()), ElementsAre(5));
}

/// On a mobile network, the room's answer takes a moment.
TEST_F(WeaponsTest, TargetChosenWhileShotIsOnItsWayStays)
{
    const auto shoot = [&](int tile, const std::function<void()>& meanwhile) {
        PressOn(tile);
        game.Create().Set<FireButton>();
        Frame();
        meanwhile();
        self.Replace<LastHitTile>(tile);
        GetTile<OtherPlayerTile>(game, tile).Set<Destroyed>();
        GiveTurn(self, 2);
        return Marked<OtherPlayerTile>();
    };
    GiveTurn(self);
    EXPECT_THAT(shoot(10, [&] { PressOn(27); }), ElementsAre(27));
    EXPECT_THAT(shoot(12, [] {}), ElementsAre(13));
    EXPECT_THAT(shoot(20, [&] { PressOn(20); }), ElementsAre(21)) << "the finger is still on the last target";
    EXPECT_THAT(shoot(30, [&] { Choose(Torpedo<PlayerSide>()); }), ElementsAre(30, 31));
    EXPECT_THAT(shoot(40, [&] { PressOn(27); }), ElementsAre(27)) << "after a special weapon";
}

TEST_F(WeaponsTest, MarksEndWithTurnAndMatch)
{
    GiveTurn(self);
    Choose(Torpedo<PlayerSide>());
    AimAt(app, PositionOf(40)); // in the last frame of the turn
    GiveTurn(bot);
    EXPECT_THAT((Marked<OtherPlayerTile>()), IsEmpty());
    EXPECT_THAT((Marked<OtherPlayerTile, Center>()), IsEmpty());
    EXPECT_THAT((Marked<SelfPlayerTile>()), ElementsAre(27));

    game.Set<MatchFinished>();
    Frame();
    EXPECT_THAT((Marked<SelfPlayerTile>()), IsEmpty());
    Aim(GetDefaultWeapon<BotSide>(game), 3);
    Frame();
    EXPECT_THAT((Marked<SelfPlayerTile>()), IsEmpty());
}

} // namespace
