#pragma once

#include "ecs/feature.h"

/// The frame's time, the named countdowns and the seconds of the turn. Runs first, so every other feature sees a
/// time-out in its own frame.
Feature TimerFeature(App& app);

/// Shots, from the fire button to the room, and what a result means to the player. Runs after the weapons and the bot,
/// so it finds the aim that is shown.
Feature MatchFeature(App& app);
