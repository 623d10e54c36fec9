#pragma once

#include "platform/hooks.h"

#include <functional>

/// A countdown on frame time that tells the whole seconds that are left.
class TimerManager {
public:
    Hooks<int> onSecondPassed; ///< the first one at the start, the last one is 0

    /// Does nothing while it runs.
    void StartNonBlockingTimer(float seconds, std::function<void()> callback = {});
    void StopNonBlockingTimer();
    void PauseNonBlockingTimer() { isRunning = false; }
    /// One that was over is over again.
    void ResumeNonBlockingTimer() { isRunning = true; }

    void Tick(float seconds);

private:
    float duration = 0, elapsed = 0;
    bool isRunning = false;
    int lastWholeSecond = 0;
    std::function<void()> callback;
};
