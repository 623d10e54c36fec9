#include "app/app.h"
#include "app/components.h"
#include "app/save_store.h"
#include "ecs/feature.h"
#include "platform/haptics.h"
#include "platform/sound.h"
#include "platform/texts.h"
#include "player/components.h"
#include "player/features.h"
#include "player/saved_keys.h"
#include "player/settings.h"

#include <algorithm>

namespace {

struct Switch {
    std::string_view name;
    std::string_view key; ///< key in the save file; every value except "ON" means off
    void (*act)(App& app, bool on) = [](App&, bool) {};
    bool (*isOffered)(const App& app) = [](const App&) { return true; };
};

void SetBus(App& app, SoundBus bus, bool on) { on ? app.sound.UnmuteBus(bus) : app.sound.MuteBus(bus); }

const Switch switches[] = {
    {"music", "PlayerMusicToggle", [](App& app, bool on) { SetBus(app, SoundBus::Music, on); }},
    {"effects", "PlayerSfxToggle", [](App& app, bool on) { SetBus(app, SoundBus::SFX, on); }},
    {"haptics", "PlayerHapticToggle", [](App& app, bool on) { app.haptics.Enable(on); },
     [](const App& app) { return app.haptics.AreThere(); }},
    {"notifications", SavedKeys::PlayerNotificationsToggle},
};

bool IsOn(const App& app, const Switch& one) { return app.save.GetString(one.key, "ON") == "ON"; }

void Set(App& app, const Switch& one, bool on)
{
    app.save.SetString(one.key, on ? "ON" : "OFF");
    one.act(app, on);
}

void LoadSettings_System(App& app, const Entities&)
{
    for (const Switch& one : switches)
        Set(app, one, IsOn(app, one));
    const std::string language = app.save.GetString(SavedKeys::SelectedLocale, app.texts.Language());
    app.texts.Select(language); // before the first screen is shown
    app.core.Set<Setting>();
    app.core.Holder<Setting>().Replace<PlayerLanguage>(language);
}

void SelectLanguage_PlayerLanguage_System(App& app, const Entities& settings)
{
    const std::string& language = settings.front().Get<PlayerLanguage>().value;
    app.texts.Select(language);
    if (app.texts.Language() != language)
        return; // not supported, so do not save it
    app.save.SetString(SavedKeys::SelectedLocale, language);
}

} // namespace

std::vector<std::string_view> Switches(const App& app)
{
    std::vector<std::string_view> offered;
    for (const Switch& one : switches)
        if (one.isOffered(app))
            offered.push_back(one.name);
    return offered;
}

bool IsSwitchOn(const App& app, std::string_view name)
{
    return std::ranges::any_of(switches, [&](const Switch& one) { return one.name == name && IsOn(app, one); });
}

void TurnSwitch(App& app, std::string_view name, bool on)
{
    const auto found = std::ranges::find(switches, name, &Switch::name);
    if (found == std::end(switches))
        return;
    Set(app, *found, on);
    app.sound.Play("click");
    app.haptics.LightImpact();
}

void ChooseLanguage(App& app, std::string_view language)
{
    const Entity settings = app.core.Holder<Setting>();
    if (settings && (language == "en" || language == "fa"))
        settings.Replace<PlayerLanguage>(std::string(language));
}

Feature SettingFeature(App& app)
{
    return Feature(app).AtStart<LoadSettings_System>().On<SelectLanguage_PlayerLanguage_System>(
        app.core.Added<PlayerLanguage>());
}
