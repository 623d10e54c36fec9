#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// The player's settings. They are stored, and act, in the frame after a change.
class SettingsView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the game")
    Q_PROPERTY(bool music READ Music WRITE SetMusic NOTIFY changed)
    Q_PROPERTY(bool effects READ Effects WRITE SetEffects NOTIFY changed)
    Q_PROPERTY(bool haptics READ Haptics WRITE SetHaptics NOTIFY changed)
    Q_PROPERTY(bool notifications READ Notifications WRITE SetNotifications NOTIFY changed)
    Q_PROPERTY(QString language READ Language WRITE SetLanguage NOTIFY changed)

public:
    explicit SettingsView(App& app);

    bool Music() const;
    bool Effects() const;
    bool Haptics() const;
    bool Notifications() const;
    QString Language() const;
    void SetMusic(bool on);
    void SetEffects(bool on);
    void SetHaptics(bool on);
    void SetNotifications(bool on);
    /// "en" or "fa".
    void SetLanguage(const QString& language);

Q_SIGNALS:
    void changed();

private:
};
