#pragma once

#include "backend/retry.h"

/// Data to fetch, with retries. A request made while another is in progress is sent afterwards.
class RetryingFetch {
public:
    void Request()
    {
        isRequested = true;
        hasFailed = false;
        retry.TryNow();
    }
    /// Fetches the data after a delay. Use this when the server has refused, and an immediate retry would fail as well.
    void RequestIn(double seconds)
    {
        isRequested = true;
        retry.Wait(seconds);
    }
    void Cancel() { isRequested = false; }
    /// Skips the delay before the next attempt.
    void TryNow() { retry.TryNow(); }

    /// Call every frame. When this returns true, the caller must fetch the data and report the result to `Finish`.
    bool TryStart(double seconds)
    {
        if (!retry.TryStart(seconds, isRequested))
            return false;
        isRequested = false;
        return true;
    }
    void Finish(bool isDone)
    {
        retry.Finish(isDone);
        hasFailed = !isDone;
        isRequested |= !isDone;
    }

    bool IsPending() const { return isRequested || retry.IsBusy(); }
    /// Whether the last attempt failed.
    bool HasFailed() const { return hasFailed; }

private:
    bool isRequested = false, hasFailed = false;
    Retry retry;
};
