#pragma once

#include "ui/game_view.h"

class QQmlApplicationEngine;

/// The game's window and the presenters behind it. The engine, given first, outlives them, and shows nothing of them
/// any more once they end.
class GameWindow {
public:
    GameWindow(QQmlApplicationEngine& engine, App& app);
    ~GameWindow();

    /// False when the window could not be built; the log says why.
    bool IsOpen() const;

    /// For a player who opens the game a second time. The desktop may only point at the window.
    void ComeForward();

    /// Screens change at once from now on, and effects stay small.
    void MoveLess();

private:
    QQmlApplicationEngine& engine;
    GameView game;
};
