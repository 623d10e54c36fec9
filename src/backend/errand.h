#pragma once

#include "backend/retry.h"

/// Something to fetch. Asked for while it is on its way, it is fetched once more; what failed is tried again.
class Errand {
public:
    void Want()
    {
        isWanted = true;
        hasFailed = false;
        retry = {};
    }
    /// The server has said no, which asking soon won't change.
    void WantIn(double seconds)
    {
        isWanted = true;
        retry.Wait(seconds);
    }
    void Drop() { isWanted = false; }
    /// Ends the wait between tries.
    void TryNow() { retry = {}; }

    /// To be called every frame. Whoever is told true fetches it now.
    bool Begins(double seconds)
    {
        retry.Pass(seconds);
        if (!isWanted || isBusy || !retry.IsDue())
            return false;
        isWanted = false;
        return isBusy = true;
    }
    void Ends(bool isDone)
    {
        isBusy = false;
        hasFailed = !isDone;
        if (isDone)
            return;
        isWanted = true;
        retry.Fail();
    }

    bool IsOpen() const { return isWanted || isBusy; }
    /// The last try.
    bool HasFailed() const { return hasFailed; }

private:
    bool isWanted = false, isBusy = false, hasFailed = false;
    Retry retry;
};
