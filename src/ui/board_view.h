#pragma once

#include "board/geometry.h"
#include "ui/presenter.h"
#include "ui/ship_view.h"

/// One sea of a match: what shots left on its tiles, where it is aimed at, and the ships that can be seen. It shows
/// what is new when the match says that its time has come.
class BoardView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QList<int> tiles MEMBER tiles NOTIFY changed)
    Q_PROPERTY(QList<int> shells MEMBER shells NOTIFY shellsChanged)
    Q_PROPERTY(QString weapon MEMBER weapon NOTIFY shellsChanged)
    Q_PROPERTY(QList<int> aim MEMBER aim NOTIFY aimChanged)
    Q_PROPERTY(int centre MEMBER centre NOTIFY aimChanged)
    Q_PROPERTY(QList<QObject*> ships READ Ships CONSTANT)
    Q_PROPERTY(bool isNew MEMBER isNew NOTIFY changed)

public:
    enum Tile { Water, Miss, Hit, Sunk };
    Q_ENUM(Tile)

    /// `isOwn`: the player's, whose ships are seen from the start.
    BoardView(App& app, bool isOwn);

    QObjectList Ships() const { return {ships.begin(), ships.end()}; }

    /// What is told of a board while it is put up has happened before, and just lies there.
    bool isNew = true;

    /// Sends a shell to each tile that was hit since the last one, and tells whether there was any.
    bool Launch();
    /// They strike. Tells whether there were any.
    bool Strike();
    /// Whether a ship has lost its last tile and is still shown afloat.
    bool IsShipGoingDown() const;
    void ReadShips();
    void ReadAim();
    /// Whether a tile under the aim was not shot at yet.
    bool IsWorthAShot() const;

Q_SIGNALS:
    void changed();
    void shellsChanged();
    void aimChanged();
    void struck(const QList<int>& places);
    void sank(const QList<int>& places); ///< a ship that lay there

private:
    bool IsLost(Entity ship) const;

    const bool isOwn;
    TileSet known;     ///< tiles that were shot at, as far as it is shown
    QList<int> tiles;  ///< a `Tile` for each
    QList<int> shells; ///< tiles at which shells are flying
    QString weapon;    ///< the picture of the special weapon that sent them, or none
    QList<int> aim;    ///< tiles under the weapon
    int centre = -1;   ///< the tile on which the weapon is turned, or -1
    QList<ShipView*> ships;
};
