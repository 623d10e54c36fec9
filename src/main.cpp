#include "all_feature.h"
#include "app/app.h"
#include "app/life_cycle_service.h"
#include "app/room_settings.h"
#include "backend/cloud_copy.h"
#include "game_controller.h"
#include "match/match_referee.h"
#include "online/realtime/rooms.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/qt/chosen_servers.h"
#include "platform/qt/desktop_notifications.h"
#include "platform/qt/local_accounts_server.h"
#include "platform/qt/qt_device.h"
#include "platform/qt/reduced_motion.h"
#include "ui/window.h"

#include <QElapsedTimer>
#include <QFile>
#include <QFileSystemWatcher>
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QThread>
#include <QTimer>
#include <spdlog/spdlog.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdlib>
#include <string_view>

namespace {

double SteadySeconds()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

volatile std::sig_atomic_t isTerminationRequested = 0;

/// Quits on the first signal; a second one terminates immediately.
void QuitOnSignal()
{
    for (const int signal : {SIGINT, SIGTERM, SIGHUP})
        std::signal(signal, [](int signal) {
            isTerminationRequested = 1;
            std::signal(signal, SIG_DFL);
        });
}

/// Saves the game even when Qt exits by itself, which it does when the connection to the desktop is lost.
class SaveAtExit {
public:
    explicit SaveAtExit(App& app)
    {
        game = &app;
        std::atexit([] {
            if (!game)
                return;
            for (LifeCycleService* lifeCycle : {&game->lifeCycle, &game->reminderLifeCycle})
                lifeCycle->QuitAction();
        });
    }
    ~SaveAtExit() { game = nullptr; }

private:
    static inline App* game = nullptr;
};

/// Shows the reminder for which the desktop has started this program, and removes its arguments from the command line.
/// Returns an arrival if the player opens the game through the reminder.
std::optional<Notifications::Arrival> Remind(int& argc, char**& argv)
{
    std::optional<Notifications::Arrival> arrival;
    {
        const QCoreApplication messenger(argc, argv);
        arrival = ShowReminder(QFile::decodeName(argv[2]));
    }
    argv[2] = argv[0];
    argv += 2;
    argc -= 2;
    return arrival;
}

/// Connects to the selected server, or else to the one named by the accounts server. Without a server, matches run in
/// this process.
std::unique_ptr<realtime::Link> LinkToRooms(const ChosenServers& chosen, const Preferences& preferences,
                                            realtime::Rooms& own)
{
    if (!chosen.rooms.isEmpty())
        return LinkToServer(chosen.rooms, DataFolder());
    if (!chosen.others.accounts.url.empty())
        return LinkToNamedServer(preferences, DataFolder(), realtime::LinkTo(own));
    return realtime::LinkTo(own);
}

/// Pauses the game when the application is suspended, but not when it only loses the focus.
void PauseWith(const QGuiApplication& application, LifeCycleService& lifeCycle)
{
    QObject::connect(&application, &QGuiApplication::applicationStateChanged, [&lifeCycle](Qt::ApplicationState state) {
        if (state == Qt::ApplicationSuspended)
            lifeCycle.PauseAction();
        else if (state == Qt::ApplicationActive)
            lifeCycle.ResumeAction();
    });
    QObject::connect(&application, &QGuiApplication::aboutToQuit, [&lifeCycle] { lifeCycle.QuitAction(); });
}

/// Runs the game until the player quits. Frames are driven by a timer, so the game continues while the window is
/// covered and nothing is drawn.
int Play(QGuiApplication& application, GameController& game)
{
    // Otherwise, the first frame after a pause would use up the time for returning to a match.
    constexpr float longestFrame = 1;
    QElapsedTimer sinceLast;
    sinceLast.start();
    QTimer frames;
    frames.setTimerType(Qt::PreciseTimer);
    frames.callOnTimeout([&] {
        game.Frame(std::min(float(sinceLast.restart()) / 1000, longestFrame));
        if (isTerminationRequested)
            application.quit();
    });
    frames.start(16);
    return application.exec();
}

} // namespace

int main(int argc, char** argv)
{
    qputenv("QSG_NO_DEPTH_BUFFER", "1"); // saves 30 MB on a phone: Qt allocates one per cached texture
    const bool isReminder = argc >= 3 && argv[1] == std::string_view("--remind");
    const auto reminder = isReminder ? Remind(argc, argv) : std::nullopt;
    if (isReminder && !reminder)
        return 0;
    QGuiApplication application(argc, argv);
    application.setApplicationName("Korvane");
    QuitOnSignal();
    ChosenServers chosen = ReadChosenServers();
    if (!LockFolder(QFile::encodeName(DataFolder()).toStdString())) {
        spdlog::error("Korvane is already running with data folder {}", DataFolder().toStdString());
        return 1;
    }

    QQmlApplicationEngine engine;
    QtDevice qtDevice(DataFolder(), [&engine](const QString& language) { engine.setUiLanguage(language); });
    Device device = qtDevice;
    realtime::Rooms ownRooms(SteadySeconds, MatchReferees(Opposition::Person));
    auto rooms = LinkToRooms(chosen, device.preferences, ownRooms);
    const bool isAlone = chosen.others.accounts.url.empty();
    if (isAlone)
        RunLocalAccountsServer(DataFolder(), device, chosen.others);
    if (chosen.others.keepSaveFile)
        CloudCopy::Fetch(device, chosen.others.accounts, [] {
            QCoreApplication::processEvents();
            QThread::msleep(5);
        });
    App app(device, std::move(rooms), Random(), chosen.others);
    if (!isAlone) {
        app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
        app.roomSettings.needsInternet =
            chosen.others.accounts.url.starts_with("https:"); // otherwise, the server is on this machine
    }
    if (reminder)
        device.notifications.onArrived.Run(*reminder);
    GameController game(app, AllFeature(app));
    const SaveAtExit saveAtExit(app);
    game.Frame(0); // load settings and player name before the window appears

    GameWindow window(engine, app);
    if (!window.IsOpen())
        return 1;

    const QFileSystemWatcher lockFile({DataFolder() + "/lock"});
    QObject::connect(&lockFile, &QFileSystemWatcher::fileChanged, [&window] { window.BringToFront(); });

    DetectReducedMotion(&application, [&window] { window.ReduceMotion(); });

    for (LifeCycleService* lifeCycle : {&app.lifeCycle, &app.reminderLifeCycle})
        PauseWith(application, *lifeCycle);
    return Play(application, game);
}
