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

/// A game's real window, with a mouse. The game goes on with the clock on the wall.
class ShownWindow {
public:
    /// `frame` is one step of the game, and of all that is around it. Everything has to outlive the window.
    ShownWindow(App& app, PlainTexts& texts, const QString& language, std::function<void()> frame);

    static constexpr double patience = 90; ///< in seconds; a busy machine may need them

    QQuickWindow& Window() { return *window; }

    /// False when `done` did not come about within the seconds.
    bool WaitUntil(const std::function<bool()>& done, double seconds = patience);
    bool WaitFor(ScreenName screen, double seconds = patience);
    /// Until what has this name is seen and lies still. Null when that does not come about.
    QQuickItem* WaitFor(const char* name, double seconds = patience);
    void Wait(int milliseconds);

    /// What is seen now and has this name, or null.
    QQuickItem* Find(const char* name);
    /// Clicks into the middle of what has this name, once it lies still. False when it does not come.
    bool Click(const char* name);
    /// Places are in units of the item, from its upper left corner.
    void Click(QQuickItem& item, QPointF place);
    void Drag(QQuickItem& item, QPointF from, QPointF to);

    float haste = 1; ///< how much faster time passes

private:
    void Frame();
    /// Until the window has drawn what is so now.
    void WaitForPicture();

    PlainTexts& texts;
    std::function<void()> step;
    QQmlApplicationEngine engine;
    GameWindow view;
    QQuickWindow* window = nullptr;
    int drawn = 0;
    QTimer frames;
    QElapsedTimer sinceLast;
    double due = 0; ///< seconds that the game is behind the clock
};

/// Two who may meet.
struct Rivals {
    explicit Rivals(std::uint32_t seed) : player(port.rooms, seed), rival(port.rooms, seed + 1) {}

    Port port;
    Captain player, rival;
    bool playsItself = false; ///< the captain moves for the player, too
    bool rivalActs = true;
};

/// The player's game in its window, and an opponent on a device of his own.
class ShownGame : public Rivals, public ShownWindow {
public:
    explicit ShownGame(const QString& language = "en", std::uint32_t seed = 1);

    /// After a key that leads to a match: past the boosters and the weapons. Tells whether the fleet is shown.
    bool GoOnToFleet();
    /// While the player searches: the opponent finds his room.
    void BringRival();

private:
    void Frame();
};
