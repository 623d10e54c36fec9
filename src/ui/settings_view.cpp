#include "ui/settings_view.h"

#include "app/app.h"
#include "app/components.h"
#include "backend/session.h"
#include "player/components.h"
#include "player/settings.h"
#include "ui/pages.h"

#include <QClipboard>
#include <QGuiApplication>

SettingsView::SettingsView(App& app) : Presenter(app)
{
    OnAdded<PlayerLanguage>(app.core, [this] { Q_EMIT changed(); });
    OnAdded<DeltaTime>(app.game, [this, known = UserId()]() mutable {
        if (known.isEmpty() && !this->app.session.UserId().empty()) {
            known = UserId();
            Q_EMIT changed();
        }
    });
}

QStringList SettingsView::Switches() const
{
    QStringList names;
    for (const std::string_view name : ::Switches(app))
        names.push_back(QString::fromUtf8(name.data(), qsizetype(name.size())));
    return names;
}

QVariantMap SettingsView::On() const
{
    QVariantMap on;
    for (const QString& name : Switches())
        on[name] = IsSwitchOn(app, name.toStdString());
    return on;
}

void SettingsView::turn(const QString& name, bool on)
{
    TurnSwitch(app, name.toStdString(), on);
    Q_EMIT changed();
}

QString SettingsView::Language() const
{
    const Entity settings = app.core.Holder<Setting>();
    return settings.Has<PlayerLanguage>() ? QString::fromStdString(settings.Get<PlayerLanguage>().value) : QString();
}

void SettingsView::SetLanguage(const QString& language) { ChooseLanguage(app, language.toStdString()); }

QString SettingsView::UserId() const { return QString::fromStdString(app.session.UserId()); }
void SettingsView::copyUserId() { QGuiApplication::clipboard()->setText(UserId()); }

QString SettingsView::Help() const { return WebPage("KORVANE_HELP"); }
