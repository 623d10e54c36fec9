#pragma once

#include "board/geometry.h"
#include "board/ships.h"

#include <array>
#include <optional>
#include <vector>

class Random;

/// Where a ship lies. Its head is its left end, or its top end when it is vertical.
/// Ships may touch; they only never share a tile.
struct ShipPosition {
    BoardIndex head;
    int length = 0;
    Orientation orientation = Orientation::Horizontal;

    bool operator==(const ShipPosition&) const = default;
};

Orientation Turned(Orientation orientation);

/// The ship's tiles, head first. Fails when it does not lie on the board.
std::vector<int> TilesOf(const ShipPosition& ship);
/// The middle of its picture.
Vector PositionOf(const ShipPosition& ship);

/// Whether the ship lies on the board and on none of the taken tiles.
bool CanSit(const ShipPosition& ship, const TileSet& taken);

/// Where the ship comes to lie when it is turned about one of its own tiles: as high, or as far to the left, as there
/// is room for, or nowhere.
std::optional<ShipPosition> TurnShip(const ShipPosition& ship, const TileSet& taken);

/// Any free place in the wanted orientation, each as likely as the others; in the other one when there is none.
/// Fails when the board has no room at all.
ShipPosition RandomPosition(Random& random, int length, Orientation wanted, const TileSet& taken);

/// A place for every ship, by ship id.
using Fleet = std::array<ShipPosition, GameConfig::ShipCount>;

Fleet RandomFleet(Random& random);

/// The fleet as a match knows it.
ShipData ToShipData(const Fleet& fleet, bool isHuman);

/// Whether these are the five ships of a fleet, each whole, straight, on the board and on tiles of its own.
bool IsLegal(const ShipData& fleet);
