#include "ui/board_view.h"

#include "app/app.h"
#include "board/game_config.h"
#include "board/lookup.h"
#include "board/side.h"

BoardView::BoardView(App& app, bool isOwn) : Presenter(app), tiles(GameConfig::TileCount, Water)
{
    for (int id = 0; id < GameConfig::ShipCount; ++id)
        ships.push_back(new ShipView(id, this));
    if (isOwn)
        Follow<SelfSide>(true);
    else
        Follow<OtherSide>(false);
}

template <class Side>
void BoardView::Follow(bool isOwn)
{
    const auto ifHere = [](auto action) {
        return [action](Entity entity) {
            if (entity.Has<typename Side::Tile>() || entity.Has<typename Side::Ship>())
                action();
        };
    };
    const auto read = [this, isOwn] {
        for (const Entity ship : app.game.With<typename Side::Ship, InMatchPosition>()) {
            ShipView& view = *ships[ship.Get<ShipId>().value];
            const bool isSunk = ship.Has<Destroyed>();
            view.Sink(isSunk);
            if (isOwn || isSunk)
                view.Show(ship.Get<InMatchPosition>().value, ship.Has<ShipVertical>());
            else
                view.Hide();
        }
        ReadTiles<Side>();
        ReadAim<Side>();
    };
    read();
    OnAdded<AddedShipData, Destroyed>(app.game, ifHere(read));
    const auto readAim = ifHere([this] { ReadAim<Side>(); });
    OnAdded<TileSelected, Center>(app.game, readAim);
    OnRemoved<TileSelected, Center>(app.game, readAim);
}

template <class Side>
void BoardView::ReadTiles()
{
    QList<int> now(GameConfig::TileCount, Water);
    for (const Entity tile : app.game.With<typename Side::Tile, Destroyed>())
        now[tile.Get<TileId>().value] = tile.Has<ShipMarker>() ? Hit : Miss;
    for (const Entity ship : app.game.With<typename Side::Ship, Destroyed>())
        for (const int tile : ship.Get<InMatchTiles>().value)
            now[tile] = Sunk;
    if (now == tiles)
        return;
    tiles = now;
    Q_EMIT changed();
}

template <class Side>
void BoardView::ReadAim()
{
    QList<int> now;
    for (const Entity tile : app.game.With<typename Side::Tile, TileSelected>())
        now.push_back(tile.Get<TileId>().value);
    const Entity middle = app.game.Holder<Center>();
    const int nowCentre = middle.Has<typename Side::Tile>() ? middle.Get<TileId>().value : -1;
    if (now == aim && nowCentre == centre)
        return;
    aim = now;
    centre = nowCentre;
    Q_EMIT aimChanged();
}
