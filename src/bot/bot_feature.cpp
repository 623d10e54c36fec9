#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "board/fleet.h"
#include "bot/components.h"
#include "bot/evaluation.h"
#include "bot/features.h"
#include "bot/rules.h"
#include "economy/save_store.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/rules.h"
#include "match/timers.h"
#include "online/components.h"
#include "online/realtime/client.h"
#include "platform/random.h"
#include "weapons/sides.h"

#include <algorithm>

namespace {

// Into a match.

void BotRandomBoardSetUpSystem(App& app, const Entities&)
{
    if (app.game.Has<InOfflineReconnectProcess>())
        return; // its fleet is in the room
    for (const Entity fleet : app.game.With<PlayerShipDataToPhoton>())
        if (!fleet.Get<PlayerShipDataToPhoton>().value.isHuman)
            fleet.Destroy(); // of a search that was cancelled
    app.game.Create().Add<PlayerShipDataToPhoton>(ToShipData(RandomFleet(app.random), false));
}

void BotInitializeSystem(App& app, const Entities& opponents)
{
    if (app.realtime.IsOffline())
        opponents.front().Set<Bot>();
}

void BotDifficultySystem(App& app, const Entities& bots)
{
    bots.front().Replace<BotDifficulty>(CalculateBotDifficulty(SavedStreak(app.save)));
}

// An action: how long it takes, and which shot it shall be.

/// A restored match goes on when all of it is there.
void BotTurnSystem(App& app, const Entities&)
{
    const Entity bot = app.game.Holder<Bot>();
    if (bot.Has<Turn>() && !IsRestoring(app.game))
        bot.Set<BotTurn>();
}

void BotTimerPerTurnSystem(App& app, const Entities& bots)
{
    const int actions = bots.front().Get<Turn>().value;
    const float seconds = GetRandomTime(app.game.Get<TurnTimer>().value, actions, app.random);
    StartTimer(app.game, TimerKeys::BotTurnPerAction, seconds);
}

void DecideBotStateSystem(App& app, const Entities& bots)
{
    const bool canSink = !app.game.With<SelfPlayerTile, UnResolved>().empty();
    bots.front().Replace<BotState>(canSink ? data::BotState::Sink : data::BotState::Search);
}

void SelectBehaviour_BotState_System(App&, const Entities& bots)
{
    const Entity bot = bots.front();
    if (bot.Get<BotState>().value == data::BotState::Sink)
        bot.Replace<SinkBehaviour>(data::SinkBehaviour::FindLine);
    else if (bot.Get<BotDifficulty>().value > 0.5f)
        bot.Replace<SearchBehaviour>(data::SearchBehaviour::CheckerBoard);
    else
        bot.Replace<SearchBehaviour>(data::SearchBehaviour::Random);
}

/// The player's tiles with this mark.
template <class Mark>
TileSet TilesWith(Context& game)
{
    TileSet tiles;
    for (const Entity tile : game.With<SelfPlayerTile, Mark>())
        tiles.set(tile.template Get<TileId>().value);
    return tiles;
}

/// Every shot that covers a wanted tile and none that was hit before.
std::vector<EvaluationResult> EvaluateShots(Context& game, const TileWeights& weights, const TileSet& preferred,
                                            const TileSet& wanted)
{
    const TileSet destroyed = TilesWith<Destroyed>(game), ships = TilesWith<ShipMarker>(game);
    const auto coversOne = [](const std::vector<int>& position, const TileSet& tiles) {
        return std::ranges::any_of(position, [&](int tile) { return tiles[tile]; });
    };
    std::vector<EvaluationResult> results;
    for (const Entity pattern : game.With<Pattern>())
        for (const auto& [center, position] : pattern.Get<PossiblePositions>().value)
            if (coversOne(position, wanted) && !coversOne(position, destroyed))
                results.push_back({.center = center,
                                   .patternKey = pattern.Get<PatternKey>().value,
                                   .position = position,
                                   .score = Evaluate(position, weights, ships, preferred),
                                   .weaponKey = pattern.Get<WeaponKey>().value});
    return results;
}

void SearchBehaviourSystem(App& app, const Entities& bots)
{
    const Entity bot = bots.front();
    const TileSet anywhere = TileSet().set();
    bot.Replace<EvaluationResults>(bot.Get<SearchBehaviour>().value == data::SearchBehaviour::CheckerBoard
                                       ? EvaluateShots(app.game, CheckerBoardWeights, ParityTiles(), anywhere)
                                       : EvaluateShots(app.game, RandomWeights, {}, anywhere));
}

void FindLineSinkBehaviourSystem(App& app, const Entities& bots)
{
    const TileSet neighbours = NeighbourTiles(TilesWith<UnResolved>(app.game));
    bots.front().Replace<EvaluationResults>(EvaluateShots(app.game, FindLineWeights, neighbours, neighbours));
}

void PickEvaluationResultSystem(App& app, const Entities& bots)
{
    const Entity bot = bots.front();
    std::set<std::string> usable;
    for (const Entity weapon : app.game.With<BotWeapon, Usable>())
        usable.insert(weapon.Get<WeaponKey>().value);
    if (const auto* chosen = PickEvaluationResult(bot.Get<EvaluationResults>().value, usable, app.random))
        bot.Replace<ChosenEvaluation>(*chosen);
    else
        bot.Replace<BotState>(data::BotState::Search); // in the next frame, when there was nothing to sink
}

// Its shot: the weapon comes to hand, takes its pattern and goes to its place, each a frame after the other.

void SetChosenWeaponSystem(App& app, const Entities& bots)
{
    const Entity weapon = GetWeapon<BotSide>(app.game, bots.front().Get<ChosenEvaluation>().value.weaponKey);
    if (!weapon.Has<BotCurrentWeapon>())
        weapon.Replace<WeaponStatus>(WeaponsStatus::Selected);
}

void AimChosenWeapon_System(App& app, const Entities&)
{
    const Entity weapon = app.game.Holder<BotCurrentWeapon>();
    const Entity bot = app.game.Holder<ChosenEvaluation>();
    if (!weapon || !bot)
        return;
    const EvaluationResult& chosen = bot.Get<ChosenEvaluation>().value;
    if (weapon.Get<WeaponKey>().value != chosen.weaponKey)
        return;
    if (weapon.Get<CurrentPattern>().value != weapon.Get<AllPatterns>().value->All()[chosen.patternKey])
        weapon.Replace<EnableGivenPattern>(chosen.patternKey);
    else if (weapon.Get<WeaponCenter>().value != chosen.center)
        weapon.Replace<BotDrag>(chosen.center);
}

/// Wherever the aim has got to.
void EnableBotFireSystem(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, TimerKeys::BotTurnPerAction) && app.game.Holder<Bot>().Has<Turn>())
        app.game.Create().Set<BotFire>();
}

void BotFireConfirmedSystem(App& app, const Entities&)
{
    for (const Entity tile : app.game.With<TileSelected, SelfPlayerTile>())
        tile.Set<FireConfirmed>();
}

} // namespace

Feature BotFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<BotRandomBoardSetUpSystem>(app.core.Added<FakeOnlineMatch>())
        .On<BotInitializeSystem>(game.Added<OtherPlayer>())
        .On<BotDifficultySystem>(game.Added<Bot>())
        .On<BotTurnSystem>(game.Added<Turn>().With<Bot>(), game.Removed<InOfflineReconnectProcess>())
        .On<BotTimerPerTurnSystem>(game.Added<BotTurn>())
        .On<DecideBotStateSystem>(game.Added<BotTurn>())
        .On<SelectBehaviour_BotState_System>(game.Added<BotState>())
        .On<SearchBehaviourSystem>(game.Added<SearchBehaviour>())
        .On<FindLineSinkBehaviourSystem>(game.Added<SinkBehaviour>())
        .On<PickEvaluationResultSystem>(game.Added<EvaluationResults>())
        .On<SetChosenWeaponSystem>(game.Added<ChosenEvaluation>())
        .On<AimChosenWeapon_System>(game.Added<ChosenEvaluation>(), game.Added<BotCurrentWeapon>(),
                                    game.Added<CurrentPattern>().With<BotCurrentWeapon>())
        .On<EnableBotFireSystem>(game.Added<TimeOut>())
        .On<BotFireConfirmedSystem>(game.Added<BotFire>());
}
