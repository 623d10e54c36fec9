#include "app/app.h"
#include "app/navigator.h"
#include "board/components.h"
#include "economy/save_store.h"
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

} // namespace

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
}

void ShowHealthyShipsSystem(App& app, const Entities&)
{
    for (const Entity ship : app.game.With<SelfPlayerShip, Without<Destroyed>>())
        ship.Set<SitOnBoardView>();
}

void WaitForSinking_Result_System(App& app, const Entities&)
{
    const bool isFleetSunk = app.game.With<SelfPlayerShip, Without<Destroyed>>().empty() ||
        app.game.With<OtherPlayerShip, Without<Destroyed>>().empty();
    StartTimer(app.game, LastSinking, isFleetSunk ? SinkingSeconds : 0);
}

void ShowResult_TimeOut_System(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, LastSinking))
        app.navigator.Send("GameBoard", app.game.Has<Winner>() ? "Winner" : "Loser");
}
