#pragma once

#include "app/navigator.h"
#include "play/captain.h"
#include "ui/window.h"

#include <QElapsedTimer>
#include <QPointF>
#include <QQmlApplicationEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTimer>

/// A game in its real window, with a mouse, and an opponent on a device of his own. Both go on with the clock on the
/// wall.
class ShownGame {
public:
    explicit ShownGame(const QString& language = "en", std::uint32_t seed = 1);

    static constexpr double patience = 90; ///< in seconds; a busy machine may need them

    QQuickWindow& Window() { return *window; }

    /// False when `done` did not come about within the seconds.
    bool WaitUntil(const std::function<bool()>& done, double seconds = patience);
    bool WaitFor(ScreenName screen, double seconds = patience);
    /// Until what has this name is seen and lies still. Null when that does not come about.
    QQuickItem* WaitFor(const char* name, double seconds = patience);
    void Wait(int milliseconds);
    /// After a key that leads to a match: past the boosters and the weapons. Tells whether the fleet is shown.
    bool GoOnToFleet();
    /// While the player searches: the opponent finds his room.
    void BringRival();

    /// What is seen now and has this name, or null.
    QQuickItem* Find(const char* name);
    /// Clicks into the middle of what has this name, once it lies still. False when it does not come.
    bool Click(const char* name);
    /// Places are in units of the item, from its upper left corner.
    void Click(QQuickItem& item, QPointF place);
    void Drag(QQuickItem& item, QPointF from, QPointF to);

    Port port;
    Captain player, rival;
    float haste = 1;          ///< how much faster time passes
    bool playsItself = false; ///< the captain moves for the player, too
    bool rivalActs = true;

private:
    void Frame();
    /// Until the window has drawn what is so now.
    void WaitForPicture();

    QQmlApplicationEngine engine;
    GameWindow view;
    QQuickWindow* window = nullptr;
    int drawn = 0;
    QTimer frames;
    QElapsedTimer sinceLast;
    double due = 0; ///< seconds that the games are behind the clock
};
