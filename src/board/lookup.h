#pragma once

#include "board/components.h"
#include "ecs/context.h"

// One tile id or ship id names two entities, one on each board. `Board` is the flag that tells them apart:
// `GetTile<SelfPlayerTile>(game, 27)`, `GetShip<OtherPlayerShip>(game, 4)`. None is an answer.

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
