#include "player/analytics.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using testing::ElementsAre;

struct Told {
    std::vector<std::string> reports;

    auto Listen()
    {
        return [this](const Analytics::Report& report) {
            reports.push_back("FAM"[int(report.to)] + (" " + report.kind) + " " + report.name + " " +
                              report.values.dump());
        };
    }
};

TEST(AnalyticsTest, EachServiceHearsOfAPurchaseInItsOwnWords)
{
    Told told;
    Analytics analytics(told.Listen());
    analytics.isFirebaseReady = true;
    analytics.SendPurchaseEvent("chest", "", 500000, 0, "T1", "IRR");
    EXPECT_THAT(told.reports,
                ElementsAre(R"(F event add_to_cart {"item_name":"chest","currency":"IRR"})",
                            R"(F event purchase {"coupon":"","currency":"IRR","value":500000,"tax":0})",
                            R"(A revenue chest {"price":500000,"currency":"IRR","transactionId":"T1"})",
                            R"(M revenue Purchase {"value":500000.0})"));
}

TEST(AnalyticsTest, AmountsCanBeToldInOtherCurrencies)
{
    Told told;
    Analytics analytics(told.Listen(), {true, true, true});
    analytics.SendPurchaseEvent("chest", "", 500000, 0, "T1", "IRR");
    EXPECT_EQ(told.reports.size(), 2u) << "one service was not ready";
    told.reports.clear();
    analytics.isFirebaseReady = true;
    analytics.SendPurchaseEvent("chest", "", 500000, 0, "T1", "IRR");
    EXPECT_THAT(told.reports,
                ElementsAre(R"(F event purchase {"currency":"USD","value":50})",
                            R"(A revenue chest {"price":50,"currency":"USD","transactionId":"T1"})",
                            R"(M revenue Purchase {"value":50000.0})"));
}

TEST(AnalyticsTest, WhoFailsEndsTheRound)
{
    Told told;
    Analytics analytics(told.Listen());
    EXPECT_THROW(analytics.TrackPurchaseRevenue({}), std::logic_error);
    EXPECT_TRUE(told.reports.empty());
    EXPECT_THROW(analytics.SendAnalyticEvent("win", {{"ship", 1}, {"ship", 2}}), std::logic_error);
    EXPECT_THAT(told.reports, ElementsAre(R"(A event win {"ship":2})"));
}

} // namespace
