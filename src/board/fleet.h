#pragma once

#include "board/geometry.h"
#include "board/ships.h"

#include <array>
#include <optional>
#include <vector>

class Random;

/// The position of a ship. The head is the left end, or the top end of a vertical ship. Ships may be adjacent but not
/// overlap.
struct ShipPosition {
    BoardIndex head;
    int length = 0;
    Orientation orientation = Orientation::Horizontal;

    bool operator==(const ShipPosition&) const = default;
};

Orientation Turned(Orientation orientation);

/// The ship's tiles, head first. Throws if the ship is not completely on the board.
std::vector<int> TilesOf(const ShipPosition& ship);
/// The centre of the ship, in board units.
Vector PositionOf(const ShipPosition& ship);

/// Whether the ship is completely on the board and covers none of the taken tiles.
bool CanSit(const ShipPosition& ship, const TileSet& taken);

/// Rotates a ship around one of its own tiles. Chooses the topmost or leftmost free position, or returns nothing if
/// there is none.
std::optional<ShipPosition> TurnShip(const ShipPosition& ship, const TileSet& taken);

/// A random free position in the wanted orientation, or in the other one if there is none. Throws if the board has no
/// free position.
ShipPosition RandomPosition(Random& random, int length, Orientation wanted, const TileSet& taken);

/// The position of every ship, by ship id.
using Fleet = std::array<ShipPosition, GameConfig::ShipCount>;

Fleet RandomFleet(Random& random);

/// Converts to the format used in a match.
ShipData ToShipData(const Fleet& fleet, bool isHuman);

/// Whether these are the five ships of a fleet, each with the right length, straight, on the board and without overlap.
bool IsLegal(const ShipData& fleet);
