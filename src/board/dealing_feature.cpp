#include "app/app.h"
#include "board/components.h"
#include "board/lookup.h"
#include "board/set_up_ship.h"
#include "board/ship_features.h"
#include "ecs/feature.h"
#include "platform/random.h"

namespace {

void Choose(Entity ship, const ShipPosition& position)
{
    ship.Replace<OrientationForRandomSingle>(position.orientation);
    ship.Replace<ChosenPositionForRandomSingle>(std::pair(IndexToID(position.head), TailOf(position)));
}

void CleanUpBeforeRandomAllSetUpSystem(App& app, const Entities&)
{
    for (const Entity ship : app.game.With<BoardSetUpShip>()) {
        SetOrientation(ship, Orientation::Horizontal);
        LeaveBoard(ship);
        RemoveMarks(app.game, ship);
    }
}

void RandomAllSetUpSystem(App& app, const Entities&)
{
    const Fleet fleet = RandomFleet(app.random);
    for (const Entity ship : app.game.With<BoardSetUpShip>())
        Choose(ship, fleet[ship.Get<ShipId>().value]);
}

void CleanUpBeforeRandomSingleSetUpSystem(App& app, const Entities& ships)
{
    for (const Entity ship : ships) {
        LeaveBoard(ship);
        RemoveMarks(app.game, ship);
    }
}

Orientation WantedOrientation(Entity ship)
{
    const bool turn = ship.Has<RotateForRandomSingle>();
    return ship.Has<ShipHorizontal>() == turn ? Orientation::Vertical : Orientation::Horizontal;
}

void RandomSingleSetUpSystem(App& app, const Entities& ships)
{
    if (!app.game.With<RandomAll>().empty())
        return; // every ship has just been given a place

    TileSet promised;
    for (const Entity ship : ships) {
        const ShipPosition position = RandomPosition(app.random, ship.Get<ShipLength>().value, WantedOrientation(ship),
                                                     TakenTiles(app.game, ship) | promised);
        for (const int tile : TilesOf(position))
            promised.set(tile);
        Choose(ship, position);
    }
}

void SetPositionForRandomSingleSetUpSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships) {
        SetOrientation(ship, ship.Get<OrientationForRandomSingle>().value);
        SetHeadTile(ship, ship.Get<ChosenPositionForRandomSingle>().value.first);
        ship.Replace<ChangeParent>(Parent::Board);
        ship.Set<EnableSetPosition>();
        ship.Set<EnableSavingLatestValues>();
        ship.Set<DoNotCheckIfShipCanSitHere>();
    }
}

void CleanUpButtonSystem(App& app, const Entities&)
{
    for (const Entity ship : app.game.With<BoardSetUpShip>())
        ship.Set<RandomSingle>();
    for (const Entity tile : app.game.With<BoardSetUpTile>())
        tile.Replace<CleanUpTile>(TileCleanUp::BoardSetUp);
}

} // namespace

Feature DealingFeature(App& app)
{
    return Feature(app)
        .On<CleanUpBeforeRandomAllSetUpSystem>(app.game.Added<RandomAll>())
        .On<RandomAllSetUpSystem>(app.game.Added<RandomAll>())
        // Unfiltered: the clean-up asks after these had their turn, and by the next frame `RandomSingle` is gone.
        .On<CleanUpBeforeRandomSingleSetUpSystem>(app.game.Added<RandomSingle>().Unfiltered())
        .On<RandomSingleSetUpSystem>(app.game.Added<RandomSingle>().Unfiltered())
        .On<SetPositionForRandomSingleSetUpSystem>(app.game.Added<ChosenPositionForRandomSingle>())
        .On<CleanUpButtonSystem>(app.game.Added<CleanUpInBoardSetUp>());
}
