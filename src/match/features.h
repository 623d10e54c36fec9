#pragma once

#include "ecs/feature.h"

/// The frame's time, the named countdowns and the seconds of the turn. Runs first, so every other feature sees a
/// time-out in its own frame.
Feature TimerFeature(App& app);
