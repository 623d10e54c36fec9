#include "app/app.h"
#include "app/components.h"
#include "app/save_store.h"
#include "ecs/feature.h"
#include "match/features.h"
#include "player/player_prefs_keys.h"

namespace {

void PlayerStreakInitSystem(App& app, const Entities&)
{
    if (!app.save.HasKey(PlayerPrefsKeys::PlayerStreak))
        app.save.SetString(PlayerPrefsKeys::PlayerStreak, "0");
}

} // namespace

Feature MatchFeature(App& app) { return Feature(app).On<PlayerStreakInitSystem>(app.game.Added<AppStart>()); }
