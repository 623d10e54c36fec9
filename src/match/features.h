#pragma once

#include "ecs/feature.h"

/// Frame time, named countdowns and the turn timer. Runs first, so that all other features see a time-out in the same
/// frame.
Feature TimerFeature(App& app);
