#include "app/app.h"
#include "board/components.h"
#include "board/lookup.h"
#include "board/set_up_ship.h"
#include "board/ship_features.h"
#include "ecs/feature.h"

#include <ranges>

namespace {

void StartLookingForRotationSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships | std::views::filter(IsCompletelyInside))
        ship.Set<StartRotation>();
}

void RotationSystem(App& app, const Entities& ships)
{
    TileSet promised; // to ships that turn in the same moment
    for (const Entity ship : ships) {
        if (const auto turned = TurnShip(SeatOf(ship), TakenTiles(app.game, ship) | promised)) {
            std::vector<Entity> tiles;
            for (const int tile : TilesOf(*turned)) {
                tiles.push_back(GetTile<BoardSetUpTile>(app.game, tile));
                promised.set(tile);
            }
            ship.Replace<RotateTo>(std::move(tiles));
        } else {
            ship.Set<RandomSingle>();
            ship.Set<RotateForRandomSingle>();
        }
        ship.Clear<StartRotation>();
    }
}

void SetRotateSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships) {
        SetOrientation(ship, ship.Has<ShipHorizontal>() ? Orientation::Vertical : Orientation::Horizontal);
        SetHeadTile(ship, ship.Get<RotateTo>().value.front().Get<TileId>().value);
        ship.Set<EnableSetPosition>();
        ship.Set<EnableSavingLatestValues>();
        ship.Set<DoNotCheckIfShipCanSitHere>();
        ship.Remove<RotateTo>();
    }
}

} // namespace

Feature TurningFeature(App& app)
{
    return Feature(app)
        .On<StartLookingForRotationSystem>(app.game.Added<ShipClicked>().With<ShipsHeadIsOnTile>())
        .On<RotationSystem>(app.game.Added<StartRotation>())
        .On<SetRotateSystem>(app.game.Added<RotateTo>());
}
