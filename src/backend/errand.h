#pragma once

#include "backend/retry.h"

/// Something to fetch. Asked for while it is on its way, it is fetched once more; what failed is tried again.
class Errand {
public:
    void Want()
    {
        isWanted = true;
        hasFailed = false;
        retry.TryNow();
    }
    /// The server has said no, which asking soon won't change.
    void WantIn(double seconds)
    {
        isWanted = true;
        retry.Wait(seconds);
    }
    void Drop() { isWanted = false; }
    /// Ends the wait between tries.
    void TryNow() { retry.TryNow(); }

    /// To be called every frame. Whoever is told true fetches it now.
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
    /// The last try.
    bool HasFailed() const { return hasFailed; }

private:
    bool isWanted = false, hasFailed = false;
    Retry retry;
};
