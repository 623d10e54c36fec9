#include "ui/set_up_view.h"

#include "app/app.h"
#include "board/components.h"
#include "board/game_config.h"
#include "board/lookup.h"

SetUpView::SetUpView(App& app) : Presenter(app), input(app)
{
    for (int id = 0; id < GameConfig::ShipCount; ++id)
        ships.push_back(new ShipView(id, this));

    const auto show = [this](Entity ship, const ShipPositionOnBoard& place) {
        if (ship.Has<BoardSetUpShip>())
            ships[ship.Get<ShipId>().value]->Show(place.value, ship.Has<ShipVertical>());
    };
    for (const Entity ship : app.game.With<BoardSetUpShip, ShipPositionOnBoard>())
        show(ship, ship.Get<ShipPositionOnBoard>());
    OnAdded<ShipPositionOnBoard>(app.game, show);
    OnAdded<TileHashur>(app.game, [this] { ReadBerth(); });
    OnAdded<BoardIsNotComplete>(app.game, [this](Entity ship) { Q_EMIT incomplete(ship.Get<ShipId>().value); });
}

void SetUpView::ReadBerth()
{
    QList<int> nowFree, nowTaken;
    for (const Entity tile : app.game.With<BoardSetUpTile, TileHashur>()) {
        const HashurColor color = tile.Get<TileHashur>().value;
        if (color == HashurColor::Green)
            nowFree.push_back(tile.Get<TileId>().value);
        else if (color == HashurColor::Red)
            nowTaken.push_back(tile.Get<TileId>().value);
    }
    if (nowFree == free && nowTaken == taken)
        return; // told for each tile
    free = nowFree;
    taken = nowTaken;
    Q_EMIT berthChanged();
}

void SetUpView::open() { input.InstantiateBoardSetUp(); }
void SetUpView::take(int ship) { input.BeginDrag(ship); }

void SetUpView::move(int ship, qreal row, qreal column)
{
    const Entity held = GetShip<BoardSetUpShip>(app.game, ship);
    if (!held)
        return;
    using namespace GameConfig;
    const qreal length = ShipsLength[ship], half = BoardSize / 2.;
    const bool vertical = held.Has<ShipVertical>();
    const qreal x = column + (vertical ? 1 : length) / 2 - half, y = half - row - (vertical ? length : 1) / 2;
    input.DragTo(ship, {float(x * CellSize), float(y * CellSize)});
}

void SetUpView::drop(int ship) { input.EndDrag(ship); }
void SetUpView::turn(int ship) { input.ShipClicked(ship); }
void SetUpView::deal() { input.RandomButton(); }
void SetUpView::dealOneByOne() { input.CleanUpButton(); }
void SetUpView::start() { input.StartButton(); }
