#include "app/app.h"
#include "app/components.h"
#include "economy/save_store.h"
#include "ecs/feature.h"
#include "platform/preferences.h"
#include "platform/texts.h"
#include "player/components.h"
#include "player/features.h"
#include "player/player_prefs_keys.h"

namespace {

template <class Toggle>
void Load(App& app, std::string_view key)
{
    app.core.Holder<Setting>().Replace<Toggle>(app.save.GetString(key, "ON"));
}

/// The first words on the screen are already in the player's language.
void SelectsLanguageOfLastTime_System(App& app, const Entities&)
{
    if (const auto language = app.preferences.Get(PlayerPrefsKeys::SelectedLocale))
        app.texts.Select(*language);
}

void MakesSettingUniqueEntity_AppStart_System(App& app, const Entities&) { app.core.Set<Setting>(); }

void MakesHapticToggleComponent_AppStart_System(App& app, const Entities&)
{
    Load<PlayerHapticToggle>(app, PlayerPrefsKeys::PlayerHapticToggle);
}

void MakesNotificationToggleComponent_AppStart_System(App& app, const Entities&)
{
    Load<PlayerNotificationsToggle>(app, PlayerPrefsKeys::PlayerNotificationsToggle);
}

void MakesMusicToggleComponent_AppStart_System(App& app, const Entities&)
{
    Load<PlayerMusicToggle>(app, PlayerPrefsKeys::PlayerMusicToggle);
}

void MakesPlayerLanguageToggleComponent_AppStart_System(App& app, const Entities&)
{
    app.core.Holder<Setting>().Replace<PlayerLanguage>(
        app.save.GetString(PlayerPrefsKeys::SelectedLocale, app.texts.Language()));
}

void MakesSFXToggleComponent_AppStart_System(App& app, const Entities&)
{
    Load<PlayerSFXToggle>(app, PlayerPrefsKeys::PlayerSfxToggle);
}

} // namespace

Feature SettingFeature(App& app)
{
    return Feature(app)
        .AtStart<SelectsLanguageOfLastTime_System>()
        .On<MakesSettingUniqueEntity_AppStart_System>(app.game.Added<AppStart>())
        .On<MakesHapticToggleComponent_AppStart_System>(app.game.Added<AppStart>())
        .On<MakesNotificationToggleComponent_AppStart_System>(app.game.Added<AppStart>())
        .On<MakesMusicToggleComponent_AppStart_System>(app.game.Added<AppStart>())
        .On<MakesPlayerLanguageToggleComponent_AppStart_System>(app.game.Added<AppStart>())
        .On<MakesSFXToggleComponent_AppStart_System>(app.game.Added<AppStart>());
}
