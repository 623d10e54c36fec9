#pragma once

#include <QElapsedTimer>
#include <QObject>
#include <QQuickWindow>
#include <QtQml/qqmlregistration.h>

/// Measures how long the window's frames take to draw. Where they take too long, water is drawn with less: `ease` falls
/// from 1 in steps, and does not rise again, so that the picture never wavers.
class FramePace : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickWindow* window READ Window WRITE SetWindow REQUIRED)
    Q_PROPERTY(qreal ease MEMBER ease NOTIFY easeChanged)

public:
    QQuickWindow* Window() const { return window; }
    void SetWindow(QQuickWindow* watched);

Q_SIGNALS:
    void easeChanged();

private:
    void Judge(double average);

    QQuickWindow* window = nullptr;
    qreal ease = 1;

    // Of the thread that draws.
    QElapsedTimer frame;
    double sum = 0;
    int count = 0;
};
