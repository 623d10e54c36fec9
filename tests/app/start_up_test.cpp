#include "app/start_up.h"

#include <gtest/gtest.h>

TEST(StartUp, ReportsProgressOfAllTasksAndFinishesOnce)
{
    StartUp::Report first, second;
    int finished = 0;
    StartUp start;
    start.Add(1, [&](StartUp::Report report) { first = report; });
    start.Add(3, [&](StartUp::Report report) { second = report; });
    start.Start([] {}, [&] { ++finished; });

    second.Advance();
    EXPECT_FLOAT_EQ(start.Progress(), .25f);
    first.Advance(5);
    EXPECT_FLOAT_EQ(start.Progress(), .5f) << "steps beyond the task's total are ignored";
    first.End();
    EXPECT_EQ(finished, 0);
    second.End();
    EXPECT_FLOAT_EQ(start.Progress(), 1);
    second.End();
    EXPECT_EQ(finished, 1);
}

TEST(StartUp, RetriesOnlyFailedTasks)
{
    int savings = 0, connections = 0, finished = 0;
    StartUp start;
    start.Add(1, [&](StartUp::Report report) {
        ++savings;
        report.End();
    });
    start.Add(1, [&](StartUp::Report report) { report.End(++connections == 1 ? "No connection" : ""); });
    start.Start([] {}, [&] { ++finished; });
    EXPECT_EQ(start.Problem(), "No connection");
    EXPECT_EQ(finished, 0);

    start.Retry();
    EXPECT_EQ(start.Problem(), "");
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(savings, 1);
    EXPECT_EQ(connections, 2);
}

TEST(StartUp, IgnoresLateReports)
{
    StartUp::Report late;
    {
        std::vector<StartUp::Report> tries;
        StartUp start;
        start.Add(1, [&](StartUp::Report report) { tries.push_back(report); });
        start.Start([] {}, [] {});
        tries[0].End("Too slow");
        start.Retry();
        tries[0].End();
        EXPECT_FLOAT_EQ(start.Progress(), 0) << "reports of the first attempt are ignored";
        late = tries[1];
    }
    late.Advance();
    late.End();
}
