#include "ui/ship_view.h"

#include "board/ships.h"

using namespace GameConfig;

int Ships::length(const QString& kind)
{
    const auto ship = std::ranges::find_if(shipKinds, [&](const ShipKind& ship) { return kind == ship.name; });
    return ship == shipKinds.end() ? 0 : ship->length;
}

QString ShipView::Kind() const { return QString::fromLatin1(shipKinds[id].name); }

void ShipView::Show(Vector middle, bool isVertical, bool isSunk)
{
    const qreal length = shipKinds[id].length, half = BoardSize / 2.;
    vertical = isVertical;
    column = middle.x / CellSize + half - (isVertical ? 1 : length) / 2;
    row = half - middle.y / CellSize - (isVertical ? length : 1) / 2;
    sunk = isSunk;
    shown = true;
    Q_EMIT changed();
}

void ShipView::Hide()
{
    shown = sunk = false;
    Q_EMIT changed();
}
