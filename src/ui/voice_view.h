#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// Voice chat with the opponent.
class VoiceView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString own MEMBER own NOTIFY changed)       ///< state of the player's microphone, see TalkButton
    Q_PROPERTY(QString theirs MEMBER theirs NOTIFY changed) ///< see VoiceSign

public:
    explicit VoiceView(App& app);

    Q_INVOKABLE void allow();
    Q_INVOKABLE void talk(bool on);
    /// Mutes or unmutes the opponent.
    Q_INVOKABLE void mute();

Q_SIGNALS:
    void changed();

private:
    void Read();

    QString own, theirs;
};
