#include "app/timer_manager.h"

#include <algorithm>
#include <cmath>

void TimerManager::StartNonBlockingTimer(float seconds, std::function<void()> atEnd)
{
    if (isRunning)
        return;
    callback = std::move(atEnd);
    duration = seconds;
    elapsed = 0;
    isRunning = true;
    lastWholeSecond = static_cast<int>(std::ceil(seconds));
    onSecondPassed.Run(lastWholeSecond);
}

void TimerManager::StopNonBlockingTimer()
{
    callback = nullptr;
    isRunning = false;
    elapsed = 0;
}

void TimerManager::Tick(float seconds)
{
    if (!isRunning)
        return;
    elapsed += seconds;
    if (const int left = static_cast<int>(std::ceil(std::max(duration - elapsed, 0.f))); left < lastWholeSecond)
        onSecondPassed.Run(lastWholeSecond = left);
    if (elapsed < duration)
        return;
    isRunning = false;
    if (const auto atEnd = callback) // it may start the next one
        atEnd();
}
