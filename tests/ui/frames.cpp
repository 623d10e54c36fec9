// Measures how smoothly a match and the surrounding screens are rendered, and the CPU load.
// Usage: frames [WIDTH HEIGHT]
#include "board/components.h"
#include "match/components.h"
#include "ui/shown_game.h"

#include <QGuiApplication>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <mutex>
#include <numeric>

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    const QStringList arguments = application.arguments();
    ShownGame game("en", 5);
    game.Window().resize(arguments.value(1, "540").toInt(), arguments.value(2, "960").toInt());

    // Time from the start of rendering until the frame is displayed. Used by the render thread.
    std::mutex mutex;
    std::vector<double> times;
    QElapsedTimer frame;
    QObject::connect(
        &game.Window(), &QQuickWindow::beforeRendering, &game.Window(), [&] { frame.start(); }, Qt::DirectConnection);
    QObject::connect(
        &game.Window(), &QQuickWindow::frameSwapped, &game.Window(),
        [&] {
            const std::lock_guard lock(mutex);
            times.push_back(double(frame.nsecsElapsed()) / 1e6);
        },
        Qt::DirectConnection);
    const auto report = [&](const char* what, int seconds) {
        {
            const std::lock_guard lock(mutex);
            times.clear();
        }
        const std::clock_t before = std::clock();
        game.Wait(seconds * 1000);
        const double work = 1000. * double(std::clock() - before) / CLOCKS_PER_SEC;
        const std::lock_guard lock(mutex);
        std::printf("%-12s %3.0f%% of a core", what, work / 10 / seconds);
        if (times.empty()) {
            std::puts(", all still");
            return;
        }
        const auto missed = std::ranges::count_if(times, [](double time) { return time > 1000. / 60; });
        std::ranges::sort(times);
        std::printf(", %5.1f frames a second, %5.1f ms each (%5.1f of all cores), the slowest tenth over %5.1f ms; "
                    "%3.0f%% over a sixtieth of a second\n",
                    double(times.size()) / seconds,
                    std::accumulate(times.begin(), times.end(), 0.) / double(times.size()), work / double(times.size()),
                    times[times.size() * 9 / 10], 100. * double(missed) / double(times.size()));
        std::fflush(stdout);
    };

    const auto visit = [&](const char* key, const char* what) {
        game.Click(key);
        game.Wait(2000);
        report(what, 4);
    };

    game.WaitFor(screens::MainMenu);
    game.Wait(4000);
    report("menu", 10);
    visit("tabShop", "shop");
    visit("tabFleet", "ships");
    game.Click("tabMain");
    game.Click("play");
    game.GoOnToFleet();
    game.Wait(2000);
    report("fleet", 4);
    game.Click("start");
    game.Wait(500);
    report("search", 2);
    game.LetOpponentJoin();
    game.WaitFor(screens::MatchFound);
    report("match found", 2);
    if (!game.WaitFor(screens::GameBoard, 30))
        return 1;
    game.player.pace = game.opponent.pace = 1;
    game.playsItself = true;
    // At the start of the player's own turn, nothing moves, whoever the opponent is.
    const auto isHisTurn = [&] { return game.player.app.game.Holder<SelfPlayer>().Has<Turn>(); };
    game.WaitUntil([&] { return !isHisTurn(); });
    game.WaitUntil(isHisTurn);
    game.playsItself = false;
    game.Wait(4000);
    report("still board", 5);
    game.playsItself = true;
    report("match", 20);
    game.speed = 12;
    const auto isOver = [&] {
        const ScreenName screen = game.player.app.navigator.Current();
        return screen == screens::Victory || screen == screens::Defeat;
    };
    if (!game.WaitUntil(isOver))
        return 1;
    game.speed = 1;
    game.playsItself = false;
    game.Wait(4000);
    report("result", 4);
}
