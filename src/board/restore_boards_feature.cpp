#include "app/app.h"
#include "board/features.h"
#include "board/lookup.h"
#include "board/side.h"
#include "ecs/feature.h"
#include "match/rules.h"
#include "online/components.h"
#include "online/room_properties.h"
#include "ui/components.h"

#include <algorithm>
#include <string>
#include <string_view>

namespace {

bool IsBoardShown(const Context& ui)
{
    const Entity shown = ui.Holder<UiVisibleView>();
    return shown && shown.Get<UiVisibleView>().viewCategory == "GamePlay" &&
        shown.Get<UiVisibleView>().viewName == "GameBoard";
}

/// Marks what the list says, and gives the list up.
template <class Side, class CachedTiles>
void SetDestroyedTiles(Context& game, Entity owner, std::string_view roomKey)
{
    const Entity list = game.Holder<CachedTiles>();
    if (!list || list.template Get<CachedTiles>().value.empty())
        return;
    for (const int id : list.template Get<CachedTiles>().value) {
        const Entity tile = GetTile<typename Side::Tile>(game, id);
        tile.Set<Destroyed>();
        tile.Replace<CachedReconnectFeel>(tile.Has<ShipMarker>() ? Side::hit : TileReconnectAnimationType::Miss);
    }
    owner.Set<DestroyedTilesSet>();
    list.Destroy();
    game.Create().Add<DecreaseRequirements>(std::string(roomKey));
}

/// Woken by whichever comes last, the board or the list of tiles that were fired at.
template <class Side>
void SetDestroyedTilesSystem(App& app, const Entities&)
{
    const Entity owner = app.game.Holder<typename Side::Player>();
    if (!IsRestoring(app.game) || !owner.Has<BoardInitialized>() || owner.Has<DestroyedTilesSet>())
        return;
    const auto& [ofPlayerOne, ofPlayerTwo] = RoomPropertiesKey::DestroyedTiles;
    if (owner.Get<PlayerID>().value == 1)
        SetDestroyedTiles<Side, CachedPlayerOneDestroyedTiles>(app.game, owner, ofPlayerOne);
    else
        SetDestroyedTiles<Side, CachedPlayerTwoDestroyedTiles>(app.game, owner, ofPlayerTwo);
}

template <class Side>
void SetDestroyedShipsSystem(App& app, const Entities& players)
{
    const TileSet destroyed = DestroyedTiles<typename Side::Tile>(app.game);
    for (const Entity ship : app.game.With<typename Side::Ship>()) {
        const std::vector<int>& tiles = ship.Get<InMatchTiles>().value;
        if (!std::ranges::all_of(tiles, [&](int tile) { return destroyed[tile]; }))
            continue;
        // The sinking is shown in place of the hits.
        for (const int tile : tiles)
            GetTile<typename Side::Tile>(app.game, tile).template Remove<CachedReconnectFeel>();
        ship.Set<Destroyed>();
        ship.Set<CachedShipExploded>();
    }
    players.front().Set<DestroyedShipsSet>();
}

template <class Side>
void PlayTilesFeelSystem(App& app, const Entities&)
{
    if (!IsBoardShown(app.ui))
        return;
    for (const Entity tile : app.game.With<CachedReconnectFeel, typename Side::Tile>()) {
        tile.Replace<PlayReconnectFeel>(tile.Get<CachedReconnectFeel>().value);
        tile.Remove<CachedReconnectFeel>();
    }
}

template <class Side>
void PlayShipsFeelSystem(App& app, const Entities&)
{
    if (!IsBoardShown(app.ui))
        return;
    for (const Entity ship : app.game.With<CachedShipExploded, typename Side::Ship>()) {
        ship.Clear<CachedShipExploded>();
        ship.Set<EntireShipExploded>();
        ship.Replace<PlayShipFeel>(ship.Has<ShipVertical>() ? ShipAnimationType::VerticalReconnect
                                                            : ShipAnimationType::HorizontalReconnect);
    }
}

template <class Side>
Feature RestoreBoardFeature(App& app)
{
    using Player = typename Side::Player;
    return Feature(app)
        .template On<SetDestroyedTilesSystem<Side>>(app.game.Added<BoardInitialized>(),
                                                    app.game.Added<CachedPlayerOneDestroyedTiles>(),
                                                    app.game.Added<CachedPlayerTwoDestroyedTiles>())
        .template On<SetDestroyedShipsSystem<Side>>(app.game.Added<DestroyedTilesSet>().With<Player>())
        .template On<PlayTilesFeelSystem<Side>>(app.game.Added<DestroyedTilesSet>().With<Player>())
        .template On<PlayTilesFeelSystem<Side>>(app.ui.Added<UiVisibleView>())
        .template On<PlayShipsFeelSystem<Side>>(app.game.Added<DestroyedShipsSet>().With<Player>())
        .template On<PlayShipsFeelSystem<Side>>(app.ui.Added<UiVisibleView>());
}

} // namespace

Feature RestoreBoardsFeature(App& app)
{
    return Feature(app).Include(RestoreBoardFeature<SelfSide>(app)).Include(RestoreBoardFeature<OtherSide>(app));
}
