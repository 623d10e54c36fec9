#pragma once

#include "board/set_up_board.h"
#include "ui/presenter.h"
#include "ui/ship_view.h"

/// The player's fleet before a match, and how the tiles take the ship in the hand.
/// A ship in the hand follows the finger by itself; the screen reports where it is.
class SetUpView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QList<QObject*> ships READ Ships CONSTANT)
    Q_PROPERTY(QList<int> free MEMBER free NOTIFY changed)
    Q_PROPERTY(QList<int> taken MEMBER taken NOTIFY changed)
    Q_PROPERTY(bool whole MEMBER whole NOTIFY wholeChanged)

public:
    explicit SetUpView(App& app);

    QObjectList Ships() const { return {ships.begin(), ships.end()}; }

    /// Its upper left corner is there now, in tiles.
    Q_INVOKABLE void move(int ship, qreal row, qreal column);
    Q_INVOKABLE void drop(int ship);
    Q_INVOKABLE void turn(int ship);
    Q_INVOKABLE void deal();
    Q_INVOKABLE void start();

Q_SIGNALS:
    void changed();
    void wholeChanged();
    /// A ship could not stay where it was dropped: others lie in the way on these tiles, or it was not all on the sea.
    void refused(const QList<int>& tiles);
    /// The fleet cannot sail: this ship has no place.
    void incomplete(int ship);

private:
    void Read(const SetUpBoard& board);

    QList<ShipView*> ships;
    QList<int> free, taken; ///< tiles under ships in the hand
    bool whole = true;      ///< every ship has a place
};
