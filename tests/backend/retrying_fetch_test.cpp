#include "backend/retrying_fetch.h"

#include <gtest/gtest.h>

/// Seconds until it is fetched, or −1 when that does not happen within two minutes.
int Wait(RetryingFetch& fetch)
{
    for (int waited = 0; waited < 120; ++waited)
        if (fetch.TryStart(waited > 0))
            return waited;
    return -1;
}

TEST(RetryingFetchTest, RunsOneAttemptAtATimeUntilSuccess)
{
    RetryingFetch fetch;
    EXPECT_EQ(Wait(fetch), -1) << "not requested yet";
    fetch.Request();
    EXPECT_EQ(Wait(fetch), 0);
    fetch.Request();
    fetch.TryNow();
    EXPECT_EQ(Wait(fetch), -1) << "an attempt is in progress";
    fetch.Finish(true);
    EXPECT_EQ(Wait(fetch), 0) << "the second request was made during the attempt";
    for (const int wait : {1, 2, 4, 8, 16, 32, 60, 60}) {
        fetch.Finish(false);
        EXPECT_EQ(Wait(fetch), wait);
    }
    fetch.Finish(false);
    fetch.TryNow();
    EXPECT_EQ(Wait(fetch), 0);
    fetch.Finish(false);
    EXPECT_EQ(Wait(fetch), 1);
    fetch.RequestIn(30);
    fetch.Finish(true);
    EXPECT_EQ(Wait(fetch), 30) << "the requested delay applies";
    fetch.Finish(true);
    EXPECT_FALSE(fetch.IsPending());
    EXPECT_EQ(Wait(fetch), -1);
}
