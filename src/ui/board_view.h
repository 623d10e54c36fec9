#pragma once

#include "board/geometry.h"
#include "ui/presenter.h"
#include "ui/ship_view.h"

/// One board of a match: the marks left by shots, the current aim, and the visible ships. `MatchView` decides when new
/// shots are shown.
class BoardView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(bool isOwn MEMBER isOwn CONSTANT)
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

    /// `isOwn`: whether this is the player's board, where all ships are visible.
    BoardView(App& app, bool isOwn);

    QObjectList Ships() const { return {ships.begin(), ships.end()}; }

    /// True while the board is being set up. Shots and sunk ships are then shown without animation.
    bool isNew = true;

    /// Sends a shell to each tile that was shot at since the last call. Returns whether there were any.
    bool Launch();
    /// Lets the flying shells hit. Returns whether there were any.
    bool Strike();
    /// Whether a ship has lost its last tile but is still shown afloat.
    bool IsShipGoingDown() const;
    void ReadShips();
    void ReadAim();
    /// Whether the aim covers a tile that has not been shot at.
    bool IsWorthAShot() const;

Q_SIGNALS:
    void changed();
    void shellsChanged();
    void aimChanged();
    void struck(const QList<int>& places);
    void sank(const QList<int>& places); ///< the tiles of a ship that has just sunk

private:
    bool IsLost(Entity ship) const;

    const bool isOwn;
    TileSet known;        ///< tiles shown as shot at
    QString knownSpecial; ///< the special weapon already shown in this turn, or empty
    QList<int> tiles;     ///< a `Tile` value for each tile
    QList<int> shells;    ///< tiles that shells are flying to
    QString weapon;       ///< picture of the special weapon that fired them, or empty
    QList<int> aim;       ///< tiles covered by the weapon
    int centre = -1;      ///< the tile around which the weapon rotates, or -1
    QList<ShipView*> ships;
};
