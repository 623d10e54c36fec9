#include "app/app.h"
#include "app/components.h"
#include "app/utility.h"
#include "board/components.h"
#include "board/lookup.h"
#include "board/ships.h"
#include "bot/components.h"
#include "bot/evaluation.h"
#include "bot/features.h"
#include "bot/rules.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/timers.h"
#include "online/components.h"
#include "platform/random.h"
#include "player/saved_keys.h"
#include "weapons/firing.h"
#include "weapons/handling.h"

#include <set>

namespace {

// Setting up a match.

void SetBotDifficulty_System(App& app, const Entities& bots)
{
    const float difficulty = CalculateBotDifficulty(SavedNumber(app.save, SavedKeys::PlayerStreak));
    bots.front().Replace<BotDifficulty>(difficulty);
    bots.front().Set<PlayerShouldWin>(app.random.Unit() < CalculateYieldChance(difficulty));
}

// Planning an action: its duration and its shot.

void TimeBotsShot_Turn_System(App& app, const Entities& bots)
{
    const int actions = bots.front().Get<Turn>().value;
    const float seconds = GetRandomTime(app.game.Get<TurnTimer>().value, actions, app.random);
    StartTimer(app.game, TimerKeys::BotTurnPerAction, seconds);
}

BotKnowledge LookAtBoard(Context& game)
{
    BotKnowledge knowledge{.destroyed = DestroyedTiles<SelfPlayerTile>(game)};
    for (const Entity tile : game.With<SelfPlayerTile, ShipMarker>()) {
        const int id = tile.Get<TileId>().value;
        knowledge.ships.set(id);
        knowledge.unresolved[id] =
            tile.Has<Destroyed>() && !GetShip<SelfPlayerShip>(game, tile.Get<ShipMarker>().value).Has<Destroyed>();
    }
    std::vector<int> lengths;
    for (const Entity ship : game.With<SelfPlayerShip, Without<Destroyed>>())
        lengths.push_back(shipKinds[ship.Get<ShipId>().value].length);
    knowledge.possible = PossibleTiles(lengths, knowledge.unresolved, knowledge.destroyed & ~knowledge.unresolved);
    return knowledge;
}

/// Weapons that are loaded and not disabled until the next turn.
std::vector<AvailableWeapon> UsableWeapons(Context& game)
{
    std::vector<AvailableWeapon> weapons;
    for (const Entity weapon : game.With<BotWeapon>())
        if (weapon.Get<WeaponCoolDown>().value == 0 && !weapon.Has<DisableUntilNextRound>())
            weapons.push_back({weapon.Get<WeaponKey>().value, weapon.Get<AllPatterns>().value});
    return weapons;
}

/// Detects players who shoot at random: they soon hit most ships, but do not sink them. If the bot followed up its own
/// hits, they would win only one match in ten.
void WatchPlayer_Turn_System(App& app, const Entities& bots)
{
    std::set<int> leftAlone;
    for (const Entity tile : app.game.With<OtherPlayerTile, ShipMarker, Destroyed>())
        if (const int ship = tile.Get<ShipMarker>().value; !GetShip<OtherPlayerShip>(app.game, ship).Has<Destroyed>())
            leftAlone.insert(ship);
    if (leftAlone.size() >= GameConfig::ShipCount - 1)
        bots.front().Set<PlayerShootsAnywhere>();
}

void ChooseShot_Turn_System(App& app, const Entities& bots)
{
    Context& game = app.game;
    const Entity bot = bots.front();
    BotKnowledge knowledge = LookAtBoard(game);
    if (bot.Has<PlayerShootsAnywhere>())
        knowledge = {.destroyed = knowledge.destroyed, .ships = knowledge.ships};
    const bool playerShouldWin = bot.Has<PlayerShouldWin>();
    const int hits = (knowledge.ships & knowledge.destroyed).count();
    const int playersHits = game.With<OtherPlayerTile, ShipMarker, Destroyed>().size();
    const int luck = CalculateBotLuck(hits, playersHits, playerShouldWin);
    std::vector<AvailableWeapon> weapons = UsableWeapons(game);
    const bool isAnswer = // whether the player has used special weapons
        DestroyedTiles<OtherPlayerTile>(game).count() > knowledge.destroyed.count() + GameConfig::TurnActionsCount;
    if (playerShouldWin && (luck < 0 || !isAnswer))
        std::erase_if(weapons, [](const AvailableWeapon& weapon) { return weapon.key != GameConfig::Default; });
    if (auto shot = ChooseShot(knowledge, weapons, bot.Get<BotDifficulty>().value, luck, app.random))
        bot.Replace<ChosenEvaluation>(*std::move(shot));
}

// Executing the shot: select the weapon, set its pattern, and move it to the target.

float SecondsUntilShot(App& app)
{
    const Entity timer = app.game.Find<TimerKey>(std::string(TimerKeys::BotTurnPerAction));
    return timer ? timer.Get<Timer>().value : 0;
}

void AimChosenWeapon_System(App& app, const Entities& bots)
{
    const Entity bot = bots.front();
    const EvaluationResult& chosen = bot.Get<ChosenEvaluation>().value;
    const Entity weapon = GetWeapon<BotSide>(app.game, chosen.weaponKey);
    if (!weapon.Has<BotCurrentWeapon>()) {
        TakeInHand<BotSide>(app.game, weapon);
        Aim(weapon, GameConfig::DefaultWeaponCenter);
    }
    TurnPattern(weapon, weapon.Get<AllPatterns>().value->All()[chosen.patternKey]);

    const int distance = DragDistance(weapon.Get<WeaponCenter>().value, chosen.center);
    const float secondsLeft = SecondsUntilShot(app);
    const bool isDragged = CanDrag(distance, secondsLeft);
    bot.Set<BotDrag>(isDragged);
    if (distance > 0)
        StartTimer(app.game, TimerKeys::BotClick, isDragged ? SecondsPerTile : GetClickTime(secondsLeft, app.random));
}

/// A drag moves one tile at a time; a click moves directly to the target.
void MoveFinger_TimeOut_System(App& app, const Entities& timers)
{
    const Entity weapon = app.game.Holder<BotCurrentWeapon>(), bot = app.game.Holder<ChosenEvaluation>();
    if (!TakeTimer(app.game, timers, TimerKeys::BotClick) || !weapon || !bot)
        return;
    const int target = bot.Get<ChosenEvaluation>().value.center;
    const int next = bot.Has<BotDrag>() ? NextOnTheWay(weapon.Get<WeaponCenter>().value, target) : target;
    Aim(weapon, next);
    if (next != target)
        StartTimer(app.game, TimerKeys::BotClick, SecondsPerTile);
}

/// A movement ends with its action, and when the turn passes to the player.
void RestFinger_Turn_System(App& app, const Entities&) { StopTimer(app.game, TimerKeys::BotClick); }

/// Fires at the current position, even if the aim has not reached its target.
void Fire_TimeOut_System(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, TimerKeys::BotTurnPerAction))
        FireWeapon<BotSide>(app);
}

} // namespace

Feature BotFeature(App& app)
{
    Context& game = app.game;
    const Trigger action = game.Added<Turn>().With<Bot>();
    return Feature(app)
        .On<SetBotDifficulty_System>(game.Added<Bot>())
        .On<TimeBotsShot_Turn_System>(action)
        .On<WatchPlayer_Turn_System>(action)
        .On<ChooseShot_Turn_System>(action)
        .On<RestFinger_Turn_System>(game.Added<Turn>())
        .On<AimChosenWeapon_System>(game.Added<ChosenEvaluation>())
        .On<MoveFinger_TimeOut_System>(game.Added<TimeOut>())
        .On<Fire_TimeOut_System>(game.Added<TimeOut>());
}
