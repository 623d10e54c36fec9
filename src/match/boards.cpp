#include "match/boards.h"

#include "board/lookup.h"
#include "board/side.h"
#include "match/components.h"
#include "match/room_properties.h"

#include <algorithm>

namespace {

template <class Side>
void BuildBoard(Context& game)
{
    for (int id = 0; id < GameConfig::TileCount; ++id) {
        const Entity tile = game.Create();
        tile.Set<typename Side::Tile>();
        tile.Add<TileId>(id);
    }
    for (int id = 0; id < GameConfig::ShipCount; ++id) {
        const Entity ship = game.Create();
        ship.Set<typename Side::Ship>();
        ship.Add<ShipId>(id);
    }
}

template <class Side>
void ShowFleet(Context& game, const ShipData& fleet)
{
    for (const ShipInfo& info : fleet.ships) {
        for (const int tile : info.tiles)
            GetTile<typename Side::Tile>(game, tile).template Replace<ShipMarker>(info.index);
        const Entity ship = GetShip<typename Side::Ship>(game, info.index);
        if (!ship || info.tiles.empty())
            continue;
        ship.Replace<InMatchTiles>(info.tiles);
        ship.Set<ShipVertical>(info.isVertical);
    }
}

template <class Side>
void ShowShots(Context& game, const std::vector<int>& shotAt)
{
    const TileSet now = ToSet(shotAt);
    for (const Entity tile : game.With<typename Side::Tile>())
        tile.Set<Destroyed>(now[tile.Get<TileId>().value]);
    for (const Entity ship : game.With<typename Side::Ship, InMatchTiles>())
        ship.Set<Destroyed>(std::ranges::all_of(ship.Get<InMatchTiles>().value, [&](int tile) { return now[tile]; }));
}

template <class Side>
void ShowSide(Context& game, const MatchFacts& match, int id)
{
    Entity player = game.Holder<typename Side::Player>();
    if (!player) {
        BuildBoard<Side>(game);
        player = game.Create();
        player.Set<typename Side::Player>();
        player.Add<PlayerID>(id);
        player.Set<Bot>(match[id].userId == botUserId);
        player.Set<BoardInitialized>();
    }
    ShowFleet<Side>(game, *match[id].fleet);
    ShowShots<Side>(game, match[id].shotAt);
}

} // namespace

void ShowBoards(Context& game, const MatchFacts& match, int self)
{
    ShowSide<SelfSide>(game, match, self);
    ShowSide<OtherSide>(game, match, OpponentOf(self));
    if (const auto& shots = match[OpponentOf(self)].shotAt; !shots.empty())
        game.Holder<SelfPlayer>().Replace<LastHitTile>(shots.back());
}
