#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "match/components.h"
#include "match/features.h"
#include "match/systems.h"

Feature MatchFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<PlayerStreakInitSystem>(game.Added<AppStart>())
        .On<ChangePlayerStreakSystem>(game.Added<Winner>(), game.Added<Loser>())
        .On<WaitForSinking_Result_System>(game.Added<Winner>(), game.Added<Loser>())
        .On<ShowResult_TimeOut_System>(game.Added<TimeOut>());
}
