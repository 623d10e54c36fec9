#pragma once

#include "board/set_up_board.h"
#include "ui/presenter.h"
#include "ui/ship_view.h"

/// The player's fleet before a match. The screen moves a dragged ship and reports its position; this class tells which
/// tiles it would cover.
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

    /// Reports the position of a dragged ship's upper left corner, in tiles.
    Q_INVOKABLE void move(int ship, qreal row, qreal column);
    Q_INVOKABLE void drop(int ship);
    Q_INVOKABLE void turn(int ship);
    Q_INVOKABLE void deal();
    Q_INVOKABLE void start();

Q_SIGNALS:
    void changed();
    void wholeChanged();
    /// A dropped ship did not fit. `tiles` are those taken by other ships; empty if the ship was not completely on the
    /// board.
    void refused(const QList<int>& tiles);
    /// The match cannot start because this ship has no place.
    void incomplete(int ship);

private:
    void Read(const SetUpBoard& board);

    QList<ShipView*> ships;
    QList<int> free, taken; ///< tiles under dragged ships
    bool whole = true;      ///< whether every ship has a place
};
