#include "ui/settings_view.h"

#include "app/app.h"
#include "player/commands.h"
#include "player/components.h"

namespace {

template <class Toggle>
bool IsOn(const App& app)
{
    const Entity settings = app.core.Holder<Setting>();
    return settings.Has<Toggle>() && settings.Get<Toggle>().value == "ON";
}

template <class Toggle>
void Switch(App& app, bool on)
{
    if (const Entity settings = app.core.Holder<Setting>())
        settings.Replace<Toggle>(on ? "ON" : "OFF");
    CheckBoxSound(app);
}

} // namespace

SettingsView::SettingsView(App& app) : Presenter(app)
{
    OnAdded<PlayerMusicToggle, PlayerSFXToggle, PlayerHapticToggle, PlayerNotificationsToggle, PlayerLanguage>(
        app.core, [this] { Q_EMIT changed(); });
}

bool SettingsView::Music() const { return IsOn<PlayerMusicToggle>(app); }
bool SettingsView::Effects() const { return IsOn<PlayerSFXToggle>(app); }
bool SettingsView::Haptics() const { return IsOn<PlayerHapticToggle>(app); }
bool SettingsView::Notifications() const { return IsOn<PlayerNotificationsToggle>(app); }
void SettingsView::SetMusic(bool on) { Switch<PlayerMusicToggle>(app, on); }
void SettingsView::SetEffects(bool on) { Switch<PlayerSFXToggle>(app, on); }
void SettingsView::SetHaptics(bool on) { Switch<PlayerHapticToggle>(app, on); }
void SettingsView::SetNotifications(bool on) { Switch<PlayerNotificationsToggle>(app, on); }

QString SettingsView::Language() const
{
    const Entity settings = app.core.Holder<Setting>();
    return settings.Has<PlayerLanguage>() ? QString::fromStdString(settings.Get<PlayerLanguage>().value) : QString();
}

void SettingsView::SetLanguage(const QString& language) { LanguageToggle(app, language.toStdString()); }
