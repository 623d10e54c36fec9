#pragma once

#include <QElapsedTimer>
#include <QObject>
#include <QQuickWindow>
#include <QtQml/qqmlregistration.h>

/// How much of the water is drawn: less, in steps from 1, while frames take too long, and more again once they have
/// been quick for a while. A step up that proves too much is tried again only after twice the time, so that a slow
/// device comes to rest.
class Effort {
public:
    /// `milliseconds`: the average of the last frames.
    void Judge(double milliseconds);

    qreal Now() const;

private:
    int step = 0;
    int quick = 0; ///< judgements since the last change
    int patience = 8;
    bool isTrying = false;
};

/// Measures how long the window's frames take to draw, and sets `ease` by it.
class FramePace : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickWindow* window READ Window WRITE SetWindow REQUIRED)
    Q_PROPERTY(qreal ease READ Ease NOTIFY easeChanged)

public:
    QQuickWindow* Window() const { return window; }
    void SetWindow(QQuickWindow* watched);
    qreal Ease() const { return effort.Now(); }

Q_SIGNALS:
    void easeChanged();

private:
    void Judge(double average);

    QQuickWindow* window = nullptr;
    Effort effort;

    // Of the thread that draws.
    QElapsedTimer frame;
    double sum = 0;
    int count = 0;
};
