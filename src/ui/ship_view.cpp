#include "ui/ship_view.h"

#include "board/game_config.h"

using namespace GameConfig;

QString ShipView::Kind() const
{
    static const char* const kinds[] = {"destroyer", "submarine", "cruiser", "korvane", "carrier"};
    return QString::fromLatin1(kinds[id]);
}

void ShipView::Show(Vector middle, bool isVertical)
{
    const qreal length = ShipsLength[id], half = BoardSize / 2.;
    vertical = isVertical;
    column = middle.x / CellSize + half - (isVertical ? 1 : length) / 2;
    row = half - middle.y / CellSize - (isVertical ? length : 1) / 2;
    shown = true;
    Q_EMIT changed();
}

void ShipView::Sink(bool isSunk)
{
    sunk = isSunk;
    Q_EMIT changed();
}

void ShipView::Hide()
{
    shown = false;
    Q_EMIT changed();
}
