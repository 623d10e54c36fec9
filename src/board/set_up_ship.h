#pragma once

#include "board/fleet.h"
#include "ecs/entity.h"

class Context;

// What the systems of the set-up board ask of a ship there, and do to it alike.

/// Its rest place in the dock, under the board.
Vector DockPlace(int ship);

/// Where it lies by its head tile, its length and its orientation.
ShipPosition SeatOf(Entity ship);
/// Its head comes to this tile, and its tail to where its length and orientation say.
void SetHeadTile(Entity ship, int tile);
void SetOrientation(Entity ship, Orientation orientation);

// Inside the board's border, or outside the board: by where the ship is now, in the hand too. It can be neither.
bool IsCompletelyInside(Entity ship);
bool IsCompletelyOutside(Entity ship);

/// The tiles marked by ships other than this one, and those that such ships take in this frame or the next.
TileSet TakenTiles(Context& game, Entity ship);
/// Whether it has the tiles at its head and tail to itself.
bool CanShipSitHere(Context& game, Entity ship);

/// It keeps its orientation, and is no longer placed.
void LeaveBoard(Entity ship);
void RemoveMarks(Context& game, Entity ship);
