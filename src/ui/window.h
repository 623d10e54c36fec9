#pragma once

#include "ui/game_view.h"

class QQmlApplicationEngine;

/// The game's window and its presenters. `engine` must outlive this object, which removes the window from it on
/// destruction.
class GameWindow {
public:
    GameWindow(QQmlApplicationEngine& engine, App& app);
    ~GameWindow();

    /// Returns false if the window could not be created; the reason is logged.
    bool IsOpen() const;

    /// Brings the window to the front when the player starts the game again. Some desktops only highlight it.
    void BringToFront();

    /// Switches to reduced motion: no screen transitions, and only small effects.
    void ReduceMotion();

private:
    QQmlApplicationEngine& engine;
    GameView game;
};
