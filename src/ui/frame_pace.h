#pragma once

#include <QElapsedTimer>
#include <QObject>
#include <QQuickWindow>
#include <QtQml/qqmlregistration.h>

/// The level of detail of the water, from 1 downwards. It decreases while frames take too long, and increases after a
/// period of fast frames. If an increase was too much, the next attempt comes after twice the time, so that slow
/// devices settle on a stable level.
class WaterDetail {
public:
    /// `milliseconds`: the average time of recent frames.
    void Update(double milliseconds);

    qreal Now() const;

private:
    int step = 0;
    int quick = 0; ///< judgements since the last change
    int patience = 8;
    bool isTrying = false;
};

/// Measures how long the window takes to draw frames, and sets `quality` accordingly.
class FramePace : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickWindow* window READ Window WRITE SetWindow REQUIRED)
    Q_PROPERTY(qreal quality READ Quality NOTIFY qualityChanged)

public:
    QQuickWindow* Window() const { return window; }
    void SetWindow(QQuickWindow* watched);
    qreal Quality() const { return waterDetail.Now(); }

Q_SIGNALS:
    void qualityChanged();

private:
    void Update(double average);

    QQuickWindow* window = nullptr;
    WaterDetail waterDetail;

    // Used by the render thread.
    QElapsedTimer frame;
    double sum = 0;
    int count = 0;
};
