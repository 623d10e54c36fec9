#include "ui/screens_view.h"

#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "app/save_store.h"
#include "app/ui_components.h"
#include "backend/components.h"
#include "economy/economy.h"
#include "platform/sound.h"
#include "progression/commands.h"
#include "ui/pages.h"

#include <QCoreApplication>
#include <QTimer>

namespace {

QString Name(ScreenName screen) { return QString::fromUtf8(screen.name.data(), qsizetype(screen.name.size())); }

} // namespace

ScreensView::ScreensView(App& app) : Presenter(app)
{
    if (!app.save.DamagedFile().empty() || app.economy.StartsAnew())
        messages << "startsAnew";
    const auto judge = [this](const UpdateType& judged) {
        const QString now = judged.value == UpdateTypeEnum::ForceUpdate ? "updateNeeded"
            : judged.value == UpdateTypeEnum::OptionalUpdate            ? "updateOffered"
                                                                        : "";
        QTimer::singleShot(1000, this, [this, now] { // lets the player see the screen before the message covers it
            update = now;
            Q_EMIT changed();
        });
    };
    if (app.core.Has<UpdateType>())
        judge(app.core.Get<UpdateType>());
    OnAdded<UpdateType>(app.core, judge);
    OnAdded<UiMessage>(app.ui,
                       [this](const UiMessage& message) { showMessage(QString::fromStdString(message.value)); });
    OnAdded<UiVisibleView>(app.ui, [this] { Q_EMIT changed(); });
}

QString ScreensView::Current() const
{
    const ScreenName current = app.navigator.Current();
    return Name(current == app.navigator.Tab() ? screens::MainMenu : current);
}

QString ScreensView::Tab() const { return Name(app.navigator.Tab()); }

QString ScreensView::Message() const
{
    const ScreenName current = app.navigator.Current();
    if (current.category == screens::MainMenu.category && !update.isEmpty())
        return update; // do not interrupt a match
    return current == screens::Loading ? QString() : messages.value(0);
}

bool ScreensView::IsUpdatable() const { return !StorePages().game.empty(); }

void ScreensView::playAgain() { PlayAgain(app); }
void ScreensView::leaveBoosters() { LeaveBoosters(app); }
bool ScreensView::leaveWeapons() { return LeaveWeapons(app); }

void ScreensView::open(const QString& screen) { app.navigator.Send("Landing", screen.toStdString()); }

void ScreensView::showMessage(const QString& message)
{
    if (!messages.contains(message))
        messages.push_back(message);
    Q_EMIT changed();
}

void ScreensView::answer(const QString& answer)
{
    if (const QString read = Message(); read == "updateOffered")
        update.clear();
    else
        messages.removeAll(read);
    Q_EMIT changed();
    if (answer == "shop")
        goToShop();
    else if (answer == "island")
        goToMenu();
    else if (answer == "update")
        OpenStorePage(StorePages().game);
    else if (answer == "leave")
        QCoreApplication::quit();
}

void ScreensView::goToShop()
{
    goToMenu();
    open("Shop");
}

void ScreensView::goToMenu()
{
    if (app.navigator.Current() == screens::Victory || app.navigator.Current() == screens::Defeat)
        app.core.Set<ResetGameContext>();
    app.navigator.Send("Landing", "Menu");
}

void ScreensView::goBack() { app.navigator.Send("Back", "Back"); }

void ScreensView::press(const QString& button, const QString& category)
{
    app.ui.Replace<UiButtonClicked>(button.toStdString());
    app.ui.Holder<UiButtonClicked>().Replace<UiButtonClickedCategory>(
        category.isEmpty() ? std::string(app.navigator.Current().name) : category.toStdString());
}

void ScreensView::sound(const QString& name)
{
    constexpr int moment = 90;
    QElapsedTimer& last = lastPlayed[name];
    if (last.isValid() && last.elapsed() < moment)
        return;
    last.start();
    app.sound.PlaySound(name.toStdString());
}

void ScreensView::silence(const QString& name) { app.sound.StopPlaying(name.toStdString()); }
