#include "app/app.h"
#include "board/lookup.h"
#include "board/side.h"
#include "match/rules.h"
#include "match/systems.h"

#include <algorithm>

namespace {

template <class Side>
void SinkWhenWhollyHit(Context& game, int id)
{
    const Entity ship = GetShip<typename Side::Ship>(game, id);
    const TileSet destroyed = DestroyedTiles<typename Side::Tile>(game);
    if (std::ranges::all_of(ship.Get<InMatchTiles>().value, [&](int tile) { return destroyed[tile]; }))
        ship.Set<Destroyed>();
}

template <class Side>
void LoseWhenAllSunk(Context& game)
{
    if (game.With<typename Side::Ship, Without<Destroyed>>().empty())
        ProposeLoser(game, game.Holder<typename Side::Player>());
}

} // namespace

void LastHitTileSystem(App& app, const Entities& tiles)
{
    for (const Entity tile : tiles)
        app.game.Holder<SelfPlayer>().Replace<LastHitTile>(tile.Get<TileId>().value);
}

void CheckIfTileContainsShipSystem(App&, const Entities& tiles)
{
    for (const Entity tile : tiles) {
        tile.Set<Destroyed>();
        if (tile.Has<ShipMarker>())
            tile.Set<CheckIfEntireShipIsDestroyed>();
        else
            tile.Replace<PlayFeel>(TileAnimationType::Miss);
    }
}

void CheckIfEntireShipIsDestroyedSystem(App& app, const Entities& tiles)
{
    // The board is the tile's, whoever has the turn by now.
    for (const Entity tile : tiles) {
        const int ship = tile.Get<ShipMarker>().value;
        if (tile.Has<SelfPlayerTile>()) {
            tile.Replace<PlayFeel>(TileAnimationType::HitSelf);
            SinkWhenWhollyHit<SelfSide>(app.game, ship);
        } else {
            tile.Replace<PlayFeel>(TileAnimationType::HitOpponent);
            SinkWhenWhollyHit<OtherSide>(app.game, ship);
        }
    }
}

void EntireShipIsDestroyedSystem(App& app, const Entities& ships)
{
    if (IsRestoring(app.game))
        return;
    for (const Entity ship : ships) {
        ship.Set<EntireShipExploded>();
        ship.Replace<PlayShipFeel>(ship.Has<ShipVertical>() ? ShipAnimationType::Vertical
                                                            : ShipAnimationType::Horizontal);
    }
}

void IsMatchFinishedSystem(App& app, const Entities& ships)
{
    if (IsRestoring(app.game))
        return;
    if (ships.front().Has<SelfPlayerShip>()) // one shot, one board
        LoseWhenAllSunk<SelfSide>(app.game);
    else
        LoseWhenAllSunk<OtherSide>(app.game);
}
