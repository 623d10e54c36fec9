#include "match/rules.h"

#include "app/save_store.h"
#include "app/utility.h"
#include "ecs/context.h"
#include "match/components.h"
#include "player/player_prefs_keys.h"

bool IsDecided(const Context& game) { return game.Has<MatchFinished>(); }

bool IsRunning(Context& game) { return game.Has<RoomMatch>() && !IsDecided(game); }

int SavedStreak(const SaveStore& save)
{
    return ParseInteger(save.GetString(PlayerPrefsKeys::PlayerStreak, "0")).value_or(0);
}
