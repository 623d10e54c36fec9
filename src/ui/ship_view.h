#pragma once

#include "board/records.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Ship data for pictures outside the boards.
class Ships : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The length in tiles. For `kind` see `ShipView`.
    Q_INVOKABLE static int length(const QString& kind);
};

/// A ship on a board. Its position is that of the upper left corner, in tiles from the board's corner.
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
    /// `id` is a ship id, 0 to 4.
    ShipView(int id, QObject* parent) : QObject(parent), id(id) {}

    QString Kind() const;
    /// `middle` is in board units.
    void Show(Vector middle, bool isVertical, bool isSunk = false);
    void Hide();

Q_SIGNALS:
    /// Also emitted if the position is the same, so that a ship that was dropped in a wrong place moves back.
    void changed();

private:
    int id;
    qreal row = 0, column = 0;
    bool vertical = false, shown = false, sunk = false;
};
