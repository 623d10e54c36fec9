#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "board/geometry.h"
#include "bot/components.h"
#include "bot/features.h"
#include "bot/rules.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/timers.h"
#include "platform/random.h"
#include "weapons/components.h"

#include <cstdlib>

namespace {

float SecondsUntilShot(App& app)
{
    const Entity timer = app.game.Find<TimerKey>(std::string(TimerKeys::BotTurnPerAction));
    return timer ? timer.Get<Timer>().value : 0;
}

template <class T>
void Drop(Entity weapon)
{
    if (weapon.Has<T>())
        weapon.Remove<T>();
}

/// A shot may fall in the middle of a move. What was left of it would lead the next one astray.
void EndLastMove_Turn_System(App& app, const Entities&)
{
    StopTimer(app.game, TimerKeys::BotClick);
    for (const Entity weapon : app.game.With<BotWeapon>()) {
        Drop<BotDrag>(weapon);
        Drop<BotDragPath>(weapon);
        Drop<BotClick>(weapon);
    }
}

void BotDragSystem(App& app, const Entities& weapons)
{
    const Entity weapon = weapons.front();
    const int target = weapon.Get<BotDrag>().value;
    const BoardIndex from = IDToIndex(weapon.Get<WeaponCenter>().value), to = IDToIndex(target);
    const int rows = to.row - from.row, columns = to.column - from.column;
    weapon.Remove<BotDrag>();
    if (CanDrag(std::abs(rows) + std::abs(columns), SecondsUntilShot(app)))
        weapon.Replace<BotDragPath>(std::pair(rows, columns));
    else
        weapon.Replace<BotClick>(target);
}

/// The next tile on the way, diagonally as long as both rows and columns are left.
void BotDragPathSystem(App&, const Entities& weapons)
{
    const Entity weapon = weapons.front();
    const auto [rows, columns] = weapon.Get<BotDragPath>().value;
    if (rows == 0 && columns == 0)
        return weapon.Remove<BotDragPath>();
    const auto one = [](int distance) { return (distance > 0) - (distance < 0); };
    const BoardIndex center = IDToIndex(weapon.Get<WeaponCenter>().value);
    weapon.Replace<BotClick>(IndexToID({center.row + one(rows), center.column + one(columns)}));
    weapon.Replace<BotDragPath>(std::pair(rows - one(rows), columns - one(columns)));
}

void SetBotClickTimerSystem(App& app, const Entities& weapons)
{
    const bool isDragged = weapons.front().Has<BotDragPath>();
    const float seconds = isDragged ? 1.f / GameConfig::BotDragSpeed : GetClickTime(SecondsUntilShot(app), app.random);
    StartTimer(app.game, TimerKeys::BotClick, seconds);
}

void BotClickSystem(App& app, const Entities& timers)
{
    const Entity weapon = app.game.Holder<BotClick>();
    if (!TakeTimer(app.game, timers, TimerKeys::BotClick) || !weapon)
        return;
    weapon.Replace<MoveWeaponByID>(weapon.Get<BotClick>().value);
    weapon.Remove<BotClick>();
}

} // namespace

Feature BotFingerFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<EndLastMove_Turn_System>(game.Added<Turn>().With<Bot>())
        .On<BotDragSystem>(game.Added<BotDrag>())
        .On<BotDragPathSystem>(game.Added<BotDragPath>().Without<BotClick>(),
                               game.Removed<BotClick>().With<BotDragPath>())
        .On<SetBotClickTimerSystem>(game.Added<BotClick>())
        .On<BotClickSystem>(game.Added<TimeOut>());
}
