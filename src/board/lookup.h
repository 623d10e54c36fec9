#pragma once

#include "board/components.h"
#include "ecs/context.h"

// Tile and ship ids are only unique per board. The template argument selects the board: `GetTile<SelfPlayerTile>(game,
// 27)`, `GetShip<OtherPlayerShip>(game, 4)`. These return an empty entity if there is no match.

namespace detail {

template <class Board>
Entity OnBoard(const Entities& candidates)
{
    for (const Entity entity : candidates)
        if (entity.Has<Board>())
            return entity;
    return {};
}

} // namespace detail

template <class Board>
Entity GetTile(Context& game, int tile)
{
    return detail::OnBoard<Board>(game.FindAll<TileId>(tile));
}

template <class Board>
Entity GetShip(Context& game, int ship)
{
    return detail::OnBoard<Board>(game.FindAll<ShipId>(ship));
}

template <class Board>
TileSet DestroyedTiles(Context& game)
{
    TileSet destroyed;
    for (const Entity tile : game.With<Board, TileId, Destroyed>())
        destroyed.set(tile.Get<TileId>().value);
    return destroyed;
}
