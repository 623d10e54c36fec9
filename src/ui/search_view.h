#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// The wait for an opponent. It can be ended while nobody has come.
class SearchView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the game")
    Q_PROPERTY(bool canCancel READ CanCancel NOTIFY changed)
    Q_PROPERTY(bool isCutOff MEMBER isCutOff NOTIFY changed)

public:
    explicit SearchView(App& app);

    Q_INVOKABLE void cancel();

Q_SIGNALS:
    void changed();

private:
    bool CanCancel() const { return isAlone || isCutOff; }

    bool isAlone = false;  ///< in a room where nobody has come
    bool isCutOff = false; ///< the connection was lost, and the game tries again
};
