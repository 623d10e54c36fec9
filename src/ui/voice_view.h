#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// The talk with the opponent of a match.
class VoiceView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString own MEMBER own NOTIFY changed)       ///< the player's voice, as in a TalkKey
    Q_PROPERTY(QString theirs MEMBER theirs NOTIFY changed) ///< as in a VoiceSign

public:
    explicit VoiceView(App& app);

    Q_INVOKABLE void allow();
    Q_INVOKABLE void talk(bool on);
    /// The opponent, or hear him again.
    Q_INVOKABLE void mute();

Q_SIGNALS:
    void changed();

private:
    void Read();

    QString own, theirs;
};
