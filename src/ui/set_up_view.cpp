#include "ui/set_up_view.h"

#include "board/commands.h"
#include "board/components.h"

using namespace GameConfig;

namespace {

QList<int> TilesUnder(const SetUpBoard::Berth& berth)
{
    const std::vector<int> tiles = TilesOf(berth.position);
    return {tiles.begin(), tiles.end()};
}

} // namespace

SetUpView::SetUpView(App& app) : Presenter(app)
{
    for (int id = 0; id < ShipCount; ++id)
        ships.push_back(new ShipView(id, this));
    if (app.game.Has<SetUpFleet>())
        Read(app.game.Get<SetUpFleet>().value);
    OnAdded<SetUpFleet>(app.game, [this](Entity, const SetUpFleet& fleet) { Read(fleet.value); });
}

void SetUpView::Read(const SetUpBoard& board)
{
    free.clear();
    taken.clear();
    for (int ship = 0; ship < ShipCount; ++ship) {
        ships[ship]->Show(board[ship].middle, board[ship].orientation == Orientation::Vertical);
        if (const auto berth = board.BerthOf(ship); berth && board[ship].isInHand)
            (berth->isFree ? free : taken) += TilesUnder(*berth);
    }
    Q_EMIT changed();
    if (whole != !board.Missing()) {
        whole = !whole;
        Q_EMIT wholeChanged();
    }
}

void SetUpView::move(int ship, qreal row, qreal column)
{
    const qreal length = shipKinds[ship].length, half = BoardSize / 2.;
    const bool vertical = app.game.Get<SetUpFleet>().value[ship].orientation == Orientation::Vertical;
    const qreal x = column + (vertical ? 1 : length) / 2 - half, y = half - row - (vertical ? length : 1) / 2;
    CarryShip(app, ship, {float(x * CellSize), float(y * CellSize)});
}

void SetUpView::drop(int ship)
{
    const auto berth = app.game.Get<SetUpFleet>().value.BerthOf(ship);
    if (!DropShip(app, ship))
        Q_EMIT refused(berth ? TilesUnder(*berth) : QList<int>());
}

void SetUpView::turn(int ship) { TurnShip(app, ship); }
void SetUpView::deal() { DealFleet(app); }

void SetUpView::start()
{
    if (const auto missing = StartSearch(app))
        Q_EMIT incomplete(*missing);
}
