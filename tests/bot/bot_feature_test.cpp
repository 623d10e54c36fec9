#include "bot/components.h"
#include "bot/features.h"

#include "app/components.h"
#include "board/fleet.h"
#include "board/lookup.h"
#include "bot/evaluation.h"
#include "headless_game.h"
#include "match/components.h"
#include "match/features.h"
#include "match/timers.h"
#include "online/components.h"
#include "online/realtime/client.h"
#include "player/components.h"
#include "weapons/features.h"
#include "weapons/sides.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// The bot with its default weapon, and the player's board. Tests start the turns.
struct BotTest : testing::Test {
    BotTest()
    {
        for (int id = 0; id < GameConfig::TileCount; ++id) {
            const Entity tile = game.Create();
            tile.Set<SelfPlayerTile>();
            tile.Add<TileId>(id);
        }
        const Entity ship = game.Create();
        ship.Set<SelfPlayerShip>();
        ship.Add<ShipId>(4);
        app.realtime.StartOfflineMode("me");
        bot.Set<OtherPlayer>();
        bot.Set<Bot>();
        bot.Add<PlayerID>(2);
        Frame();
        Frame();
    }

    void Frame()
    {
        app.frameTime = 1 / 60.f;
        features.Run();
        if (game.Has<FiredTiles>())
            shot = game.Get<FiredTiles>().value.tilesId;
        game.EndFrame();
    }

    void GiveTurn(int actions = GameConfig::TurnActionsCount)
    {
        shot.clear();
        bot.Replace<TurnTimer>(30.f);
        bot.Replace<Turn>(actions);
        Frame();
    }

    void WaitForShot()
    {
        for (int frames = 0; frames < 310 && shot.empty(); ++frames)
            Frame();
    }

    /// Moves the aim from the centre to the tile. Returns the tiles on the way until the shot.
    std::vector<int> WayTo(int target, float secondsUntilShot)
    {
        GiveTurn();
        const Entity weapon = game.Holder<BotCurrentWeapon>();
        bot.Replace<ChosenEvaluation>(
            EvaluationResult{.center = target, .position = {target}, .weaponKey = std::string(GameConfig::Default)});
        StartTimer(game, TimerKeys::BotTurnPerAction, secondsUntilShot);
        std::vector<int> way;
        for (int last = weapon.Get<WeaponCenter>().value; shot.empty(); Frame())
            if (const int center = weapon.Get<WeaponCenter>().value; center != last)
                way.push_back(last = center);
        return way;
    }

    Entity Tile(int id) { return GetTile<SelfPlayerTile>(game, id); }

    const EvaluationResult& Chosen() { return bot.Get<ChosenEvaluation>().value; }

    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessDevice device;
    App app{device, realtime::LinkTo(rooms), Random(1)};
    Context& game = app.game;
    Feature features = Feature(app)
                           .Include(TimerFeature(app))
                           .Include(BotWeaponFeature(app))
                           .Include(AimFeature(app))
                           .Include(BotFeature(app))
                           .Include(FiringFeature(app));
    const Entity bot = game.Create();
    std::vector<int> shot;
};

TEST_F(BotTest, AimMovesTileByTile)
{
    EXPECT_THAT(WayTo(0, 4), ElementsAre(18, 9, 0)) << "moves diagonally";
    EXPECT_THAT(WayTo(30, 4), ElementsAre(28, 29, 30));
    EXPECT_THAT(WayTo(49, 4), ElementsAre(34, 41, 49));
    EXPECT_THAT(WayTo(63, 2.2f), ElementsAre(63)) << "clicks if there is no time to drag";
    EXPECT_THAT(WayTo(24, 0.6f), ElementsAre(26, 25)) << "fires before the aim reaches its target";
    EXPECT_THAT(shot, ElementsAre(25));
}

TEST_F(BotTest, MovementEndsWithAction)
{
    for (int i = 0; i < 20; ++i) {
        WayTo(24, 0.6f);
        GiveTurn(2);
        WaitForShot();
        EXPECT_EQ(shot, Chosen().position);
    }
}

TEST_F(BotTest, MovementEndsWithTurn)
{
    GiveTurn();
    StartTimer(game, TimerKeys::BotClick, 1);
    bot.Remove<Turn>();
    const Entity player = game.Create(), aim = game.Create();
    player.Set<SelfPlayer>();
    player.Add<Turn>(3);
    Frame();
    aim.Set<OtherPlayerTile>();
    aim.Set<TileSelected>();
    for (int frames = 0; frames < 120; ++frames)
        Frame();
    EXPECT_TRUE(aim.Has<TileSelected>()) << "the player's aim stays marked";
}

TEST_F(BotTest, ShootsNextToHitsWhileShipIsAfloat)
{
    const Entity ship = game.Create();
    ship.Set<SelfPlayerShip>();
    ship.Add<ShipId>(0);
    Tile(0).Add<ShipMarker>(0);
    Tile(8).Add<ShipMarker>(0);
    Tile(0).Set<Destroyed>();
    const auto targets = [&] {
        std::set<int> targets;
        for (int i = 0; i < 50; ++i) {
            GiveTurn();
            targets.insert(Chosen().center);
        }
        return targets;
    };
    EXPECT_THAT(targets(), ElementsAre(1)) << "the bot is ahead, so it misses";
    Tile(8).Set<Destroyed>();
    ship.Set<Destroyed>();
    EXPECT_GT(targets().size(), 10u);
}

TEST_F(BotTest, DoesNotFireOutsideItsTurn)
{
    GiveTurn();
    bot.Remove<Turn>();
    WaitForShot();
    EXPECT_THAT(shot, IsEmpty());
}

} // namespace
