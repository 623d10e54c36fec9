#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "bot/components.h"
#include "match/components.h"
#include "match/features.h"
#include "match/rules.h"
#include "match/systems.h"
#include "online/components.h"
#include "progression/components.h"

#include <algorithm>

namespace {

void PlayAgainFlowSystem(App& app, const Entities&)
{
    const Entity request = app.core.Create();
    request.Add<RequestToUseMap>(app.core.Get<SelectedIslandID>().value);
    request.Set<CheckInternetConnection>();
}

void GameInitializeSystem(App& app, const Entities&) { app.game.Set<Game>(); }

void CleanUpGameSystem(App&, const Entities& requests)
{
    for (const Entity request : requests)
        if (request.Get<CleanUpGame>().value == GameCleanUp::MapSelection) {
            if (request.Has<MatchMap>())
                request.Remove<MatchMap>();
            if (request.Has<MatchMode>())
                request.Remove<MatchMode>();
        }
}

// Every device asks for the next turn, and the room's owner answers.

void ChangeTurnWhenTimeoutSystem(App& app, const Entities&)
{
    if (!IsRestoring(app.game))
        app.game.Create().Set<ChangeTurn>();
}

void DecreaseTurnSystem(App& app, const Entities& shots)
{
    const Entity player = app.game.Holder<Turn>();
    if (!player || IsRestoring(app.game))
        return;
    // A shot that was on its way when its turn ended costs the next player nothing.
    const int id = player.Get<PlayerID>().value;
    if (std::ranges::none_of(
            shots, [&](Entity shot) { return shot.Get<FireRoomPropertiesFromPhoton>().value.senderId == id; }))
        return;
    if (player.Get<Turn>().value > 1)
        app.game.Create().Set<DecreseTurn>();
    else
        app.game.Create().Set<ChangeTurn>();
}

} // namespace

Feature MatchFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<PlayerStreakInitSystem>(game.Added<AppStart>())
        .On<PlayAgainFlowSystem>(app.core.Added<PlayAgainSelected>())
        .On<GameInitializeSystem>(game.Added<AppStart>())
        .On<CountShots_Turn_System>(game.Added<Turn>())
        .On<FireConfirmedSystem>(game.Added<FireButton>())
        .On<FiredTilesSystem>(game.Added<FireConfirmed>().With<OtherPlayerTile>())
        .On<FiredTilesSystem>(game.Added<FireConfirmed>().With<SelfPlayerTile>())
        .On<ChangeTurnWhenTimeoutSystem>(game.Added<TimeOut>().With<TurnTimer, Turn>())
        .On<LastHitTileSystem>(game.Added<Hit>().With<OtherPlayerTile>())
        .On<CheckIfTileContainsShipSystem>(game.Added<Hit>().With<Tile>().Without<Destroyed>())
        .On<CheckIfEntireShipIsDestroyedSystem>(game.Added<CheckIfEntireShipIsDestroyed>())
        .On<EntireShipIsDestroyedSystem>(game.Added<Destroyed>().With<Ship>())
        .On<IsMatchFinishedSystem>(game.Added<Destroyed>().With<Ship>())
        .On<ShowHealthyShipsSystem>(game.Added<Winner>())
        .On<ChangePlayerStreakSystem>(game.Added<Winner>(), game.Added<Loser>())
        .On<DecreaseTurnSystem>(game.Added<FireRoomPropertiesFromPhoton>())
        .On<CleanUpGameSystem>(game.Added<CleanUpGame>())
        .On<WaitForSinking_Result_System>(game.Added<Winner>(), game.Added<Loser>())
        .On<ShowResult_TimeOut_System>(game.Added<TimeOut>());
}
