#include "backend/errand.h"

#include <gtest/gtest.h>

/// Seconds until it is fetched, or −1 when that does not happen within two minutes.
int Wait(Errand& errand)
{
    for (int waited = 0; waited < 120; ++waited)
        if (errand.Begins(waited > 0))
            return waited;
    return -1;
}

TEST(ErrandTest, RunsOneAttemptAtATimeUntilSuccess)
{
    Errand errand;
    EXPECT_EQ(Wait(errand), -1) << "not requested yet";
    errand.Want();
    EXPECT_EQ(Wait(errand), 0);
    errand.Want();
    errand.TryNow();
    EXPECT_EQ(Wait(errand), -1) << "an attempt is in progress";
    errand.Ends(true);
    EXPECT_EQ(Wait(errand), 0) << "the second request was made during the attempt";
    for (const int wait : {1, 2, 4, 8, 16, 32, 60, 60}) {
        errand.Ends(false);
        EXPECT_EQ(Wait(errand), wait);
    }
    errand.Ends(false);
    errand.TryNow();
    EXPECT_EQ(Wait(errand), 0);
    errand.Ends(false);
    EXPECT_EQ(Wait(errand), 1);
    errand.WantIn(30);
    errand.Ends(true);
    EXPECT_EQ(Wait(errand), 30) << "the requested delay applies";
    errand.Ends(true);
    EXPECT_FALSE(errand.IsOpen());
    EXPECT_EQ(Wait(errand), -1);
}
