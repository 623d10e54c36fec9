#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// The search for an opponent. It can be cancelled until somebody has joined.
class SearchView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(bool canCancel READ CanCancel NOTIFY changed)
    Q_PROPERTY(Trouble trouble MEMBER trouble NOTIFY changed)

public:
    /// Why no opponent can be found at the moment. The game keeps trying.
    enum Trouble { None, NoConnection, NoPlace, OldGame, OldServer };
    Q_ENUM(Trouble)

    explicit SearchView(App& app);

    Q_INVOKABLE void cancel();

Q_SIGNALS:
    void changed();

private:
    bool CanCancel() const { return isAlone || trouble != None; }

    bool isAlone = false;   ///< in a room without an opponent
    Trouble lastEnd = None; ///< why the last connection ended
    Trouble trouble = None;
};
