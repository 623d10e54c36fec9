#include "board/set_up_ship.h"

#include "board/components.h"
#include "ecs/context.h"

#include <array>
#include <cmath>

using namespace GameConfig;

namespace {

struct Extent {
    float left, right, bottom, top;
};

Extent ExtentOf(Entity ship)
{
    const auto [x, y] = ship.Get<ShipPositionOnBoard>().value;
    const float along = CellSize * ship.Get<ShipLength>().value / 2.f, across = CellSize / 2.f;
    const bool vertical = ship.Has<ShipVertical>();
    const float width = vertical ? across : along, height = vertical ? along : across;
    return {x - width, x + width, y - height, y + height};
}

// The border forgives a finger that is not exact. It is narrower than half a tile, so the tiles nearest to a ship
// inside it are always on the board.
constexpr float borderWidth = 40;
constexpr float boardEdge = BoardSize * CellSize / 2.f;
constexpr float borderEdge = boardEdge + borderWidth;

template <class Component>
void Drop(Entity entity)
{
    if (entity.Has<Component>())
        entity.Remove<Component>();
}

} // namespace

Vector DockPlace(int ship)
{
    constexpr std::array<Vector, ShipCount> places{{{236, -557}, {37, -557}, {-198, -557}, {185, -465}, {-150, -465}}};
    return places.at(ship);
}

ShipPosition SeatOf(Entity ship)
{
    return {IDToIndex(ship.Get<ShipsHeadIsOnTile>().value), ship.Get<ShipLength>().value,
            ship.Has<ShipVertical>() ? Orientation::Vertical : Orientation::Horizontal};
}

void SetHeadTile(Entity ship, int tile)
{
    ship.Replace<ShipsHeadIsOnTile>(tile);
    ship.Replace<ShipsTailIsOnTile>(TailOf(SeatOf(ship)));
}

void SetOrientation(Entity ship, Orientation orientation)
{
    ship.Set<ShipHorizontal>(orientation == Orientation::Horizontal);
    ship.Set<ShipVertical>(orientation == Orientation::Vertical);
    ship.Set<RotateForView>();
}

bool IsCompletelyInside(Entity ship)
{
    const Extent ends = ExtentOf(ship);
    return ends.left >= -borderEdge && ends.right <= borderEdge && ends.bottom >= -borderEdge && ends.top <= borderEdge;
}

bool IsCompletelyOutside(Entity ship)
{
    const Extent ends = ExtentOf(ship);
    return ends.right < -boardEdge || ends.left > boardEdge || ends.top < -boardEdge || ends.bottom > boardEdge;
}

TileSet TakenTiles(Context& game, Entity ship)
{
    TileSet taken;
    const int id = ship.Get<ShipId>().value;
    for (const Entity tile : game.With<BoardSetUpTile, ShipMarker>())
        if (tile.Get<ShipMarker>().value != id)
            taken.set(tile.Get<TileId>().value);

    // The marks follow only at the end of the frame in which a ship sits.
    for (const Entity other :
         game.With<BoardSetUpShip, ShipsHeadIsOnTile, AnyOf<DoNotCheckIfShipCanSitHere, DidSitOnBoard>>())
        if (other != ship)
            for (const int tile : TilesOf(SeatOf(other)))
                taken.set(tile);
    return taken;
}

bool CanShipSitHere(Context& game, Entity ship) { return CanSit(SeatOf(ship), TakenTiles(game, ship)); }

void LeaveBoard(Entity ship)
{
    Drop<ShipLocalPosition>(ship);
    Drop<ShipHeadPosition>(ship);
    Drop<ShipTailPosition>(ship);
    Drop<ShipsHeadIsOnTile>(ship);
    Drop<ShipsTailIsOnTile>(ship);
    Drop<SavedShipPositionOnBoard>(ship);
    Drop<SavedShipPlaceOnBoard>(ship);
}

void RemoveMarks(Context& game, Entity ship)
{
    for (const Entity tile : game.With<BoardSetUpTile, ShipMarker>())
        if (tile.Get<ShipMarker>().value == ship.Get<ShipId>().value)
            tile.Remove<ShipMarker>();
}
