#pragma once

#include "ecs/feature.h"

/// The frame's time, the named countdowns and the seconds of the turn. Runs first, so every other feature sees a
/// time-out in its own frame.
Feature TimerFeature(App& app);

/// A player who gives up. Runs before the boards and the shots, so a turn that ends with the match is not passed on.
Feature EndMatchFeature(App& app);

/// Shots, from the fire button to tiles, sunk ships and a result, and what they do to the turn.
/// Runs after weapons, boards and the bot: a shot's consequences for the weapons follow in the next frame.
Feature MatchFeature(App& app);

/// How long an opponent may stay away before the match is won. Runs between the room's notices and the match.
Feature OpponentLeftFeature(App& app);
