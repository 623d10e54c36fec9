#pragma once

#include "ecs/feature.h"
#include "pause.h"

/// Turns the game's loop. All game logic runs here, once a frame; what happens between frames only writes components.
class GameController {
public:
    /// Lets the systems start. A game runs `AllFeature`, a test those that it is about.
    GameController(App& app, Feature systems);

    /// One frame, `seconds` after the last: what came from outside, all systems, the news for the views, a reset when
    /// one was asked for, and the end of what lasts one frame. What the player did is on disk then.
    void Frame(float seconds);

private:
    App& app;
    Feature systems;
    Pause pause;
};
