#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// The wait for an opponent. It can be ended while nobody has come.
class SearchView : public Presenter {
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
    bool canCancel = false;
};
