#include "app/internet_checker.h"

#include "platform/headless.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>

namespace {

struct InternetCheckerTest : testing::Test {
    ManualNetwork network;
    InternetChecker checker{network, {.testUrls = {"first", "second"}}};
    std::vector<bool> told;
    Hook listening = checker.onInternetStatusChanged.Add([this](bool connected) { told.push_back(connected); });

    /// Answers the regular check that is due after exactly this time.
    void AnswerAfter(float seconds, bool connected)
    {
        checker.Tick(seconds - 0.1f);
        ASSERT_TRUE(network.pending.empty()) << "too early";
        network.reachable = connected;
        checker.Tick(0.2f);
        if (connected) {
            ASSERT_EQ(network.pending.size(), 1u) << "too late";
            network.Reply();
        }
    }
};

} // namespace

TEST_F(InternetCheckerTest, OneResponseIsEnough)
{
    checker.Tick(0);
    ASSERT_EQ(network.pending.size(), 1u);
    EXPECT_EQ(network.pending[0].url, "first");
    EXPECT_EQ(network.pending[0].limit, std::chrono::seconds(3));
    network.Reply();
    EXPECT_TRUE(network.pending.empty());
    EXPECT_TRUE(checker.IsConnected());
    EXPECT_THAT(told, testing::ElementsAre(true));
}

TEST_F(InternetCheckerTest, TriesEachAddressTwiceWithDelay)
{
    checker.Tick(0);
    std::vector<std::string> asked;
    while (!network.pending.empty()) {
        asked.push_back(network.pending[0].url);
        network.Reply("time-out");
        if (network.pending.empty()) {
            checker.Tick(0.4f);
            EXPECT_TRUE(network.pending.empty());
            checker.Tick(0.2f);
        }
    }
    EXPECT_THAT(asked, testing::ElementsAre("first", "first", "second", "second"));
    EXPECT_FALSE(checker.IsConnected());
    EXPECT_TRUE(told.empty()) << "the state has not changed";
}

TEST_F(InternetCheckerTest, SendsNothingWithoutNetwork)
{
    network.reachable = false;
    bool answer = true;
    checker.ForceCheckNow([&](bool connected) { answer = connected; });
    EXPECT_FALSE(answer);
    EXPECT_TRUE(network.pending.empty());
}

TEST_F(InternetCheckerTest, ConnectionToGameServerCountsAsInternet)
{
    bool isConnected = false;
    InternetChecker own(network,
                        {.testUrls = {"blocked"}, .isConnectedToServer = [&isConnected] { return isConnected; }});
    own.Tick(0);
    isConnected = true;
    own.Tick(0.1f);
    EXPECT_TRUE(own.IsConnected()) << "before the first address has failed";
    for (const bool isStillConnected : {true, false}) {
        isConnected = isStillConnected;
        own.Tick(30);
        for (int attempt = 0; attempt < 2; ++attempt) {
            ASSERT_EQ(network.pending.size(), 1u);
            network.Reply("time-out");
            own.Tick(0.6f);
        }
        EXPECT_EQ(own.IsConnected(), isStillConnected);
    }
}

TEST_F(InternetCheckerTest, ChecksMoreOftenAfterChangeUntil24Confirmations)
{
    checker.Tick(0);
    network.Reply();
    checker.SetCheckInterval(60);
    checker.SetCheckInterval(0); // no interval
    for (int check = 0; check < 24; ++check)
        ASSERT_NO_FATAL_FAILURE(AnswerAfter(5, true)) << check;
    AnswerAfter(60, false);
    AnswerAfter(5, true);
    EXPECT_THAT(told, testing::ElementsAre(true, false, true));
}

TEST_F(InternetCheckerTest, ForcedCheckDoesNotAffectRegularOnes)
{
    checker.Tick(0);
    network.Reply();
    checker.Tick(4);
    std::vector<bool> answers;
    checker.ForceCheckNow([&](bool connected) { answers.push_back(connected); });
    network.Reply();
    EXPECT_THAT(answers, testing::ElementsAre(true));
    EXPECT_THAT(told, testing::ElementsAre(true)) << "the state has not changed";
    AnswerAfter(1, true);
}

TEST_F(InternetCheckerTest, FailingListenerDoesNotStopChecks)
{
    const Hook failing = checker.onInternetStatusChanged.Add([](bool) { throw std::runtime_error("screen is gone"); });
    checker.Tick(0);
    network.Reply();
    AnswerAfter(5, false);
    EXPECT_FALSE(checker.IsConnected());
}

TEST(InternetChecker, ResponseAfterDestructionIsIgnored)
{
    ManualNetwork network;
    InternetChecker(network).Tick(0);
    network.Reply();
}
