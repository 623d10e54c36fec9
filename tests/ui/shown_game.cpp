#include "ui/shown_game.h"

#include "app/navigator.h"
#include "board/components.h"
#include "online/realtime/client.h"
#include "player/settings.h"

#include <QTest>

namespace {

QQuickItem* FindIn(QQuickItem& item, QLatin1String name)
{
    for (QQuickItem* child : item.childItems()) {
        if (!child->isVisible() || !child->isEnabled())
            continue;
        QQuickItem* found = child->objectName() == name ? child : FindIn(*child, name);
        if (found)
            return found;
    }
    return nullptr;
}

QPointingDevice* Finger()
{
    static QPointingDevice* const finger = QTest::createTouchDevice();
    return finger;
}

} // namespace

ShownWindow::ShownWindow(App& app, PlainTexts& texts, const QString& language, std::function<void()> frame)
    : texts(texts), step(std::move(frame)), view((engine.setUiLanguage(language), engine), app)
{
    if (!view.IsOpen())
        qFatal("The window did not open");
    window = qobject_cast<QQuickWindow*>(engine.rootObjects().front());
    QObject::connect(window, &QQuickWindow::frameSwapped, window, [this] { ++drawn; });
    texts.language = language.toStdString();
    ChooseLanguage(app, texts.language);
    frames.callOnTimeout([this] { Frame(); });
    sinceLast.start();
    frames.start(16);
}

void ShownWindow::Frame()
{
    due += sinceLast.restart() / 1000. * speed;
    for (; due > 0; due -= HeadlessGame::frame)
        step();
    if (const QString language = QString::fromStdString(texts.language); language != engine.uiLanguage())
        engine.setUiLanguage(language);
}

bool ShownWindow::WaitUntil(const std::function<bool()>& done, double seconds)
{
    QElapsedTimer passed;
    passed.start();
    while (!done()) {
        if (passed.elapsed() > seconds * 1000)
            return false;
        Wait(10);
    }
    return true;
}

bool ShownWindow::WaitFor(ScreenName screen, double seconds)
{
    const auto name = QString::fromUtf8(screen.name.data(), qsizetype(screen.name.size()));
    return WaitUntil(
        [&] {
            const QQuickItem* stage = Find("stage");
            return stage && stage->property("current") == name;
        },
        seconds);
}

QQuickItem* ShownWindow::WaitFor(const char* name, double seconds)
{
    constexpr int enough = 3;
    QQuickItem* item = nullptr;
    QRectF place;
    int still = 0;
    const auto liesStill = [&] {
        WaitForPicture();
        QQuickItem* const now = Find(name);
        const QRectF where = now ? now->mapRectToScene(now->boundingRect()) : QRectF();
        still = now && now == item && where == place ? still + 1 : 0;
        item = now;
        place = where;
        return still >= enough && !Find("shield"); // which ignores double taps for a moment
    };
    return WaitUntil(liesStill, seconds) ? item : nullptr;
}

void ShownWindow::WaitForPicture()
{
    const int before = drawn;
    window->update();
    WaitUntil([&] { return drawn > before; });
}

void ShownWindow::Wait(int milliseconds) { QTest::qWait(milliseconds); }

QQuickItem* ShownWindow::Find(const char* name) { return FindIn(*window->contentItem(), QLatin1String(name)); }

bool ShownWindow::Click(const char* name)
{
    QQuickItem* item = WaitFor(name);
    if (item)
        Click(*item, {item->width() / 2, item->height() / 2});
    return item;
}

void ShownWindow::Click(QQuickItem& item, QPointF place)
{
    QTest::mouseClick(window, Qt::LeftButton, {}, item.mapToScene(place).toPoint());
}

void ShownWindow::Drag(QQuickItem& item, QPointF from, QPointF to)
{
    const QPointF start = item.mapToScene(from), end = item.mapToScene(to);
    QTest::mousePress(window, Qt::LeftButton, {}, start.toPoint());
    constexpr int steps = 12;
    for (int step = 1; step <= steps; ++step) {
        QTest::mouseMove(window, (start + (end - start) * step / steps).toPoint());
        Wait(16);
    }
    QTest::mouseRelease(window, Qt::LeftButton, {}, end.toPoint());
}

void ShownWindow::Tap(QPoint place, bool isTouch)
{
    if (!isTouch)
        return QTest::mouseClick(window, Qt::LeftButton, {}, place);
    QTest::touchEvent(window, Finger()).press(0, place);
    QTest::touchEvent(window, Finger()).release(0, place);
}

void ShownWindow::PressSlowly(const QQuickItem& item)
{
    const QPoint place = item.mapToScene({item.width() / 2, item.height() / 2}).toPoint();
    QTest::touchEvent(window, Finger()).press(0, place);
    Wait(1000);
    QTest::touchEvent(window, Finger()).release(0, place);
}

ShownGame::ShownGame(const QString& language, std::uint32_t seed)
    : PlayerAndOpponent(seed), ShownWindow(player.app, player.device.texts, language, [this] { Frame(); })
{
}

void ShownGame::Frame()
{
    simulation.seconds += HeadlessGame::frame;
    if (playsItself)
        player.Act();
    player.Frame();
    if (opponentActs)
        opponent.Act();
    opponent.Frame();
}

bool ShownGame::GoOnToFleet()
{
    return WaitFor(screens::Boosters) && Click("continue") && WaitFor(screens::ChooseWeapons) && Click("continue") &&
        WaitFor(screens::BoardSetUp);
}

void ShownGame::LetOpponentJoin()
{
    WaitUntil([this] { return player.app.realtime.IsInRoom(); });
    opponent.Search();
}
