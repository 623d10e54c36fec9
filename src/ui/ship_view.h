#pragma once

#include "board/records.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// For pictures of ships beside the boards.
class Ships : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// In tiles. `kind` is as in `ShipView`.
    Q_INVOKABLE static int length(const QString& kind);
};

/// A ship as a board shows it. Its place is that of its upper left corner, in tiles from the board's.
class ShipView : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString kind READ Kind CONSTANT)
    Q_PROPERTY(qreal row MEMBER row NOTIFY changed)
    Q_PROPERTY(qreal column MEMBER column NOTIFY changed)
    Q_PROPERTY(bool vertical MEMBER vertical NOTIFY changed)
    Q_PROPERTY(bool shown MEMBER shown NOTIFY changed)
    Q_PROPERTY(bool sunk MEMBER sunk NOTIFY changed)

public:
    /// `id`: of a ship, 0 to 4.
    ShipView(int id, QObject* parent) : QObject(parent), id(id) {}

    QString Kind() const;
    /// `middle` in the units of the board.
    void Show(Vector middle, bool isVertical, bool isSunk = false);
    void Hide();

Q_SIGNALS:
    /// Told for each `Show`, also at the same place: a refused ship returns to it.
    void changed();

private:
    int id;
    qreal row = 0, column = 0;
    bool vertical = false, shown = false, sunk = false;
};
