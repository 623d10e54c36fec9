#pragma once

#include "ui/presenter.h"

/// What a match brought: on its last screen, and then scene by scene in the menu.
class RewardsView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(Scene scene MEMBER scene NOTIFY changed)
    Q_PROPERTY(qint64 amount READ Amount NOTIFY changed)    ///< of what flies in this scene, or is won
    Q_PROPERTY(QString picture READ Picture NOTIFY changed) ///< of a new weapon, or of a step's reward
    Q_PROPERTY(QString words READ Words NOTIFY changed)     ///< for the same
    Q_PROPERTY(bool usable READ IsUsable NOTIFY changed)    ///< it can be put on at once
    Q_PROPERTY(bool used READ IsUsed NOTIFY changed)
    Q_PROPERTY(qint64 coins READ Coins NOTIFY matchEnded) ///< that the last match brought, as the next two
    Q_PROPERTY(qint64 experience READ Experience NOTIFY matchEnded)
    Q_PROPERTY(qint64 trophies READ Trophies NOTIFY matchEnded)

public:
    /// As in `RewardShow`.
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

    /// The player has seen it, or is in a hurry.
    Q_INVOKABLE void next();
    /// A sheet lies over the menu now, or no longer: the scenes wait for the player.
    Q_INVOKABLE void cover(bool isCovered);
    /// Puts the reward on.
    Q_INVOKABLE void use();

Q_SIGNALS:
    void begun(); ///< a scene, or again one that was covered
    void changed();
    void matchEnded();

private:
    Scene scene = Nothing;
};
