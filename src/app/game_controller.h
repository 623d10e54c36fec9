#pragma once

#include "app/pause.h"
#include "ecs/feature.h"

/// Turns the game's loop. All game logic runs here, once a frame; what happens between frames only writes components.
class GameController {
public:
    /// Builds every system, lets them start, and raises the first `AppStart`.
    explicit GameController(App& app);

    /// One frame, `seconds` after the last: what came from outside, all systems, the news for the views, a reset when
    /// one was asked for, and the end of what lasts one frame.
    void Frame(float seconds);

private:
    App& app;
    Feature all;
    Feature reset;
    Pause pause;
};

/// Lets every reaction to the start of the application run again, in the next frame.
void CreateAppStart(App& app);
