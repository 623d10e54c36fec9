#include "app/app.h"
#include "board/components.h"
#include "board/set_up_ship.h"
#include "board/ship_features.h"
#include "ecs/feature.h"

namespace {

void GlideTo(Entity ship, Vector place)
{
    ship.Replace<ShipLocalPosition>(place);
    ship.Replace<ShipPositionOnBoard>(place);
    ship.Set<SitOnBoardView>();
}

void SetPositionOnBoardSystem(App& app, const Entities& ships)
{
    for (const Entity ship : ships) {
        if (ship.Has<DoNotCheckIfShipCanSitHere>() || (IsCompletelyInside(ship) && CanShipSitHere(app.game, ship))) {
            GlideTo(ship, PositionOf(SeatOf(ship)));
            ship.Set<DidSitOnBoard>();
            ship.Clear<DoNotCheckIfShipCanSitHere>();
        } else if (ship.Has<SavedShipPlaceOnBoard>()) {
            GlideTo(ship, ship.Get<SavedShipPositionOnBoard>().value);
            SetHeadTile(ship, ship.Get<SavedShipPlaceOnBoard>().value.front());
        } else {
            ship.Set<RandomSingle>();
        }
    }
}

void DisableSetPositionSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        ship.Clear<EnableSetPosition>();
}

void EnableSavingLatestValuesSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        ship.Set<EnableSavingLatestValues>();
}

void SavePlaceOnBoard_Ships_System(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        ship.Replace<SavedShipPlaceOnBoard>(TilesOf(SeatOf(ship)));
}

void SavePositionOnBoard_Ships_System(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        ship.Replace<SavedShipPositionOnBoard>(ship.Get<ShipLocalPosition>().value);
}

void DisableSavingLatestValuesSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        ship.Clear<EnableSavingLatestValues>();
}

} // namespace

Feature SittingFeature(App& app)
{
    return Feature(app)
        .On<SetPositionOnBoardSystem>(app.game.Added<EnableSetPosition>())
        .On<DisableSetPositionSystem>(app.game.Added<EnableSetPosition>())
        .On<EnableSavingLatestValuesSystem>(app.game.Added<DidSitOnBoard>())
        .On<SavePlaceOnBoard_Ships_System>(app.game.Added<EnableSavingLatestValues>())
        .On<SavePositionOnBoard_Ships_System>(app.game.Added<EnableSavingLatestValues>().With<ShipLocalPosition>())
        .On<DisableSavingLatestValuesSystem>(app.game.Added<EnableSavingLatestValues>());
}
