#pragma once

#include "ecs/subscription.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

class App;

/// The wait for an opponent. It can be ended while nobody has come.
class SearchView : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the game")
    Q_PROPERTY(bool canCancel MEMBER canCancel NOTIFY changed)

public:
    explicit SearchView(App& app);

    Q_INVOKABLE void cancel();

Q_SIGNALS:
    void changed();

private:
    App& app;
    bool canCancel = false;
    Subscription subscription;
};
