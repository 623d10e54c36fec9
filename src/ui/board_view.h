#pragma once

#include "ui/presenter.h"
#include "ui/ship_view.h"

/// One sea of a match: what shots left on its tiles, where it is aimed at, and the ships that can be seen.
class BoardView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the match")
    Q_PROPERTY(QList<int> tiles MEMBER tiles NOTIFY changed)
    Q_PROPERTY(QList<int> aim MEMBER aim NOTIFY aimChanged)
    Q_PROPERTY(int centre MEMBER centre NOTIFY aimChanged)
    Q_PROPERTY(QList<QObject*> ships READ Ships CONSTANT)

public:
    enum Tile { Water, Miss, Hit, Sunk };
    Q_ENUM(Tile)

    /// `isOwn`: the player's, whose ships are seen from the start.
    BoardView(App& app, bool isOwn);

    QObjectList Ships() const { return {ships.begin(), ships.end()}; }

Q_SIGNALS:
    void changed();
    void aimChanged();

private:
    template <class Side>
    void ReadTiles();
    template <class Side>
    void ReadAim();
    template <class Side>
    void Follow(bool isOwn);

    QList<int> tiles; ///< a `Tile` for each
    QList<int> aim;   ///< tiles under the weapon
    int centre = -1;  ///< the tile on which the weapon is turned, or -1
    QList<ShipView*> ships;
};
