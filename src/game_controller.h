#pragma once

#include "ecs/feature.h"
#include "pause.h"

/// Runs the game loop. All game logic runs here, once per frame; anything that happens between frames only writes
/// components.
class GameController {
public:
    /// Starts the systems. The game uses `AllFeature`, tests only what they need.
    GameController(App& app, Feature systems);

    /// Runs one frame, `seconds` after the previous one: delivers external events, runs all systems, notifies the
    /// views, resets the match if requested, destroys messages and saves all changes.
    void Frame(float seconds);

private:
    App& app;
    Feature systems;
    Pause pause;
};
