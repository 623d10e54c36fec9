#include "app/app.h"
#include "board/components.h"
#include "board/lookup.h"
#include "board/set_up_ship.h"
#include "board/ship_features.h"
#include "ecs/feature.h"

#include <ranges>

using std::views::filter;

namespace {

/// From the middle of a ship to the middle of its first tile.
Vector TowardsHead(Entity ship)
{
    const float distance = GameConfig::CellSize * (ship.Get<ShipType>().value - 1) / 2.f;
    return ship.Has<ShipVertical>() ? Vector{0, distance} : Vector{-distance, 0};
}

void Hatch(const Entities& tiles, HashurColor color)
{
    for (const Entity tile : tiles)
        tile.Replace<TileHashur>(color);
}

void EnableReturnToOriginSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships | filter(IsCompletelyOutside))
        ship.Set<RandomSingle>();
}

void SetHeadPositionSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships | filter(IsCompletelyInside)) {
        const Vector middle = ship.Get<ShipPositionOnBoard>().value, head = TowardsHead(ship);
        ship.Replace<ShipHeadPosition>(Vector{middle.x + head.x, middle.y + head.y});
    }
}

void SetTailPositionSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships | filter(IsCompletelyInside)) {
        const Vector middle = ship.Get<ShipPositionOnBoard>().value, head = TowardsHead(ship);
        ship.Replace<ShipTailPosition>(Vector{middle.x - head.x, middle.y - head.y});
    }
}

void ChangeParentWhenDragBeginsSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        ship.Replace<ChangeParent>(Parent::Board);
}

void ChangeParentWhenDragEndsSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships | filter(IsCompletelyOutside))
        ship.Replace<ChangeParent>(Parent::Ship);
}

void SearchForShipsHeadAndTailSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships | filter(IsCompletelyInside))
        SetHeadTile(ship, NearestTile(ship.Get<ShipHeadPosition>().value));
}

void HideTileHashurSystem(App& app, const Entities&) { Hatch(app.game.With<BoardSetUpTile>(), HashurColor::Reset); }

void ShowTileHashurSystem(App& app, const Entities& ships)
{
    for (const Entity ship : ships | filter(IsCompletelyInside)) {
        const HashurColor color = CanShipSitHere(app.game, ship) ? HashurColor::Green : HashurColor::Red;
        for (const int tile : TilesOf(SeatOf(ship)))
            GetTile<BoardSetUpTile>(app.game, tile).Replace<TileHashur>(color);
    }
}

void EnableSetPositionSystem(App&, const Entities& ships)
{
    for (const Entity ship : ships)
        ship.Set<EnableSetPosition>();
}

} // namespace

Feature DraggingFeature(App& app)
{
    const Trigger ended = app.game.Added<ShipDragEnded>();
    // A ship that was dealt a place while it is in the hand goes there first.
    const Trigger moved = app.game.Added<ShipPositionChanged>().Without<DoNotCheckIfShipCanSitHere>(),
                  dropped = app.game.Added<ShipDragEnded>().Without<DoNotCheckIfShipCanSitHere>();
    return Feature(app)
        .On<EnableReturnToOriginSystem>(ended)
        // A ship that is let go looks for its tiles too: it may hold none yet.
        .On<SetHeadPositionSystem>(moved, dropped)
        .On<SetTailPositionSystem>(moved, dropped)
        // Unfiltered: a quick drag has ended before the frame.
        .On<ChangeParentWhenDragBeginsSystem>(app.game.Added<ShipDragBegan>().Unfiltered())
        .On<ChangeParentWhenDragEndsSystem>(ended)
        .On<SearchForShipsHeadAndTailSystem>(moved, dropped)
        .On<HideTileHashurSystem>(moved)
        .On<ShowTileHashurSystem>(moved)
        .On<HideTileHashurSystem>(ended)
        .On<EnableSetPositionSystem>(ended);
}
