#include "ui/match_view.h"

#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "board/components.h"
#include "match/commands.h"
#include "match/components.h"
#include "match/match_facts.h"
#include "match/match_flow.h"
#include "ui/names.h"
#include "weapons/components.h"
#include "weapons/weapon_bar.h"

#include <algorithm>
#include <cmath>

namespace {

// In seconds.
constexpr float shellFlies = .7f, shipBurns = .5f, timeUpIsSaid = 1.3f;

bool HasOpponentShips(Context& game) { return !game.With<OtherPlayerShip, Without<Destroyed>>().empty(); }

} // namespace

MatchView::MatchView(App& app)
    : Presenter(app),
      own(app, true),
      other(app, false),
      player(app, data::PlayerPropertyOwner::Self),
      opponent(app, data::PlayerPropertyOwner::NonSelf)
{
    const auto news = [this] { hasNews = true; };
    OnAdded<Destroyed, WeaponCoolDown, WeaponStatus>(app.game, news);
    OnChanged<TileSelected, Center, ::Turn, DisableUntilNextRound>(app.game, news);
    OnAdded<BoardInitialized>(app.game, [this] {
        hasNews = own.isNew = other.isNew = true;
        seconds = TurnTime(); // show a full turn instead of the time left in the last match
        Q_EMIT secondsChanged();
    });
    OnAdded<DeltaTime>(app.game, [this](const DeltaTime& passed) { Follow(passed.value); });

    OnAdded<TurnTimer>(app.game, [this] { ReadSeconds(); });
    OnChanged<OpponentAway>(app.game, [this] { ReadAbsence(); });
    OnAdded<Winner>(app.game, [this] {
        opponentLeft = HasOpponentShips(this->app.game);
        Q_EMIT turnChanged();
    });
}

void MatchView::Follow(float passed)
{
    if (wait > 0) {
        wait = std::max(0.f, wait - passed);
        hasNews = wait <= 0;
        if (hasActed) {
            other.ReadAim();
            ReadWeapons();
        }
        Q_EMIT flightChanged();
    }
    while (wait <= 0 && std::exchange(hasNews, false)) {
        hasActed = false;
        wait = ShowNext();
        if (own.isNew && wait > 0) {
            wait = 0;
            hasNews = true;
        }
        Q_EMIT flightChanged();
    }
    own.isNew = other.isNew = app.navigator.Current() != screens::GameBoard || app.matchFlow.IsRestoring();
    ReadTrigger();
}

/// Shows all changes that may be visible now. Returns the delay until the next ones.
float MatchView::ShowNext()
{
    const bool haveStruck = own.Strike() || other.Strike();
    if (haveStruck && (own.IsShipGoingDown() || other.IsShipGoingDown()))
        return shipBurns;
    own.ReadShips();
    other.ReadShips();
    // The opponent may already have fired back. Those shells are shown in the opponent's turn.
    if ((turn != Theirs && other.Launch()) || (turn != Yours && own.Launch()))
        return shellFlies;

    const Entity holder = app.game.Holder<::Turn>();
    const Side next = !holder ? Nobody : holder.Has<SelfPlayer>() ? Yours : Theirs;
    const Entity match = app.game.Holder<RoomMatch>();
    const double began = match ? match.Get<RoomMatch>().value->turn.sentTime : 0;
    timeUp =
        !timeUp && turn != Nobody && next != Nobody && next != turn && began - turnBegan >= GameConfig::PlayerTurnTime;
    if (!timeUp) {
        turnBegan = began;
        hasNews = std::exchange(turn, next) != next;
        if (hasNews && !holder && app.game.Has<Winner>() && !HasOpponentShips(app.game))
            Q_EMIT won();
        shots = holder ? holder.Get<::Turn>().value : 0;
        own.ReadAim();
        other.ReadAim();
        ReadWeapons();
    }
    ReadSeconds();
    Q_EMIT turnChanged();
    return timeUp ? timeUpIsSaid : 0;
}

void MatchView::ReadSeconds()
{
    const Entity holder = app.game.Holder<TurnTimer>();
    if (!timeUp && (!holder || turn != (holder.Has<SelfPlayer>() ? Yours : Theirs)))
        return; // this turn is not shown yet
    const qreal now = timeUp ? 0 : std::max(0., std::floor(holder.Get<TurnTimer>().value * 4.) / 4);
    if (std::exchange(seconds, now) != now)
        Q_EMIT secondsChanged();
}

void MatchView::ReadTrigger()
{
    const Entity self = app.game.Holder<SelfPlayer>();
    Trigger now = Dead;
    if (self && turn == Yours && !timeUp)
        now = wait > 0 || self.Has<ShotOnItsWay>() ? Pulled : other.IsWorthAShot() ? Ready : Dead;
    if (std::exchange(trigger, now) != now)
        Q_EMIT triggerChanged();
}

void MatchView::ReadWeapons()
{
    QVariantList now;
    for (const WeaponSlot& slot : WeaponBar(app))
        now.push_back(QVariantMap{{"key", QString::fromStdString(slot.key)},
                                  {"picture", WeaponPicture(slot.key)},
                                  {"loadTime", slot.loadTime},
                                  {"turnsLeft", slot.turnsLeft},
                                  {"locked", slot.isLocked},
                                  {"chosen", slot.isOn}});
    if (std::exchange(weapons, now) != now)
        Q_EMIT weaponsChanged();
}

void MatchView::ReadAbsence()
{
    const Entity opponent = app.game.Holder<OpponentAway>();
    const int now = opponent ? std::ceil(opponent.Get<OpponentAway>().value) : 0;
    if (std::exchange(absence, now) != now)
        Q_EMIT absenceChanged();
}

qreal MatchView::Flight() const { return 1 - wait / shellFlies; }

void MatchView::aimAt(qreal row, qreal column)
{
    using namespace GameConfig;
    constexpr qreal half = BoardSize / 2.;
    AimAt(app, {float((column - half) * CellSize), float((half - row) * CellSize)});
    hasActed = true;
}

void MatchView::turnWeapon()
{
    NextPattern(app);
    hasActed = true;
}

void MatchView::chooseWeapon(const QString& key, bool chosen)
{
    SwitchWeapon(app, key.toStdString(), chosen);
    hasActed = true;
}

void MatchView::fire()
{
    if (trigger == Ready)
        Fire(app);
}

void MatchView::quit() { QuitMatch(app); }
