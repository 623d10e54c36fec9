#pragma once

#include <QObject>
#include <QQuickTextDocument>
#include <QtQml/qqmlregistration.h>

/// Corrects the direction of texts that begin with an emoji. TextEdit considers all of them left-to-right.
class TextDirection : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Call after each change, because TextEdit then sets the direction again.
    Q_INVOKABLE void correct(QQuickTextDocument* field);
};
