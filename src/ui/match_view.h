#pragma once

#include "board/game_config.h"
#include "ui/board_view.h"
#include "ui/presenter.h"
#include "ui/profile_view.h"

#include <QVariantList>

/// A match as shown to the player: both boards, both players, the turn and the weapons.
///
/// The game knows the result of a shot immediately. This class delays everything that would reveal it until the shell
/// has hit.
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
    Q_PROPERTY(qreal turnTime READ TurnTime CONSTANT) ///< duration of a turn in seconds
    Q_PROPERTY(int absence MEMBER absence NOTIFY absenceChanged)
    Q_PROPERTY(bool opponentLeft MEMBER opponentLeft NOTIFY turnChanged)
    Q_PROPERTY(QVariantList weapons MEMBER weapons NOTIFY weaponsChanged)

public:
    enum Side { Nobody, Yours, Theirs };
    Q_ENUM(Side)
    /// State of the fire button: disabled, ready, or waiting for the player's last shot to hit.
    enum Trigger { Dead, Ready, Pulled };
    Q_ENUM(Trigger)

    explicit MatchView(App& app);

    BoardView* Own() { return &own; }
    BoardView* Other() { return &other; }
    ProfileView* Player() { return &player; }
    ProfileView* Opponent() { return &opponent; }
    qreal TurnTime() const { return GameConfig::PlayerTurnTime; }
    /// Progress of the flying shells, from 0 to 1.
    qreal Flight() const;

    /// The point is on the opponent's board, in tiles from its upper left corner.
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
    /// The opponent's last ship has sunk.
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
    int shots = 0;       ///< left in the current turn, for either player
    qreal seconds = 0;   ///< left in the current turn, in steps of 0.25
    bool timeUp = false; ///< the turn ends because its time is up
    Trigger trigger = Dead;
    QVariantList weapons;      ///< weapon slots as { key, picture, loadTime, turnsLeft, locked, chosen }
    double turnBegan = 0;      ///< start of the turn on the room's clock
    int absence = 0;           ///< seconds left for the opponent to return; 0 if present
    bool opponentLeft = false; ///< the opponent resigned or did not return

    bool hasNews = true;  ///< the game has changed since the last update
    bool hasActed = true; ///< the player changed the aim or a weapon, which is shown without delay
    float wait = 0;       ///< seconds until the next changes may be shown
};
