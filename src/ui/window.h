#pragma once

#include "ui/loading_view.h"
#include "ui/match_view.h"
#include "ui/player_view.h"
#include "ui/return_view.h"
#include "ui/screens_view.h"
#include "ui/search_view.h"
#include "ui/set_up_view.h"
#include "ui/settings_view.h"

class QQmlApplicationEngine;

/// The game's window and the presenters behind it. The engine, given first, outlives them, and shows nothing of them
/// any more once they end.
class GameWindow {
public:
    GameWindow(QQmlApplicationEngine& engine, App& app);
    ~GameWindow();

    /// False when the window could not be built; the log says why.
    bool IsOpen() const;

    /// Screens change at once from now on, and effects stay small.
    void MoveLess();

private:
    QQmlApplicationEngine& engine;
    ScreensView screens;
    LoadingView loading;
    PlayerView player;
    SettingsView settings;
    SetUpView fleet;
    SearchView search;
    ReturnView way;
    MatchView match;
};
