#include "match/result.h"

#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "app/save_store.h"
#include "app/utility.h"
#include "board/components.h"
#include "match/components.h"
#include "match/rules.h"
#include "match/systems.h"
#include "match/timers.h"
#include "player/player_prefs_keys.h"

#include <algorithm>

namespace {

// The board stays until the last ship has gone down.
constexpr std::string_view LastSinking = "LastSinking";
constexpr float SinkingSeconds = 2.6f; // a shell flies, its ship burns and goes down

bool IsFleetSunk(Context& game)
{
    return game.With<SelfPlayerShip, Without<Destroyed>>().empty() ||
        game.With<OtherPlayerShip, Without<Destroyed>>().empty();
}

} // namespace

void EndTurn(Context& game)
{
    const Entity holder = game.Holder<Turn>();
    if (!holder)
        return;
    holder.Remove<Turn>();
    if (holder.Has<TurnTimer>())
        holder.Remove<TurnTimer>();
}

void EndMatch(App& app, bool isWon)
{
    const Entity self = app.game.Holder<SelfPlayer>();
    if (!self || IsDecided(app.game))
        return;
    EndTurn(app.game);
    app.game.Set<MatchFinished>();
    if (isWon) {
        self.Set<Winner>();
        app.core.Set<GetWinnerMapRewards>();
    } else {
        self.Set<Loser>();
        app.core.Set<GetLoserMapRewards>();
    }
}

void LoseFromAfar(App& app)
{
    app.save.SetString(PlayerPrefsKeys::PlayerStreak, "-1");
    app.core.Set<GetLoserMapRewards>();
}

void PlayerStreakInitSystem(App& app, const Entities&)
{
    if (!app.save.HasKey(PlayerPrefsKeys::PlayerStreak))
        app.save.SetString(PlayerPrefsKeys::PlayerStreak, "0");
}

void ChangePlayerStreakSystem(App& app, const Entities& players)
{
    const int streak = SavedStreak(app.save);
    const int now = players.front().Has<Winner>() ? std::max(streak, 0) + 1 : std::min(streak, 0) - 1;
    app.save.SetString(PlayerPrefsKeys::PlayerStreak, std::to_string(now));
    app.save.PerformSave(); // or whoever ends the game at once has not lost
}

void WaitForSinking_Result_System(App& app, const Entities&)
{
    StartTimer(app.game, LastSinking, IsFleetSunk(app.game) ? SinkingSeconds : 0);
}

void ShowResult_TimeOut_System(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, LastSinking))
        app.navigator.Send("GameBoard", app.game.Has<Winner>() ? "Winner" : "Loser");
}
