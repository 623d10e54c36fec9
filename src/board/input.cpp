#include "board/input.h"

#include "app/app.h"
#include "board/components.h"
#include "board/lookup.h"
#include "match/components.h"

void InputService::InstantiateBoardSetUp() { app.game.Create().Set<::InstantiateBoardSetUp>(); }

void InputService::BeginDrag(int id)
{
    if (const Entity ship = GetShip<BoardSetUpShip>(app.game, id)) {
        ship.Clear<ShipDragEnded>();
        ship.Set<ShipDragBegan>();
    }
}

void InputService::DragTo(int id, Vector place)
{
    const Entity ship = GetShip<BoardSetUpShip>(app.game, id);
    if (ship.Has<ShipDragBegan>()) {
        ship.Replace<ShipPositionOnBoard>(place);
        ship.Set<ShipPositionChanged>();
    }
}

void InputService::EndDrag(int id)
{
    const Entity ship = GetShip<BoardSetUpShip>(app.game, id);
    if (ship.Has<ShipDragBegan>()) {
        ship.Clear<ShipDragBegan>();
        ship.Set<ShipDragEnded>();
    }
}

void InputService::ShipClicked(int id)
{
    const Entity ship = GetShip<BoardSetUpShip>(app.game, id);
    if (ship && !ship.Has<ShipDragBegan>())
        ship.Set<::ShipClicked>();
}

void InputService::RandomButton() { app.game.Create().Set<RandomAll>(); }
void InputService::CleanUpButton() { app.game.Set<CleanUpInBoardSetUp>(); }
void InputService::StartButton() { app.game.Create().Set<CheckIfAllShipsAreSet>(); }
