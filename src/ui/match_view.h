#pragma once

#include "ui/board_view.h"
#include "ui/presenter.h"
#include "ui/profile_view.h"

#include <QVariantList>

/// A match as the player sees it: both seas, both players, whose turn it is, and the weapons.
class MatchView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the game")
    Q_PROPERTY(BoardView* own READ Own CONSTANT)
    Q_PROPERTY(BoardView* other READ Other CONSTANT)
    Q_PROPERTY(ProfileView* player READ Player CONSTANT)
    Q_PROPERTY(ProfileView* opponent READ Opponent CONSTANT)
    Q_PROPERTY(Side turn MEMBER turn NOTIFY turnChanged)
    Q_PROPERTY(int shots MEMBER shots NOTIFY turnChanged)
    Q_PROPERTY(int seconds MEMBER seconds NOTIFY secondsChanged)
    Q_PROPERTY(int absence MEMBER absence NOTIFY absenceChanged)
    Q_PROPERTY(bool opponentLeft MEMBER opponentLeft NOTIFY turnChanged)
    Q_PROPERTY(QVariantList weapons READ Weapons NOTIFY weaponsChanged)

public:
    enum Side { Nobody, Yours, Theirs };
    Q_ENUM(Side)

    explicit MatchView(App& app);

    BoardView* Own() { return &own; }
    BoardView* Other() { return &other; }
    ProfileView* Player() { return &player; }
    ProfileView* Opponent() { return &opponent; }
    /// The slots of the weapon bar, each with key, picture, loadTime, turnsLeft, locked and chosen.
    QVariantList Weapons() const;

    /// A point on the opponent's sea, in tiles from its upper left corner.
    Q_INVOKABLE void aimAt(qreal row, qreal column);
    Q_INVOKABLE void turnWeapon();
    Q_INVOKABLE void chooseWeapon(const QString& key, bool chosen);
    Q_INVOKABLE void fire();
    Q_INVOKABLE void quit();

Q_SIGNALS:
    void turnChanged();
    void secondsChanged();
    void absenceChanged();
    void weaponsChanged();

private:
    void ReadTurn();
    void ReadAbsence();

    BoardView own, other;
    ProfileView player, opponent;
    Side turn = Nobody;
    int shots = 0;             ///< left in this turn, whoever has it
    int seconds = 0;           ///< left in this turn
    int absence = 0;           ///< seconds that the opponent has left to come back; 0 while he is there
    bool opponentLeft = false; ///< he gave up, or did not come back
};
