#include "app/app.h"
#include "board/components.h"
#include "board/features.h"
#include "board/lookup.h"
#include "board/set_up_ship.h"
#include "board/ship_features.h"
#include "ecs/feature.h"
#include "match/components.h"

namespace {

void ShipsInitializeSystem(App& app, const Entities&)
{
    for (int id = 0; id < GameConfig::ShipCount; ++id) {
        if (GetShip<BoardSetUpShip>(app.game, id))
            continue;
        const Entity ship = app.game.Create();
        ship.Set<Ship>();
        ship.Set<BoardSetUpShip>();
        ship.Set<ShipHorizontal>();
        ship.Add<ShipId>(id);
        ship.Add<ShipLength>(GameConfig::ShipsLength[id]);
        ship.Add<ShipType>(GameConfig::ShipsLength[id]);
        ship.Add<ShipFleetType>(static_cast<FleetType>(id));
        ship.Set<ShipsViewsInitialized>();
    }
}

void SetOriginPositionSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships) {
        const Vector place = DockPlace(ship.Get<ShipId>().value);
        ship.Replace<ShipOriginPosition>(place);
        ship.Replace<ShipPositionOnBoard>(place);
    }
}

void EnableCleanUpShipsSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        if (IsCompletelyOutside(ship))
            ship.Replace<CleanUpShip>(ShipCleanUp::BoardSetUp);
}

void CleanUpShipSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        if (ship.Get<CleanUpShip>().value == ShipCleanUp::BoardSetUp)
            LeaveBoard(ship);
}

} // namespace

Feature ShipFeature(App& app)
{
    return Feature(app)
        .On<ShipsInitializeSystem>(app.game.Added<InstantiateBoardSetUp>())
        .On<SetOriginPositionSystem>(app.game.Added<ShipsViewsInitialized>())
        .Include(DraggingFeature(app))
        .Include(SittingFeature(app))
        .Include(TurningFeature(app))
        .Include(DealingFeature(app))
        // A ship that was let go outside has its new place already.
        .On<EnableCleanUpShipsSystem>(app.game.Added<ShipPositionChanged>().Without<DoNotCheckIfShipCanSitHere>())
        .On<CleanUpShipSystem>(app.game.Added<CleanUpShip>());
}
