#include "app/app.h"
#include "board/components.h"
#include "board/features.h"
#include "board/lookup.h"
#include "board/side.h"
#include "ecs/feature.h"
#include "match/components.h"

namespace {

template <class Side>
void ShipsInitializeSystem(App& app, const Entities&)
{
    for (int id = 0; id < GameConfig::ShipCount; ++id) {
        const Entity ship = app.game.Create();
        ship.Set<Ship>();
        ship.Set<typename Side::Ship>();
        ship.Add<ShipId>(id);
        ship.Add<ShipType>(GameConfig::ShipsLength[id]);
        ship.Add<ShipFleetType>(static_cast<FleetType>(id));
    }
}

template <class Side>
void TilesInitializeSystem(App& app, const Entities&)
{
    for (int id = 0; id < GameConfig::TileCount; ++id) {
        const Entity tile = app.game.Create();
        tile.Set<Tile>();
        tile.Set<typename Side::Tile>();
        tile.Add<TileId>(id);
    }
}

Vector Middle(const std::vector<int>& tiles)
{
    const Vector first = PositionOf(tiles.front()), last = PositionOf(tiles.back());
    return {(first.x + last.x) / 2, (first.y + last.y) / 2};
}

template <class Side>
void AddDataToShipsSystem(App& app, const Entities& players)
{
    for (const Entity player : players)
        for (const ShipInfo& info : player.Get<PlayerShipDataFromPhoton>().value.ships) {
            const Entity ship = GetShip<typename Side::Ship>(app.game, info.index);
            ship.Replace<InMatchTiles>(info.tiles);
            ship.Replace<InMatchPosition>(Middle(info.tiles));
            ship.Set<ShipVertical>(info.isVertical);
            ship.Set<ShipHorizontal>(!info.isVertical);
            ship.Set<AddedShipData>();
        }
}

template <class Side>
void TilesThatHaveShipSystem(App& app, const Entities& players)
{
    for (const Entity player : players)
        for (const ShipInfo& ship : player.Get<PlayerShipDataFromPhoton>().value.ships)
            for (const int tile : ship.tiles)
                GetTile<typename Side::Tile>(app.game, tile).template Replace<ShipMarker>(ship.index);
}

template <class Side>
void SetShipViewSystem(App& app, const Entities& ships)
{
    for (const Entity ship : ships) {
        ship.Replace<ChangeParent>(Parent::Board);
        ship.Replace<ShipLocalPosition>(ship.Get<InMatchPosition>().value);
        ship.Set<typename Side::ShipsAppearance>();
        ship.Set<SitOnBoardView>(ship.Has<ShipVertical>());
    }
    app.game.Holder<typename Side::Player>().template Set<BoardInitialized>();
}

template <class Side>
Feature BoardFeature(App& app)
{
    const Trigger appeared = app.game.Added<typename Side::Player>();
    const Trigger fleetCame = app.game.Added<PlayerShipDataFromPhoton>().With<typename Side::Player>();
    return Feature(app)
        .template On<ShipsInitializeSystem<Side>>(appeared)
        .template On<TilesInitializeSystem<Side>>(appeared)
        .template On<AddDataToShipsSystem<Side>>(fleetCame)
        .template On<TilesThatHaveShipSystem<Side>>(fleetCame)
        .template On<SetShipViewSystem<Side>>(app.game.Added<AddedShipData>().With<typename Side::Ship>());
}

} // namespace

Feature SelfPlayerFeature(App& app) { return BoardFeature<SelfSide>(app); }
Feature OtherPlayerFeature(App& app) { return BoardFeature<OtherSide>(app); }
