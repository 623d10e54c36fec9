#pragma once

#include "app/navigator.h"
#include "play/test_player.h"
#include "ui/window.h"

#include <QElapsedTimer>
#include <QPointF>
#include <QQmlApplicationEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTimer>

/// The real window of a game, controlled with the mouse. The game runs in real time.
class ShownWindow {
public:
    /// `frame` runs one step of the game and its environment. All arguments must outlive the window.
    ShownWindow(App& app, PlainTexts& texts, const QString& language, std::function<void()> frame);

    static constexpr double patience = 90; ///< seconds; long enough for a busy machine

    QQuickWindow& Window() { return *window; }

    /// Waits until `done` returns true. Returns false if that takes too long.
    bool WaitUntil(const std::function<bool()>& done, double seconds = patience);
    bool WaitFor(ScreenName screen, double seconds = patience);
    /// Waits until the named item is visible and has stopped moving. Returns null if that takes too long.
    QQuickItem* WaitFor(const char* name, double seconds = patience);
    void Wait(int milliseconds);

    /// Returns the visible item with this name, or null.
    QQuickItem* Find(const char* name);
    /// Clicks on the centre of the named item when it has stopped moving. Returns false if it does not appear.
    bool Click(const char* name);
    /// `place` is relative to the item's upper left corner, in its units.
    void Click(QQuickItem& item, QPointF place);
    void Drag(QQuickItem& item, QPointF from, QPointF to);
    /// Taps with a finger or clicks, wherever this is in the window.
    void Tap(QPoint place, bool isTouch);
    /// Touches the centre of the item for a second.
    void PressSlowly(const QQuickItem& item);

    float speed = 1; ///< speeds up the game

private:
    void Frame();
    /// Waits until the window shows the current state.
    void WaitForPicture();

    PlainTexts& texts;
    std::function<void()> step;
    QQmlApplicationEngine engine;
    GameWindow view;
    QQuickWindow* window = nullptr;
    int drawn = 0;
    QTimer frames;
    QElapsedTimer sinceLast;
    double due = 0; ///< seconds that the game is behind real time
};

/// Two players who can meet.
struct PlayerAndOpponent {
    explicit PlayerAndOpponent(std::uint32_t seed)
        : player(simulation.rooms, seed), opponent(simulation.rooms, seed + 1)
    {
    }

    Simulation simulation;
    TestPlayer player, opponent;
    bool playsItself = false; ///< also plays for the player
    bool opponentActs = true;
};

/// The player's game in a window, and an opponent on another device.
class ShownGame : public PlayerAndOpponent, public ShownWindow {
public:
    explicit ShownGame(const QString& language = "en", std::uint32_t seed = 1);

    /// Continues from the start of a match through boosters and weapons. Returns whether the fleet screen is shown.
    bool GoOnToFleet();
    /// Lets the opponent join the player's room during the search.
    void LetOpponentJoin();

private:
    void Frame();
};
