#pragma once

#include <functional>

// Games that die like a phone whose battery is empty: at any step towards the disk.

/// Plays in a process of its own. Whether it came to its end, and did not die on the way.
bool PlayOnBattery(const std::function<void()>& play);

/// This process dies before it takes one more step than these. Each flush and each side of a renaming is one.
void SetBattery(int steps);

/// One step, for what is no writing.
void TakeStep();
