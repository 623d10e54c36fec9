#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// Returning to an interrupted match: the question, the progress, and the reason of a failure. Also reports searches
/// that ended without a match.
class ReturnView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(State state MEMBER state NOTIFY changed)

public:
    enum State { Nothing, Asked, AskedForResult, UnderWay, CalledOff, TooLate, NoConnection, NoServer, NoOpponent };
    Q_ENUM(State)

    explicit ReturnView(App& app);

    Q_INVOKABLE void accept();
    /// Resigns the match, unless it was already decided.
    Q_INVOKABLE void decline();
    /// The player has read the message. If returning is still possible, the question is shown again.
    Q_INVOKABLE void dismiss();

Q_SIGNALS:
    void changed();

private:
    void Read();

    State state;
};
