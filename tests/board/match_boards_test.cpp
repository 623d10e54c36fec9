#include "board_game.h"

#include "match/components.h"
#include "online/components.h"
#include "platform/random.h"
#include "ui/components.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

/// Ship 0 stands on tiles 3 and 11, the others lie in rows below.
ShipData SomeFleet()
{
    using enum Orientation;
    return ToShipData({{{{0, 3}, 2, Vertical},
                        {{2, 0}, 3, Horizontal},
                        {{3, 0}, 3, Horizontal},
                        {{4, 0}, 4, Horizontal},
                        {{5, 0}, 5, Horizontal}}},
                      true);
}

struct MatchBoards : testing::Test, BoardGame {
    template <class Side>
    Entity CreatePlayer(int id)
    {
        const Entity player = app.game.Create();
        player.Set<Player>();
        player.Add<PlayerID>(id);
        player.Set<Side>();
        player.Add<PlayerShipDataFromPhoton>(SomeFleet());
        return player;
    }

    Entity self = CreatePlayer<SelfPlayer>(1), opponent = CreatePlayer<OtherPlayer>(2);
};

TEST_F(MatchBoards, StandInTheFrameInWhichTheFleetsAreKnown)
{
    std::vector<int> shown, hidden;
    const Subscription shows =
        app.game.OnAdded<SetActive>([&](Entity ship) { shown.push_back(ship.Get<ShipId>().value); });
    const Subscription hides =
        app.game.OnAdded<SetNotActive>([&](Entity ship) { hidden.push_back(ship.Get<ShipId>().value); });
    Frame();
    EXPECT_TRUE(self.Has<BoardInitialized>());
    EXPECT_TRUE(opponent.Has<BoardInitialized>());
    EXPECT_THAT(shown, ElementsAre(0, 1, 2, 3, 4));
    EXPECT_THAT(hidden, ElementsAre(0, 1, 2, 3, 4));

    const Entity destroyer = GetShip<SelfPlayerShip>(app.game, 0);
    EXPECT_TRUE(destroyer.Has<ShipVertical>());
    EXPECT_EQ(destroyer.Get<ShipLocalPosition>().value, (Vector{-42.5, 255}));
    EXPECT_TRUE(GetShip<OtherPlayerShip>(app.game, 4).Has<ShipHorizontal>());

    EXPECT_EQ((app.game.With<SelfPlayerTile, ShipMarker>().size()), 17u);
    EXPECT_EQ(GetPlayerTile(app.game, 1, 11), GetTile<SelfPlayerTile>(app.game, 11));
    EXPECT_EQ(GetPlayerTile(app.game, 2, 11), GetTile<OtherPlayerTile>(app.game, 11));
    EXPECT_EQ(GetPlayerTile(app.game, 2, 11).Get<ShipMarker>().value, 0);
    EXPECT_FALSE(GetPlayerTile(app.game, 2, 12).Has<ShipMarker>());
}

/// An interrupted match is being restored; player 1 was shot at on tiles 3, 11, 19 and 16.
struct RestoredBoards : MatchBoards {
    RestoredBoards()
    {
        app.game.Set<InOnlineReconnectProcess>();
        app.game.Set<CachedPlayerOneDestroyedTiles>(std::vector{3, 11, 19, 16});
    }

    void Show(const char* view) { app.ui.Replace<UiVisibleView>("GamePlay", view); }

    std::vector<std::string> ReleasedKeys()
    {
        std::vector<std::string> keys;
        for (const Entity key : app.game.With<DecreaseRequirements>())
            keys.push_back(key.Get<DecreaseRequirements>().value);
        return keys;
    }

    std::map<int, TileReconnectAnimationType> tileEffects;
    std::map<int, ShipAnimationType> shipEffects;
    Subscription tiles = app.game.OnAdded<PlayReconnectFeel>(
        [this](Entity tile, const PlayReconnectFeel& effect) { tileEffects[tile.Get<TileId>().value] = effect.value; });
    Subscription ships = app.game.OnAdded<PlayShipFeel>(
        [this](Entity ship, const PlayShipFeel& effect) { shipEffects[ship.Get<ShipId>().value] = effect.value; });
};

using Tiles = std::map<int, TileReconnectAnimationType>;
using Ships = std::map<int, ShipAnimationType>;
const Tiles ownHits{{16, TileReconnectAnimationType::HitSelf}, {19, TileReconnectAnimationType::Miss}};
const Ships ownSunk{{0, ShipAnimationType::VerticalReconnect}};

TEST_F(RestoredBoards, ShotsAreBackInTheFrameAfterTheBoard)
{
    Show("GameBoard");
    Frame(2);
    EXPECT_EQ(tileEffects, ownHits) << "a sunk ship shows its sinking instead of its hits";
    EXPECT_EQ(shipEffects, ownSunk);
    EXPECT_TRUE(GetShip<SelfPlayerShip>(app.game, 0).Has<Destroyed>());
    EXPECT_EQ((app.game.With<SelfPlayerTile, Destroyed>().size()), 4u);
    EXPECT_TRUE(self.Has<DestroyedShipsSet>());
    EXPECT_THAT(ReleasedKeys(), ElementsAre("8"));
    EXPECT_FALSE(app.game.Has<CachedPlayerOneDestroyedTiles>());
    EXPECT_FALSE(opponent.Has<DestroyedTilesSet>()) << "nobody has fired there";
}

TEST_F(RestoredBoards, EffectsWaitUntilTheBoardIsShown)
{
    Show("MatchMaking");
    Frame(5);
    EXPECT_EQ((app.game.With<SelfPlayerTile, Destroyed>().size()), 4u);
    EXPECT_EQ(tileEffects, Tiles());
    Show("GameBoard");
    Frame();
    EXPECT_EQ(tileEffects, ownHits);
    EXPECT_EQ(shipEffects, ownSunk);

    tileEffects.clear();
    Show("GameBoard");
    Frame();
    EXPECT_EQ(tileEffects, Tiles()) << "only once";
}

TEST_F(RestoredBoards, AListThatComesLaterRestoresItsBoardOnce)
{
    Show("GameBoard");
    Frame(2);
    tileEffects.clear();
    app.game.Set<CachedPlayerOneDestroyedTiles>(std::vector{3, 11, 19, 16, 63});
    app.game.Set<CachedPlayerTwoDestroyedTiles>(std::vector{16, 63});
    Frame();
    EXPECT_EQ(tileEffects,
              (Tiles{{16, TileReconnectAnimationType::HitOpponent}, {63, TileReconnectAnimationType::Miss}}));
    EXPECT_FALSE(GetTile<SelfPlayerTile>(app.game, 63).Has<Destroyed>());
    EXPECT_THAT(ReleasedKeys(), UnorderedElementsAre("8", "9"));
}

TEST_F(RestoredBoards, OutsideARestoreTheListsChangeNothing)
{
    app.game.DestroyHolder<InOnlineReconnectProcess>();
    Frame(3);
    EXPECT_TRUE((app.game.With<Destroyed>().empty()));
}

} // namespace
