#include "app/app.h"
#include "economy/save_store.h"
#include "ecs/feature.h"
#include "player/components.h"
#include "player/features.h"
#include "player/player_prefs_keys.h"

namespace {

void SetPlayerUsernamePrefs_PlayerUsername_System(App& app, const Entities& players)
{
    app.save.SetString(PlayerPrefsKeys::PlayerUsername, players.front().Get<PlayerUsername>().value);
}

void SetPlayedMatchCounterPrefs_PlayedMatchCounter_System(App& app, const Entities& counters)
{
    app.save.SetString(PlayerPrefsKeys::PlayedMatchCounter,
                       std::to_string(counters.front().Get<PlayerPlayedMatchCounter>().value));
}

void SetWinCounterPrefs_PlayerWinCounter_System(App& app, const Entities& counters)
{
    app.save.SetString(PlayerPrefsKeys::WinCounter, std::to_string(counters.front().Get<PlayerWinCounter>().value));
}

} // namespace

Feature PlayerPrefsFeature(App& app)
{
    return Feature(app)
        .On<SetPlayerUsernamePrefs_PlayerUsername_System>(app.core.Added<PlayerUsername>())
        .On<SetPlayedMatchCounterPrefs_PlayedMatchCounter_System>(app.core.Added<PlayerPlayedMatchCounter>())
        .On<SetWinCounterPrefs_PlayerWinCounter_System>(app.core.Added<PlayerWinCounter>());
}
