#pragma once

#include "board/game_config.h"
#include "ui/board_view.h"
#include "ui/presenter.h"
#include "ui/profile_view.h"

#include <QVariantList>

/// A match as the player sees it: both seas, both players, whose turn it is, and the weapons.
///
/// The game knows a shot's outcome at once. Here its shell flies first, and all that could tell of it waits until it
/// has struck: this is the one place that knows how far that is.
class MatchView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(BoardView* own READ Own CONSTANT)
    Q_PROPERTY(BoardView* other READ Other CONSTANT)
    Q_PROPERTY(ProfileView* player READ Player CONSTANT)
    Q_PROPERTY(ProfileView* opponent READ Opponent CONSTANT)
    Q_PROPERTY(Side turn MEMBER turn NOTIFY turnChanged)
    Q_PROPERTY(int shots MEMBER shots NOTIFY turnChanged)
    Q_PROPERTY(bool timeUp MEMBER timeUp NOTIFY turnChanged)
    Q_PROPERTY(qreal flight READ Flight NOTIFY flightChanged)
    Q_PROPERTY(Trigger trigger MEMBER trigger NOTIFY triggerChanged)
    Q_PROPERTY(qreal seconds MEMBER seconds NOTIFY secondsChanged)
    Q_PROPERTY(qreal turnTime READ TurnTime CONSTANT) ///< seconds of a whole turn
    Q_PROPERTY(int absence MEMBER absence NOTIFY absenceChanged)
    Q_PROPERTY(bool opponentLeft MEMBER opponentLeft NOTIFY turnChanged)
    Q_PROPERTY(QVariantList weapons MEMBER weapons NOTIFY weaponsChanged)

public:
    enum Side { Nobody, Yours, Theirs };
    Q_ENUM(Side)
    /// What the fire key does: nothing, fire, or wait for the player's last shot to strike.
    enum Trigger { Dead, Ready, Pulled };
    Q_ENUM(Trigger)

    explicit MatchView(App& app);

    BoardView* Own() { return &own; }
    BoardView* Other() { return &other; }
    ProfileView* Player() { return &player; }
    ProfileView* Opponent() { return &opponent; }
    qreal TurnTime() const { return GameConfig::PlayerTurnTime; }
    /// How far the shells in the air have got, from 0 to 1.
    qreal Flight() const;

    /// A point on the opponent's sea, in tiles from its upper left corner.
    Q_INVOKABLE void aimAt(qreal row, qreal column);
    Q_INVOKABLE void turnWeapon();
    Q_INVOKABLE void chooseWeapon(const QString& key, bool chosen);
    Q_INVOKABLE void fire();
    Q_INVOKABLE void quit();

Q_SIGNALS:
    void turnChanged();
    void flightChanged();
    void triggerChanged();
    void secondsChanged();
    void absenceChanged();
    void weaponsChanged();
    /// The last ship of the opponent has gone down.
    void won();

private:
    void Follow(float passed);
    float ShowNext();
    void ReadSeconds();
    void ReadTrigger();
    void ReadWeapons();
    void ReadAbsence();

    BoardView own, other;
    ProfileView player, opponent;
    Side turn = Nobody;
    int shots = 0;       ///< left in this turn, whoever has it
    qreal seconds = 0;   ///< left in this turn, in quarters
    bool timeUp = false; ///< the turn ends because its time ran out
    Trigger trigger = Dead;
    QVariantList weapons;      ///< the bar's slots, each with key, picture, loadTime, turnsLeft, locked and chosen
    double turnBegan = 0;      ///< at that time of the room
    int absence = 0;           ///< seconds that the opponent has left to come back; 0 while he is there
    bool opponentLeft = false; ///< he gave up, or did not come back

    bool hasNews = true;  ///< the game has changed since it was last shown
    bool hasActed = true; ///< the player did something meanwhile, which is shown at once
    float wait = 0;       ///< seconds until the next news may be shown
};
