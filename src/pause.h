#pragma once

#include "platform/hooks.h"

class App;

/// What a pause of the application does to the game: a search ends, a match is left with all that it takes to
/// come back to it. On return the player stands before a fresh fleet, or is led back into the match.
class Pause {
public:
    explicit Pause(App& app);

private:
    void Begin();
    void End();

    App& app;
    Hook begin;
    Hook end;
};
