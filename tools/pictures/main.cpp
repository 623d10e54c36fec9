// Plays the game through its window and keeps a picture of every screen.
//   pictures FOLDER en|fa [WIDTH HEIGHT]
#include "app/app.h"
#include "app/game_controller.h"
#include "board/components.h"
#include "board/input.h"
#include "match/components.h"
#include "online/realtime/rooms.h"
#include "platform/headless.h"
#include "player/components.h"
#include "ui/window.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QEventLoop>
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTimer>

#include <spdlog/spdlog.h>

namespace {

/// The words and the pictures are real; nothing is heard or remembered.
struct PictureDevice {
    MemoryPreferences preferences;
    ManualClock clock;
    SilentSound sound;
    CountedHaptics haptics;
    PlainTexts texts;
    ManualNetwork network;

    operator Device() { return {preferences, clock, sound, haptics, texts, network, {}}; }
};

class Photographer {
public:
    Photographer(App& app, QQuickWindow& window, QString folder, QString language)
        : app(app), window(window), folder(std::move(folder)), language(std::move(language))
    {
    }

    void Wait(int milliseconds)
    {
        QEventLoop loop;
        QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
        loop.exec();
    }

    template <class Condition>
    void Until(const char* what, Condition holds)
    {
        for (int passed = 0; !holds(); passed += 50) {
            if (passed > 30000)
                qFatal("Waited too long for %s; the screen is %s", what, app.navigator.Current().name.data());
            Wait(50);
        }
    }

    void UntilScreen(ScreenName screen)
    {
        Until(screen.name.data(), [&] { return app.navigator.Current() == screen; });
    }

    void Take(const char* name, int settle = 1200)
    {
        Wait(settle);
        const QString file = QDir(folder).filePath(QStringLiteral("%1-%2.png").arg(name, language));
        if (!window.grabWindow().save(file))
            qFatal("%s could not be saved", qPrintable(file));
    }

    /// As a finger would.
    void Press(const char* button)
    {
        QQuickItem* item = Find(window.contentItem(), QLatin1String(button));
        if (!item)
            qFatal("There is no button %s", button);
        QMetaObject::invokeMethod(item, "clicked");
    }

private:
    static QQuickItem* Find(QQuickItem* from, QLatin1String name)
    {
        for (QQuickItem* child : from->childItems()) {
            if (!child->isVisible() || !child->isEnabled())
                continue;
            QQuickItem* found = child->objectName() == name ? child : Find(child, name);
            if (found)
                return found;
        }
        return nullptr;
    }

    App& app;
    QQuickWindow& window;
    QString folder, language;
};

/// Tiles of the opponent's sea that were not fired at, with a ship or without.
std::vector<int> Targets(App& app, bool withShip)
{
    std::vector<int> tiles;
    for (const Entity tile : app.game.With<OtherPlayerTile, TileId, Without<Destroyed>>())
        if (tile.Has<ShipMarker>() == withShip)
            tiles.push_back(tile.Get<TileId>().value);
    return tiles;
}

} // namespace

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    const QStringList arguments = application.arguments();
    if (arguments.size() < 3)
        qFatal("pictures FOLDER en|fa [WIDTH HEIGHT]");
    const QString folder = arguments[1], language = arguments[2];
    const QSize size(arguments.value(3, "540").toInt(), arguments.value(4, "960").toInt());

    QQmlApplicationEngine engine;
    engine.setUiLanguage(language);
    PictureDevice device;
    device.texts.language = language.toStdString();
    const auto seconds = [] { return double(QDeadlineTimer::current().deadlineNSecs()) / 1e9; };
    realtime::Rooms rooms(seconds);
    App app(device, realtime::LinkTo(rooms), Random(7));
    GameController game(app);
    game.Frame(0);
    app.core.Holder<MainPlayer>().Replace<PlayerUsername>(language == "fa" ? "دریا" : "Darya");

    GameWindow opened(engine, app);
    if (!opened.IsOpen())
        return 1;
    auto* window = qobject_cast<QQuickWindow*>(engine.rootObjects().front());
    window->resize(size);

    QTimer frames;
    frames.callOnTimeout([&] { game.Frame(.016f); });
    frames.start(16);

    Photographer photographer(app, *window, folder, language);
    photographer.UntilScreen(screens::MainMenu);
    photographer.Take("MainMenu", 3000);
    photographer.Press("settings");
    photographer.Take("Settings");
    photographer.Press("close");
    photographer.Wait(500);
    photographer.Press("play");
    photographer.UntilScreen(screens::BoardSetUp);
    photographer.Take("FleetSetupDock");
    photographer.Press("random");
    photographer.Take("FleetSetup", 1500);
    photographer.Press("start");
    photographer.UntilScreen(screens::MatchMaking);
    photographer.Take("Search");
    photographer.UntilScreen(screens::MatchFound);
    photographer.Take("MatchFound", 2000);
    return 0;
}
