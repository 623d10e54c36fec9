#include "ui/screens_view.h"

#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "platform/sound.h"
#include "progression/commands.h"
#include "progression/components.h"
#include "ui/components.h"

#include <algorithm>
#include <iterator>

ScreensView::ScreensView(App& app) : Presenter(app)
{
    OnAdded<UiVisibleView>(app.ui, [this] { Q_EMIT changed(); });
    OnAdded<SelectedIslandID>(app.core, [this] { Q_EMIT changed(); });
}

QString ScreensView::Current() const
{
    const std::string_view name = app.navigator.Current().name;
    return QString::fromUtf8(name.data(), qsizetype(name.size()));
}

QString ScreensView::Island() const
{
    static const char* const islands[] = {"tropical", "waterfall", "sukura", "ice", "rune", "volcano", "superb"};
    const int selected = app.core.Has<SelectedIslandID>() ? app.core.Get<SelectedIslandID>().value : 0;
    return QString::fromLatin1(islands[std::clamp(selected, 0, int(std::size(islands)) - 1)]);
}

void ScreensView::play() { CheckSelectedIsland(app); }

void ScreensView::playAgain() { PlayAgain(app); }

void ScreensView::goToMenu()
{
    if (app.navigator.Current() != screens::BoardSetUp)
        app.core.Set<ResetGameContext>();
    app.navigator.Send("Landing", "Menu");
}

void ScreensView::goBack() { app.navigator.Send("Back", "Back"); }

void ScreensView::press(const QString& button)
{
    app.ui.Replace<UiButtonClicked>(button.toStdString());
    app.ui.Holder<UiButtonClicked>().Replace<UiButtonClickedCategory>(Current().toStdString());
}

void ScreensView::sound(const QString& name)
{
    constexpr int moment = 90;
    QElapsedTimer& last = heard[name];
    if (last.isValid() && last.elapsed() < moment)
        return;
    last.start();
    app.sound.PlaySound(name.toStdString());
}

void ScreensView::silence(const QString& name) { app.sound.StopPlaying(name.toStdString()); }
