#include "app/app.h"
#include "board/components.h"
#include "match/components.h"
#include "match/rules.h"
#include "match/systems.h"
#include "player/player_prefs_keys.h"

#include <algorithm>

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

void ShowResultSystem(App& app, const Entities& players)
{
    app.navigator.Send("GameBoard", players.front().Has<Winner>() ? "Winner" : "Loser");
}
