#pragma once

#include "app/start_up.h"
#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// How far the start has come, and what holds it up.
class LoadingView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(qreal progress READ Progress NOTIFY changed)
    Q_PROPERTY(QString problem READ Problem NOTIFY changed)

public:
    explicit LoadingView(App& app);

    qreal Progress() const { return startUp.Progress(); }
    QString Problem() const { return QString::fromStdString(startUp.Problem()); }

    Q_INVOKABLE void start();
    Q_INVOKABLE void retry() { startUp.Retry(); }

    /// The graphics card has learnt to draw.
    Q_INVOKABLE void pictureIsSeen() { picture.End(); }
    /// The main menu stands ready behind the loading screen, or could not be built.
    Q_INVOKABLE void menuIsReady() { menu.End(); }
    Q_INVOKABLE void menuIsBroken();

Q_SIGNALS:
    void changed();
    void menuWanted();

private:
    StartUp startUp;
    StartUp::Report picture, menu;
};
