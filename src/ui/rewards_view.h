#pragma once

#include "ui/presenter.h"

/// The rewards of a match, for the result screen and for the scenes in the menu.
class RewardsView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(Scene scene MEMBER scene NOTIFY changed)
    Q_PROPERTY(qint64 amount READ Amount NOTIFY changed)    ///< the amount shown in the current scene
    Q_PROPERTY(QString picture READ Picture NOTIFY changed) ///< the new weapon, or the reward of a step
    Q_PROPERTY(QString words READ Words NOTIFY changed)     ///< name of what `picture` shows
    Q_PROPERTY(bool usable READ IsUsable NOTIFY changed)    ///< whether the reward can be equipped immediately
    Q_PROPERTY(bool used READ IsUsed NOTIFY changed)
    Q_PROPERTY(qint64 coins READ Coins NOTIFY matchEnded) ///< of the last match, like the next two
    Q_PROPERTY(qint64 experience READ Experience NOTIFY matchEnded)
    Q_PROPERTY(qint64 trophies READ Trophies NOTIFY matchEnded)

public:
    /// See `RewardShow`.
    enum Scene { Nothing, CoinsFly, ExperienceFlies, NewLevel, TrophiesFly, StepIsWon, NewIsland };
    Q_ENUM(Scene)

    explicit RewardsView(App& app);

    qint64 Amount() const;
    QString Picture() const;
    QString Words() const;
    bool IsUsable() const;
    bool IsUsed() const;
    qint64 Coins() const;
    qint64 Experience() const;
    qint64 Trophies() const;

    /// The player has seen the scene, or wants to skip it.
    Q_INVOKABLE void next();
    /// Tells whether a sheet covers the menu. The scenes pause in the meantime.
    Q_INVOKABLE void cover(bool isCovered);
    /// Equips the reward.
    Q_INVOKABLE void use();

Q_SIGNALS:
    void begun(); ///< a scene has started, or restarted after an interruption
    void changed();
    void matchEnded();

private:
    Scene scene = Nothing;
};
