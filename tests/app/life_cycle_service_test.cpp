#include "app/life_cycle_service.h"

#include "platform/headless.h"

#include <gtest/gtest.h>

namespace {

struct LifeCycleServiceTest : testing::Test {
    MemoryPreferences preferences;
    LifeCycleService service{preferences, "pauseKey"};
    std::string ran;
    Hook pausing = service.onApplicationPause.Add([this] { ran += "pause" + *preferences.Get("pauseKey") + " "; });
    Hook resuming = service.onApplicationResume.Add([this] { ran += "resume" + *preferences.Get("pauseKey") + " "; });
};

} // namespace

TEST_F(LifeCycleServiceTest, ResumeOnlyCountsAfterRecordedPause)
{
    service.ResumeAction();
    EXPECT_EQ(ran, "");
    EXPECT_FALSE(preferences.Get("pauseKey"));

    service.PauseAction();
    service.PauseAction();
    service.ResumeAction();
    service.ResumeAction();
    EXPECT_EQ(ran, "pause1 pause1 resume0 ");
}

TEST_F(LifeCycleServiceTest, NextRunResumesAfterPauseButNotAfterQuit)
{
    service.PauseAction();
    LifeCycleService next(preferences, "pauseKey");
    int returns = 0;
    const Hook counting = next.onApplicationResume.Add([&] { ++returns; });
    next.ResumeAction();
    EXPECT_EQ(returns, 1);

    service.QuitAction();
    EXPECT_EQ(ran, "pause1 pause1 ");
    next.ResumeAction();
    EXPECT_EQ(returns, 1);
}
