#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// The way back into a match that was interrupted: the question, the wait, and what stood in the way. Also tells of a
/// search that ended without a match.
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
    /// Who does not come back has lost the match, unless it was decided before.
    Q_INVOKABLE void decline();
    /// The player has read why it failed. When there still is a way back, the question comes again.
    Q_INVOKABLE void dismiss();

Q_SIGNALS:
    void changed();

private:
    void Read();

    State state;
};
