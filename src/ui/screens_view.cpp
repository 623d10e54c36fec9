#include "ui/screens_view.h"

#include "app/app.h"
#include "board/input.h"
#include "platform/sound.h"
#include "progression/components.h"
#include "ui/components.h"

#include <algorithm>
#include <iterator>

ScreensView::ScreensView(App& app) : app(app)
{
    subscriptions.push_back(app.ui.OnAdded<UiVisibleView>([this] { Q_EMIT changed(); }));
    subscriptions.push_back(app.core.OnAdded<SelectedIslandID>([this] { Q_EMIT changed(); }));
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

void ScreensView::play() { InputService(app).CheckSelectedIsland(); }

void ScreensView::playAgain() { InputService(app).PlayAgainSelected(); }

void ScreensView::goToMenu()
{
    if (app.navigator.Current() != screens::BoardSetUp)
        InputService(app).ResetGameContext();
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
