#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "bot/components.h"
#include "match/components.h"
#include "match/features.h"
#include "match/rules.h"
#include "match/systems.h"
#include "online/components.h"

namespace {

void GameInitializeSystem(App& app, const Entities&) { app.game.Set<Game>(); }

} // namespace

Feature MatchFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<PlayerStreakInitSystem>(game.Added<AppStart>())
        .On<GameInitializeSystem>(game.Added<AppStart>())
        .On<CountShots_Turn_System>(game.Added<Turn>())
        .On<FireConfirmedSystem>(game.Added<FireButton>())
        .On<FiredTilesSystem>(game.Added<FireConfirmed>().With<OtherPlayerTile>())
        .On<FiredTilesSystem>(game.Added<FireConfirmed>().With<SelfPlayerTile>())
        .On<ChangePlayerStreakSystem>(game.Added<Winner>(), game.Added<Loser>())
        .On<WaitForSinking_Result_System>(game.Added<Winner>(), game.Added<Loser>())
        .On<ShowResult_TimeOut_System>(game.Added<TimeOut>());
}
