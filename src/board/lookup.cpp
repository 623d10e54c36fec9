#include "board/lookup.h"

#include "match/components.h"

Entity GetPlayerTile(Context& game, int player, int tile)
{
    const Entity owner = game.Find<PlayerID>(player);
    return owner.Has<SelfPlayer>() ? GetTile<SelfPlayerTile>(game, tile)
        : owner.Has<OtherPlayer>() ? GetTile<OtherPlayerTile>(game, tile)
                                   : Entity();
}
