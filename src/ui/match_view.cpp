#include "ui/match_view.h"

#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "board/game_config.h"
#include "match/commands.h"
#include "match/components.h"
#include "match/timers.h"
#include "ui/names.h"
#include "weapons/components.h"
#include "weapons/weapon_bar.h"

#include <cmath>

MatchView::MatchView(App& app)
    : Presenter(app),
      own(app, true),
      other(app, false),
      player(app, data::PlayerPropertyOwner::Self),
      opponent(app, data::PlayerPropertyOwner::NonSelf)
{
    ReadTurn();
    OnAdded<::Turn>(app.game, [this] { ReadTurn(); });
    OnRemoved<::Turn>(app.game, [this] { ReadTurn(); });
    OnAdded<TurnTimer>(app.game, [this](const TurnTimer& left) {
        const int now = std::ceil(left.value);
        if (std::exchange(seconds, now) != now)
            Q_EMIT secondsChanged();
    });
    OnAdded<Timer>(app.game, [this] { ReadAbsence(); });
    OnRemoved<Timer>(app.game, [this] { ReadAbsence(); });
    OnAdded<MatchStarted>(app.game, [this] { opponentLeft = false; });
    OnAdded<DisConnectWin>(app.game, [this] { opponentLeft = true; });
    OnAdded<PlayerQuiteGame>(app.game, [this](const PlayerQuiteGame& quitter) {
        opponentLeft = quitter.value != this->app.game.Holder<SelfPlayer>().Get<PlayerID>().value;
    });
    const auto readWeapons = [this] { Q_EMIT weaponsChanged(); };
    OnAdded<WeaponCoolDown, WeaponStatus, DisableUntilNextRound>(app.game, readWeapons);
    OnRemoved<DisableUntilNextRound>(app.game, readWeapons);
}

void MatchView::ReadTurn()
{
    const Entity holder = app.game.Holder<::Turn>();
    turn = !holder ? Nobody : holder.Has<SelfPlayer>() ? Yours : Theirs;
    shots = holder ? holder.Get<::Turn>().value : 0;
    Q_EMIT turnChanged();
}

void MatchView::ReadAbsence()
{
    const Entity wait = app.game.Find<TimerKey>(std::string(TimerKeys::PlayerLeftRoom));
    const int now = wait ? std::ceil(wait.Get<Timer>().value) : 0;
    if (std::exchange(absence, now) != now)
        Q_EMIT absenceChanged();
}

QVariantList MatchView::Weapons() const
{
    QVariantList bar;
    for (const WeaponSlot& slot : WeaponBar(app))
        bar.push_back(QVariantMap{{"key", QString::fromStdString(slot.key)},
                                  {"picture", WeaponPicture(slot.key)},
                                  {"loadTime", slot.loadTime},
                                  {"turnsLeft", slot.turnsLeft},
                                  {"locked", slot.isLocked},
                                  {"chosen", slot.isOn}});
    return bar;
}

void MatchView::aimAt(qreal row, qreal column)
{
    using namespace GameConfig;
    constexpr qreal half = BoardSize / 2.;
    AimAt(app, {float((column - half) * CellSize), float((half - row) * CellSize)});
}

void MatchView::turnWeapon() { NextPattern(app); }
void MatchView::chooseWeapon(const QString& key, bool chosen) { SwitchWeapon(app, key.toStdString(), chosen); }
void MatchView::fire() { Fire(app); }
void MatchView::quit() { QuitMatch(app); }
