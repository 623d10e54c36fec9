#pragma once

#include <functional>

// Simulates a power failure at any step of writing to disk. Content that was not flushed is lost.

/// Runs `play` in a separate process. Returns whether it ended normally.
bool RunUntilPowerFailure(const std::function<void()>& play);

/// Kills this process after this number of steps. Flushing and both sides of a rename are one step each.
void FailAfter(int steps);

/// Counts a step that is not a disk operation.
void CountStep();
