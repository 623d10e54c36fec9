#include "board/fleet.h"

#include "platform/random.h"

#include <algorithm>
#include <stdexcept>

using namespace GameConfig;

namespace {

Orientation Other(Orientation orientation)
{
    return orientation == Orientation::Horizontal ? Orientation::Vertical : Orientation::Horizontal;
}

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

void Take(TileSet& taken, const ShipPosition& ship)
{
    for (const int tile : TilesOf(ship))
        taken.set(tile);
}

} // namespace

int TailOf(const ShipPosition& ship) { return IndexToID(PlaceOf(ship, ship.length - 1)); }

std::vector<int> TilesOf(const ShipPosition& ship)
{
    std::vector<int> tiles(ship.length);
    for (int part = 0; part < ship.length; ++part)
        tiles[part] = IndexToID(PlaceOf(ship, part));
    return tiles;
}

Vector PositionOf(const ShipPosition& ship)
{
    const Vector head = PositionOf(IndexToID(ship.head)), tail = PositionOf(TailOf(ship));
    return {(head.x + tail.x) / 2, (head.y + tail.y) / 2};
}

bool CanSit(const ShipPosition& ship, const TileSet& taken)
{
    if (!InRange(ship.head) || !InRange(PlaceOf(ship, ship.length - 1)))
        return false;
    for (int part = 0; part < ship.length; ++part)
        if (taken[IndexToID(PlaceOf(ship, part))])
            return false;
    return true;
}

std::optional<ShipPosition> TurnShip(const ShipPosition& ship, const TileSet& taken)
{
    for (int before = ship.length - 1; before >= 0; --before)
        for (int part = 0; part < ship.length; ++part) {
            ShipPosition turned{PlaceOf(ship, part), ship.length, Other(ship.orientation)};
            (ship.orientation == Orientation::Vertical ? turned.head.column : turned.head.row) -= before;
            if (CanSit(turned, taken))
                return turned;
        }
    return {};
}

ShipPosition RandomPosition(Random& random, int length, Orientation wanted, const TileSet& taken)
{
    for (const Orientation orientation : {wanted, Other(wanted)})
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
        fleet[ship] = RandomPosition(random, ShipsLength[ship], orientation, taken);
        Take(taken, fleet[ship]);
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

bool TakeTiles(const ShipInfo& ship, TileSet& taken)
{
    if (ship.index < 0 || ship.index >= ShipCount || ship.tiles.empty() || !InRange(ship.tiles.front()))
        return false;
    const ShipPosition position{IDToIndex(ship.tiles.front()), ShipsLength[ship.index],
                                ship.isVertical ? Orientation::Vertical : Orientation::Horizontal};
    if (!CanSit(position, taken) || TilesOf(position) != ship.tiles)
        return false;
    Take(taken, position);
    return true;
}

bool IsLegal(const ShipData& fleet)
{
    TileSet taken;
    std::bitset<ShipCount> seen;
    for (const ShipInfo& ship : fleet.ships) {
        if (!TakeTiles(ship, taken) || seen[ship.index])
            return false;
        seen.set(ship.index);
    }
    return seen.all();
}
