#pragma once

#include <functional>

// Simulates a power failure at any step of writing to disk.

/// Runs `play` in a separate process. Returns whether it ended normally.
bool PlayOnBattery(const std::function<void()>& play);

/// Kills this process after this number of steps. Flushing and both sides of a rename are one step each.
void SetBattery(int steps);

/// Counts a step that is not a disk operation.
void TakeStep();
