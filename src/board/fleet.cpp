#include "board/fleet.h"

#include "platform/random.h"

#include <algorithm>
#include <stdexcept>

using namespace GameConfig;

namespace {

BoardIndex PlaceOf(const ShipPosition& ship, int part)
{
    return ship.orientation == Orientation::Vertical ? BoardIndex{ship.head.row + part, ship.head.column}
                                                     : BoardIndex{ship.head.row, ship.head.column + part};
}

std::vector<ShipPosition> FreePositions(int length, Orientation orientation, const TileSet& taken)
{
    std::vector<ShipPosition> free;
    for (int tile = 0; tile < TileCount; ++tile)
        if (const ShipPosition ship{IDToIndex(tile), length, orientation}; CanSit(ship, taken))
            free.push_back(ship);
    return free;
}

} // namespace

Orientation Turned(Orientation orientation)
{
    return orientation == Orientation::Horizontal ? Orientation::Vertical : Orientation::Horizontal;
}

std::vector<int> TilesOf(const ShipPosition& ship)
{
    std::vector<int> tiles(ship.length);
    for (int part = 0; part < ship.length; ++part)
        tiles[part] = IndexToID(PlaceOf(ship, part));
    return tiles;
}

Vector PositionOf(const ShipPosition& ship) { return MiddleOf(TilesOf(ship)); }

bool CanSit(const ShipPosition& ship, const TileSet& taken)
{
    return InRange(ship.head) && InRange(PlaceOf(ship, ship.length - 1)) && (ToSet(TilesOf(ship)) & taken).none();
}

std::optional<ShipPosition> TurnShip(const ShipPosition& ship, const TileSet& taken)
{
    for (int before = ship.length - 1; before >= 0; --before)
        for (int part = 0; part < ship.length; ++part) {
            ShipPosition turned{PlaceOf(ship, part), ship.length, Turned(ship.orientation)};
            (ship.orientation == Orientation::Vertical ? turned.head.column : turned.head.row) -= before;
            if (CanSit(turned, taken))
                return turned;
        }
    return {};
}

ShipPosition RandomPosition(Random& random, int length, Orientation wanted, const TileSet& taken)
{
    for (const Orientation orientation : {wanted, Turned(wanted)})
        if (const auto free = FreePositions(length, orientation, taken); !free.empty())
            return free[random.Below(static_cast<int>(free.size()))];
    throw std::logic_error("No Vertical nor Horizontal possible positions found");
}

Fleet RandomFleet(Random& random)
{
    Fleet fleet;
    TileSet taken;
    for (int ship = 0; ship < ShipCount; ++ship) {
        const auto orientation = random.Below(2) == 0 ? Orientation::Horizontal : Orientation::Vertical;
        fleet[ship] = RandomPosition(random, shipKinds[ship].length, orientation, taken);
        taken |= ToSet(TilesOf(fleet[ship]));
    }
    return fleet;
}

ShipData ToShipData(const Fleet& fleet, bool isHuman)
{
    ShipData data{.isHuman = isHuman};
    for (int ship = 0; ship < ShipCount; ++ship)
        data.ships.push_back({.index = ship,
                              .isVertical = fleet[ship].orientation == Orientation::Vertical,
                              .position = PositionOf(fleet[ship]),
                              .tiles = TilesOf(fleet[ship])});
    return data;
}

bool IsLegal(const ShipData& fleet)
{
    if (fleet.ships.size() != ShipCount)
        return false;
    TileSet taken;
    for (int id = 0; id < ShipCount; ++id) {
        const auto& [index, isVertical, position, tiles] = fleet.ships[id];
        if (index != id || tiles.empty() || !InRange(tiles.front()))
            return false;
        const ShipPosition ship{IDToIndex(tiles.front()), shipKinds[id].length,
                                isVertical ? Orientation::Vertical : Orientation::Horizontal};
        if (!CanSit(ship, taken) || TilesOf(ship) != tiles)
            return false;
        taken |= ToSet(tiles);
    }
    return true;
}
