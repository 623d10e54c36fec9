#pragma once

#include "board/input.h"
#include "ui/presenter.h"
#include "ui/ship_view.h"

/// The set-up board: five ships on the sea or in the dock, and how the tiles take the one in the player's hand.
/// A ship in the hand follows the finger by itself; the screen reports where it is.
class SetUpView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the game")
    Q_PROPERTY(QList<QObject*> ships READ Ships CONSTANT)
    Q_PROPERTY(QList<int> free MEMBER free NOTIFY berthChanged)
    Q_PROPERTY(QList<int> taken MEMBER taken NOTIFY berthChanged)

public:
    explicit SetUpView(App& app);

    QObjectList Ships() const { return {ships.begin(), ships.end()}; }

    Q_INVOKABLE void open();
    Q_INVOKABLE void take(int ship);
    /// Its upper left corner is there now, in tiles.
    Q_INVOKABLE void move(int ship, qreal row, qreal column);
    Q_INVOKABLE void drop(int ship);
    Q_INVOKABLE void turn(int ship);
    Q_INVOKABLE void deal();
    Q_INVOKABLE void dealOneByOne();
    Q_INVOKABLE void start();

Q_SIGNALS:
    void berthChanged();
    /// The fleet cannot sail: this ship has no place.
    void incomplete(int ship);

private:
    void ReadBerth();

    InputService input;
    QList<ShipView*> ships;
    QList<int> free, taken; ///< tiles under the ship in the hand
};
