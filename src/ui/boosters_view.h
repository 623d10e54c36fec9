#pragma once

#include "ui/presenter.h"

#include <QVariantMap>

/// The two boosters for the next match, and the time until they are free again.
class BoostersView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QVariantMap experience READ Experience NOTIFY changed) ///< { price, helps, active }; also for `trophy`
    Q_PROPERTY(QVariantMap trophy READ Trophy NOTIFY changed)
    Q_PROPERTY(int experienceRate READ ExperienceRate CONSTANT) ///< additional percentage
    Q_PROPERTY(int secondsLeft READ SecondsLeft NOTIFY ticked)  ///< until missing boosters are given for free

public:
    explicit BoostersView(App& app);

    QVariantMap Experience() const;
    QVariantMap Trophy() const;
    int ExperienceRate() const;
    int SecondsLeft() const;

    /// "experience" or "trophy"
    Q_INVOKABLE void buy(const QString& booster);

Q_SIGNALS:
    void changed();
    void ticked();
};
