#include "ui/match_view.h"

#include "app/components.h"
#include "app/life_cycle_service.h"
#include "board/lookup.h"
#include "match/components.h"
#include "match/match_facts.h"
#include "match/match_flow.h"
#include "online/components.h"
#include "online/player_profile.h"
#include "play/test_player.h"
#include "weapons/weapon_service.h"

#include <gtest/gtest.h>

namespace {

/// The presenter of a match without a window. It is the player's turn.
struct MatchViewTest : testing::Test {
    MatchViewTest()
    {
        player.Search();
        opponent.Search();
        simulation.Play(
            {&opponent, &player}, [&] { return player.app.game.Has<Turn>(); }, 60);
        EXPECT_TRUE(RunUntil([&] { return IsMine(); }, 60));
    }

    template <class Done>
    bool RunUntil(Done done, float limit)
    {
        for (float passed = 0; !done(); passed += HeadlessGame::frame) {
            if (passed > limit)
                return false;
            simulation.seconds += HeadlessGame::frame;
            player.Frame();
            opponent.Act();
            opponent.Frame();
        }
        return true;
    }

    int Shown(const char* name) { return view.property(name).toInt(); }
    bool IsMine() { return Shown("turn") == MatchView::Yours && Shown("trigger") == MatchView::Ready; }
    int Tile(int id) { return view.Other()->property("tiles").value<QList<int>>()[id]; }
    bool IsSunk(int ship) { return view.Other()->Ships()[ship]->property("sunk").toBool(); }

    void FireAt(int tile)
    {
        view.aimAt(tile / 8 + .5, tile % 8 + .5);
        RunUntil([&] { return view.Other()->property("aim").value<QList<int>>() == QList{tile}; }, 1);
        view.fire();
    }

    Simulation simulation;
    TestPlayer player{simulation.rooms, 1}, opponent{simulation.rooms, 2};
    MatchView view{player.app};
};

} // namespace

TEST(NewMatchView, ShowsFullTimeBeforeFirstTurn)
{
    Simulation simulation;
    TestPlayer player(simulation.rooms, 1), opponent(simulation.rooms, 2);
    const MatchView view(player.app);
    player.Search();
    opponent.Search();
    simulation.Play(
        {&opponent, &player}, [&] { return !player.app.game.With<BoardInitialized>().empty(); }, 60);
    ASSERT_FALSE(player.app.game.Has<Turn>());
    EXPECT_EQ(view.property("seconds").toDouble(), GameConfig::PlayerTurnTime);
}

TEST(ProfileViewTest, ForgetsPreviousOpponent)
{
    realtime::Rooms rooms([] { return 0.; });
    HeadlessGame game(rooms);
    const ProfileView view(game.app, data::PlayerPropertyOwner::NonSelf);
    const auto paint = [&](std::map<ShipSkin, std::string> skins) {
        ProfileOf(game.app, data::PlayerPropertyOwner::NonSelf)
            .Replace<PlayerPropertySpot>(PlayerPropertySpots{.shipSkins = std::move(skins)});
        game.app.game.NotifyListeners();
        return view.property("paint").toMap().keys();
    };
    EXPECT_EQ(paint({{ShipSkin::Carrier, "default/default_03"}}), QStringList{"carrier"});
    EXPECT_EQ(paint({}), QStringList()) << "the opponent's skins are unknown";
}

TEST_F(MatchViewTest, HidesResultUntilShellHits)
{
    const std::vector<int> destroyer = GetShip<SelfPlayerShip>(opponent.app.game, 0).Get<InMatchTiles>().value;
    FireAt(destroyer[0]);
    ASSERT_TRUE(RunUntil([&] { return Tile(destroyer[0]) == BoardView::Hit && IsMine(); }, 3));
    EXPECT_EQ(Shown("shots"), 2);

    std::vector<int> sank;
    QObject::connect(view.Other(), &BoardView::sank,
                     [&](const QList<int>& places) { sank.insert(sank.end(), places.begin(), places.end()); });
    FireAt(destroyer[1]);
    const auto isKnown = [&] { return GetShip<OtherPlayerShip>(player.app.game, 0).Has<Destroyed>(); };
    ASSERT_TRUE(RunUntil(isKnown, 1));
    RunUntil([] { return false; }, .5f);
    EXPECT_EQ(Tile(destroyer[1]), BoardView::Water);
    EXPECT_FALSE(IsSunk(0));
    EXPECT_TRUE(sank.empty());
    EXPECT_EQ(Shown("shots"), 2);
    EXPECT_EQ(Shown("trigger"), MatchView::Pulled);
    EXPECT_EQ(view.Other()->property("aim").value<QList<int>>(), QList{destroyer[1]});

    ASSERT_TRUE(RunUntil([&] { return Shown("trigger") != MatchView::Pulled; }, 3));
    EXPECT_EQ(Tile(destroyer[1]), BoardView::Sunk);
    EXPECT_TRUE(IsSunk(0));
    EXPECT_EQ(sank, destroyer);
    EXPECT_EQ(Shown("shots"), 1);
}

TEST_F(MatchViewTest, BothBoardsShowFiredWeapon)
{
    player.usesWeapons = opponent.usesWeapons = true;
    player.pace = opponent.pace = 1.5f; // slow enough for each shot to hit before the next one
    std::map<const BoardView*, std::set<QString>> shown;
    const QObject listener; // ends the connections
    for (const BoardView* sea : {view.Other(), view.Own()})
        QObject::connect(sea, &BoardView::shellsChanged, &listener, [&shown, sea] {
            const QString weapon = sea->property("weapon").toString();
            shown[sea].insert(weapon);
            EXPECT_TRUE(!weapon.isEmpty() || sea->property("shells").value<QList<int>>().size() <= 1);
        });
    const std::set<QString> all{"", "bomb", "trio"};
    const auto areShown = [&] {
        player.Act();
        return shown[view.Other()] == all && shown[view.Own()] == all;
    };
    EXPECT_TRUE(RunUntil(areShown, 90));
}

TEST_F(MatchViewTest, SpecialWeaponIsShownOnceEvenForSingleTile)
{
    Context& game = player.app.game;
    MatchFacts match = *game.Get<RoomMatch>().value;
    const WeaponData& trio = player.app.weapons.GetWeapon("weaponTrio");
    match[game.Holder<SelfPlayer>().Get<PlayerID>().value].loads[trio.key] = trio.loadTime; // it has just fired
    game.Replace<RoomMatch>(std::make_shared<const MatchFacts>(match));
    BoardView board(player.app, false);
    for (const auto& [tile, weapon] : {std::pair{8, "trio"}, {9, ""}}) {
        GetTile<OtherPlayerTile>(game, tile).Set<Destroyed>();
        EXPECT_TRUE(board.Launch());
        EXPECT_EQ(board.property("weapon"), weapon);
        board.Strike();
    }
}

TEST_F(MatchViewTest, NextMatchStartsWithIntactBoard)
{
    BoardView board(player.app, false);
    const auto isIntact = [&] { return board.property("tiles").value<QList<int>>()[8] == BoardView::Water; };
    for (const bool isShot : {true, false}) {
        GetTile<OtherPlayerTile>(player.app.game, 8).Set<Destroyed>(isShot);
        board.Launch();
        board.Strike();
        EXPECT_EQ(isIntact(), !isShot);
    }
}

TEST_F(MatchViewTest, EarlierShotsAreNotAnimatedAfterReturn)
{
    const auto isFlying = [&] { return !view.Other()->property("shells").value<QList<int>>().empty(); };
    FireAt(0);
    EXPECT_TRUE(RunUntil(isFlying, 3));
    ASSERT_TRUE(RunUntil([&] { return Tile(0) != BoardView::Water && IsMine(); }, 3));
    player.app.lifeCycle.PauseAction();
    player.app.lifeCycle.ResumeAction();
    ASSERT_TRUE(RunUntil([&] { return player.app.matchFlow.stage == MatchFlow::Stage::InMatch; }, 3));
    EXPECT_FALSE(RunUntil(isFlying, 3));
    EXPECT_NE(Tile(0), BoardView::Water);
    EXPECT_TRUE(IsMine());
}

TEST_F(MatchViewTest, ShowsWhileOpponentIsAway)
{
    opponent.app.lifeCycle.PauseAction();
    EXPECT_TRUE(RunUntil([&] { return Shown("absence") == 58; }, 3));
    opponent.app.lifeCycle.ResumeAction();
    EXPECT_TRUE(RunUntil([&] { return Shown("absence") == 0; }, 3));
}

TEST_F(MatchViewTest, FleetCheersAfterLastShipHasSunk)
{
    int cheers = 0;
    QObject::connect(&view, &MatchView::won, [&] { ++cheers; });
    const auto isOver = [&] { return player.app.game.Has<Winner>() || player.app.game.Has<Loser>(); };
    for (int tile = 0; tile < GameConfig::TileCount && !isOver(); ++tile) {
        if (!GetTile<SelfPlayerTile>(opponent.app.game, tile).Has<ShipMarker>())
            continue;
        FireAt(tile);
        ASSERT_TRUE(RunUntil([&] { return isOver() || (Tile(tile) != BoardView::Water && IsMine()); }, 90));
    }
    ASSERT_TRUE(player.app.game.Has<Winner>());
    EXPECT_EQ(cheers, 0) << "the shell is still flying";
    RunUntil([] { return false; }, 2);
    EXPECT_EQ(cheers, 1);
}

TEST_F(MatchViewTest, ShowsTimeoutBeforeNextTurn)
{
    RunUntil([&] { return player.app.game.Get<TurnTimer>().value < 7.5f; }, 30);
    EXPECT_EQ(view.property("seconds").toDouble(), 7.25);
    simulation.seconds += 10; // the device was suspended
    ASSERT_TRUE(RunUntil([&] { return view.property("timeUp").toBool(); }, 40));
    EXPECT_EQ(view.property("seconds").toDouble(), 0);
    EXPECT_EQ(Shown("turn"), MatchView::Yours);
    EXPECT_EQ(Shown("trigger"), MatchView::Dead);
    ASSERT_TRUE(RunUntil([&] { return !view.property("timeUp").toBool(); }, 3));
    EXPECT_EQ(Shown("turn"), MatchView::Theirs);
}
