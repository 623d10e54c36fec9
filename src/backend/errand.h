#pragma once

#include "backend/retry.h"

/// Data to fetch, with retries. A request made while another is in progress is sent afterwards.
class Errand {
public:
    void Want()
    {
        isWanted = true;
        hasFailed = false;
        retry.TryNow();
    }
    /// Fetches the data after a delay. Use this when the server has refused, and an immediate retry would fail as well.
    void WantIn(double seconds)
    {
        isWanted = true;
        retry.Wait(seconds);
    }
    void Drop() { isWanted = false; }
    /// Skips the delay before the next attempt.
    void TryNow() { retry.TryNow(); }

    /// Call every frame. When this returns true, the caller must fetch the data and report the result to `Ends`.
    bool Begins(double seconds)
    {
        if (!retry.Begins(seconds, isWanted))
            return false;
        isWanted = false;
        return true;
    }
    void Ends(bool isDone)
    {
        retry.Ends(isDone);
        hasFailed = !isDone;
        isWanted |= !isDone;
    }

    bool IsOpen() const { return isWanted || retry.IsBusy(); }
    /// Whether the last attempt failed.
    bool HasFailed() const { return hasFailed; }

private:
    bool isWanted = false, hasFailed = false;
    Retry retry;
};
