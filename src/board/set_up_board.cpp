#include "board/set_up_board.h"

#include "platform/random.h"

#include <cmath>

using namespace GameConfig;

namespace {

constexpr float boardEdge = BoardSize * CellSize / 2.f;
// Tolerance for inexact dragging beyond the edge. Less than half a tile, so that the nearest tiles are still on the
// board.
constexpr float border = 40;

/// The distance from the centre of a ship to its right and upper edges.
Vector HalfSize(int ship, Orientation orientation)
{
    const float along = CellSize * shipKinds[ship].length / 2.f, across = CellSize / 2.f;
    return orientation == Orientation::Vertical ? Vector{across, along} : Vector{along, across};
}

} // namespace

std::optional<SetUpBoard::Berth> SetUpBoard::BerthOf(int ship) const
{
    const auto& [x, y] = ships[ship].middle;
    const Vector half = HalfSize(ship, ships[ship].orientation);
    if (std::abs(x) + half.x > boardEdge + border || std::abs(y) + half.y > boardEdge + border)
        return {};
    const Vector head{x - half.x + CellSize / 2.f, y + half.y - CellSize / 2.f};
    const ShipPosition position{IDToIndex(NearestTile(head)), shipKinds[ship].length, ships[ship].orientation};
    return Berth{position, CanSit(position, TakenByOthers(ship))};
}

std::optional<int> SetUpBoard::Missing() const
{
    for (int ship = 0; ship < ShipCount; ++ship)
        if (!ships[ship].seat)
            return ship;
    return {};
}

Fleet SetUpBoard::Seats() const
{
    Fleet fleet;
    for (int ship = 0; ship < ShipCount; ++ship)
        fleet[ship] = ships[ship].seat.value();
    return fleet;
}

void SetUpBoard::Carry(int ship, Vector middle)
{
    ships[ship].middle = middle;
    ships[ship].isInHand = true;
    const Vector half = HalfSize(ship, ships[ship].orientation);
    if (std::abs(middle.x) - half.x > boardEdge || std::abs(middle.y) - half.y > boardEdge)
        ships[ship].seat.reset();
}

bool SetUpBoard::Drop(int ship, Random& random)
{
    const auto berth = BerthOf(ship);
    const bool fits = berth && berth->isFree;
    if (fits)
        Sit(ship, berth->position);
    else if (const auto seat = ships[ship].seat)
        Sit(ship, *seat);
    else
        SitAnywhere(ship, random);
    return fits;
}

void SetUpBoard::Turn(int ship, Random& random)
{
    if (ships[ship].isInHand)
        return;
    if (const auto turned = TurnShip(*ships[ship].seat, TakenByOthers(ship))) {
        Sit(ship, *turned);
    } else {
        ships[ship].couldNotTurn = true;
        SitAnywhere(ship, random);
    }
}

void SetUpBoard::Deal(const Fleet& seats)
{
    for (int ship = 0; ship < ShipCount; ++ship)
        Sit(ship, seats[ship]);
}

TileSet SetUpBoard::TakenByOthers(int ship) const
{
    TileSet taken;
    for (int other = 0; other < ShipCount; ++other)
        if (other != ship && ships[other].seat)
            taken |= ToSet(TilesOf(*ships[other].seat));
    return taken;
}

void SetUpBoard::Sit(int ship, const ShipPosition& seat)
{
    ships[ship].middle = PositionOf(seat);
    ships[ship].orientation = seat.orientation;
    ships[ship].seat = seat;
    ships[ship].isInHand = false;
}

void SetUpBoard::SitAnywhere(int ship, Random& random)
{
    const Orientation now = ships[ship].orientation, wanted = ships[ship].couldNotTurn ? Turned(now) : now;
    Sit(ship, RandomPosition(random, shipKinds[ship].length, wanted, TakenByOthers(ship)));
}
