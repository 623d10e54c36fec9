#include "app/app.h"
#include "economy/save_store.h"
#include "ecs/feature.h"
#include "platform/haptics.h"
#include "platform/preferences.h"
#include "platform/sound.h"
#include "platform/texts.h"
#include "player/components.h"
#include "player/features.h"
#include "player/player_prefs_keys.h"

namespace {

void Switch(Sound& sound, SoundBus bus, bool on) { on ? sound.UnmuteBus(bus) : sound.MuteBus(bus); }

void SetPlayerLanguagePrefs_PlayerLanguage_System(App& app, const Entities& settings)
{
    const std::string& language = settings.front().Get<PlayerLanguage>().value;
    app.texts.Select(language);
    if (app.texts.Language() != language)
        return; // not offered, so not worth remembering
    app.save.SetString(PlayerPrefsKeys::SelectedLocale, language);
    app.preferences.Set(PlayerPrefsKeys::SelectedLocale, language);
}

void SetPlayerMusicTogglePrefs_PlayerMusicToggle_System(App& app, const Entities& settings)
{
    const std::string& value = settings.front().Get<PlayerMusicToggle>().value;
    app.save.SetString(PlayerPrefsKeys::PlayerMusicToggle, value);
    Switch(app.sound, SoundBus::Music, value == "ON");
}

void SetPlayerNotificationsTogglePrefs_PlayersNotificationsToggle_System(App& app, const Entities& settings)
{
    app.save.SetString(PlayerPrefsKeys::PlayerNotificationsToggle,
                       settings.front().Get<PlayerNotificationsToggle>().value);
}

void SetPlayerVibrationTogglePrefs_PlayerHapticToggle_System(App& app, const Entities& settings)
{
    const std::string& value = settings.front().Get<PlayerHapticToggle>().value;
    app.save.SetString(PlayerPrefsKeys::PlayerHapticToggle, value);
    app.haptics.Enable(value == "ON");
}

void SetPlayerSFXTogglePrefs_PlayerSFXToggle_System(App& app, const Entities& settings)
{
    const std::string& value = settings.front().Get<PlayerSFXToggle>().value;
    app.save.SetString(PlayerPrefsKeys::PlayerSfxToggle, value);
    Switch(app.sound, SoundBus::SFX, value == "ON");
}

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
        .On<SetPlayerLanguagePrefs_PlayerLanguage_System>(app.core.Added<PlayerLanguage>())
        .On<SetPlayerMusicTogglePrefs_PlayerMusicToggle_System>(app.core.Added<PlayerMusicToggle>())
        .On<SetPlayerNotificationsTogglePrefs_PlayersNotificationsToggle_System>(
            app.core.Added<PlayerNotificationsToggle>())
        .On<SetPlayerVibrationTogglePrefs_PlayerHapticToggle_System>(app.core.Added<PlayerHapticToggle>())
        .On<SetPlayerSFXTogglePrefs_PlayerSFXToggle_System>(app.core.Added<PlayerSFXToggle>())
        .On<SetPlayerUsernamePrefs_PlayerUsername_System>(app.core.Added<PlayerUsername>())
        .On<SetPlayedMatchCounterPrefs_PlayedMatchCounter_System>(app.core.Added<PlayerPlayedMatchCounter>())
        .On<SetWinCounterPrefs_PlayerWinCounter_System>(app.core.Added<PlayerWinCounter>());
}
