#pragma once

#include "app/start_up.h"
#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// Progress of the startup, and its errors.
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

    /// Call after the first frames have been drawn.
    Q_INVOKABLE void pictureIsSeen() { picture.End(); }
    /// Call when the main menu has been loaded behind the loading screen.
    Q_INVOKABLE void menuIsReady() { menu.End(); }
    Q_INVOKABLE void menuHasFailed();

Q_SIGNALS:
    void changed();
    void menuWanted();

private:
    StartUp startUp;
    StartUp::Report picture, menu;
};
