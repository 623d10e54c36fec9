#pragma once

#include "platform/hooks.h"

class App;

/// Handles pauses of the application. A pause ends a search, and leaves a match in a state from which it can be
/// resumed. Afterwards, the player sees a new fleet or returns to the match. Also saves the game.
class Pause {
public:
    explicit Pause(App& app);

private:
    void Begin();
    void End();

    App& app;
    Hook begin;
    Hook saving; ///< runs after the other hooks of a pause, to save their changes
    Hook end;
};
