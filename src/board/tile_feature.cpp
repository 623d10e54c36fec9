#include "app/app.h"
#include "board/components.h"
#include "board/features.h"
#include "board/lookup.h"
#include "board/set_up_ship.h"
#include "ecs/feature.h"
#include "match/components.h"

namespace {

void TilesInitializeSystem(App& app, const Entities&)
{
    for (int id = 0; id < GameConfig::TileCount; ++id) {
        if (GetTile<BoardSetUpTile>(app.game, id))
            continue;
        const Entity tile = app.game.Create();
        tile.Set<Tile>();
        tile.Set<BoardSetUpTile>();
        tile.Add<TileId>(id);
        tile.Set<TilesViewsInitialized>();
    }
}

void TilesSetPositionSystem(App&, const Entities& tiles)
{
    for (const Entity tile : tiles)
        tile.Replace<TilePosition>(PositionOf(tile.Get<TileId>().value));
}

void RemoveShipMarkerWhenShipPlaceChangesSystem(App& app, const Entities& ships)
{
    for (const Entity ship : ships)
        RemoveMarks(app.game, ship);
}

void AddShipMarkerSystem(App& app, const Entities& ships)
{
    for (const Entity ship : ships)
        for (const int tile : TilesOf(SeatOf(ship)))
            GetTile<BoardSetUpTile>(app.game, tile).Replace<ShipMarker>(ship.Get<ShipId>().value);
}

void RemoveShipMarkerWhenShipExitsBoardSystem(App& app, const Entities& ships)
{
    for (const Entity ship : ships)
        if (IsCompletelyOutside(ship))
            RemoveMarks(app.game, ship);
}

void CleanUpTilesSystem(App&, const Entities& tiles)
{
    for (const Entity tile : tiles)
        if (tile.Get<CleanUpTile>().value == TileCleanUp::BoardSetUp)
            tile.Remove<ShipMarker>();
}

} // namespace

Feature TileFeature(App& app)
{
    return Feature(app)
        .On<TilesInitializeSystem>(app.game.Added<InstantiateBoardSetUp>())
        .On<TilesSetPositionSystem>(app.game.Added<TilesViewsInitialized>())
        .On<RemoveShipMarkerWhenShipPlaceChangesSystem>(app.game.Added<DidSitOnBoard>())
        .On<AddShipMarkerSystem>(app.game.Added<DidSitOnBoard>())
        .On<RemoveShipMarkerWhenShipExitsBoardSystem>(app.game.Added<ShipPositionChanged>())
        .On<CleanUpTilesSystem>(app.game.Added<CleanUpTile>().With<ShipMarker>());
}
