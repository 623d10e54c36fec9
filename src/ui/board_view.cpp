#include "ui/board_view.h"

#include "app/app.h"
#include "board/game_config.h"
#include "board/geometry.h"
#include "board/lookup.h"
#include "match/components.h"
#include "match/match_facts.h"
#include "ui/names.h"
#include "weapons/weapon_service.h"

#include <algorithm>

namespace {

TileSet ShotTiles(Context& game, bool isOwn)
{
    return isOwn ? DestroyedTiles<SelfPlayerTile>(game) : DestroyedTiles<OtherPlayerTile>(game);
}

Entity TileOf(Context& game, bool isOwn, int id)
{
    return isOwn ? GetTile<SelfPlayerTile>(game, id) : GetTile<OtherPlayerTile>(game, id);
}

Entities ShipsOf(Context& game, bool isOwn)
{
    return isOwn ? game.With<SelfPlayerShip>() : game.With<OtherPlayerShip>();
}

/// The special weapon fired at this board in the latest turn, or empty.
QString LastSpecial(const App& app, bool isOwn)
{
    const int self = app.game.Holder<SelfPlayer>().Get<PlayerID>().value;
    const MatchFacts& match = *app.game.Get<RoomMatch>().value;
    const WeaponData* weapon = match[isOwn ? OpponentOf(self) : self].LastSpecial(app.weapons.All());
    return weapon ? WeaponPicture(weapon->key) : QString();
}

} // namespace

BoardView::BoardView(App& app, bool isOwn) : Presenter(app), isOwn(isOwn), tiles(GameConfig::TileCount, Water)
{
    for (int id = 0; id < GameConfig::ShipCount; ++id)
        ships.push_back(new ShipView(id, this));
}

bool BoardView::Launch()
{
    const TileSet destroyed = ShotTiles(app.game, isOwn);
    if (known == destroyed)
        return false;
    if ((known & ~destroyed).any()) { // this is a new match
        known.reset();
        tiles.fill(Water);
        Q_EMIT changed();
    }
    for (int tile = 0; tile < GameConfig::TileCount; ++tile)
        if (destroyed[tile] && !known[tile])
            shells.push_back(tile);
    if (!shells.empty()) {
        const QString special = LastSpecial(app, isOwn);
        weapon = std::exchange(knownSpecial, special) == special ? QString() : special;
    }
    Q_EMIT shellsChanged();
    return !shells.empty();
}

bool BoardView::Strike()
{
    if (shells.empty())
        return false;
    const QList<int> places = std::exchange(shells, {});
    for (const int tile : places) {
        known.set(tile);
        tiles[tile] = TileOf(app.game, isOwn, tile).Has<ShipMarker>() ? Hit : Miss;
    }
    Q_EMIT shellsChanged();
    Q_EMIT changed();
    Q_EMIT struck(places);
    return true;
}

bool BoardView::IsLost(Entity ship) const
{
    return ship.Has<Destroyed>() &&
        std::ranges::all_of(ship.Get<InMatchTiles>().value, [&](int tile) { return known[tile]; });
}

bool BoardView::IsShipGoingDown() const
{
    return std::ranges::any_of(ShipsOf(app.game, isOwn), [&](Entity ship) {
        return IsLost(ship) && tiles[ship.Get<InMatchTiles>().value.front()] != Sunk;
    });
}

void BoardView::ReadShips()
{
    QList<QList<int>> goingDown;
    for (const Entity ship : ShipsOf(app.game, isOwn)) {
        ShipView& view = *ships[ship.Get<ShipId>().value];
        const bool isLost = IsLost(ship);
        if (isOwn || isLost)
            view.Show(MiddleOf(ship.Get<InMatchTiles>().value), ship.Has<ShipVertical>(), isLost);
        else
            view.Hide();
        if (!isLost)
            continue;
        const std::vector<int>& places = ship.Get<InMatchTiles>().value;
        if (tiles[places.front()] != Sunk)
            goingDown.push_back({places.begin(), places.end()});
        for (const int tile : places)
            tiles[tile] = Sunk;
    }
    Q_EMIT changed();
    for (const QList<int>& places : goingDown)
        Q_EMIT sank(places);
}

void BoardView::ReadAim()
{
    QList<int> now;
    for (const Entity tile : app.game.With<TileSelected, TileId>())
        if (tile.Has<SelfPlayerTile>() == isOwn)
            now.push_back(tile.Get<TileId>().value);
    const Entity middle = app.game.Holder<Center>();
    const int nowCentre = middle && middle.Has<SelfPlayerTile>() == isOwn ? middle.Get<TileId>().value : -1;
    if (now == aim && nowCentre == centre)
        return;
    aim = now;
    centre = nowCentre;
    Q_EMIT aimChanged();
}

bool BoardView::IsWorthAShot() const
{
    return std::ranges::any_of(aim, [&](int tile) { return tiles[tile] == Water; });
}
