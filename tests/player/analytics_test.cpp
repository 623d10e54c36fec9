#include "player/analytics.h"

#include "economy/packs.h"
#include "headless_game.h"
#include "temporary_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

namespace {

using testing::ElementsAre;

struct ReportLog {
    std::vector<std::string> reports;

    auto Listen()
    {
        return [this](const Analytics::Report& report) {
            reports.push_back("FAM"[int(report.to)] + (" " + report.kind) + " " + report.name + " " +
                              report.values.dump());
        };
    }
};

TEST(AnalyticsTest, ReportsPurchasesInFormatOfEachService)
{
    ReportLog log;
    Analytics analytics(log.Listen());
    analytics.isFirebaseReady = true;
    analytics.SendPurchaseEvent("chest", "", 500000, 0, "T1", "IRR");
    EXPECT_THAT(log.reports,
                ElementsAre(R"(F event add_to_cart {"item_name":"chest","currency":"IRR"})",
                            R"(F event purchase {"coupon":"","currency":"IRR","value":500000,"tax":0})",
                            R"(A revenue chest {"price":500000,"currency":"IRR","transactionId":"T1"})",
                            R"(M revenue Purchase {"value":500000.0})"));
}

TEST(AnalyticsTest, ConvertsAmounts)
{
    ReportLog log;
    Analytics analytics(log.Listen(), {true, true, true});
    analytics.SendPurchaseEvent("chest", "", 500000, 0, "T1", "IRR");
    EXPECT_EQ(log.reports.size(), 2u) << "Firebase is not ready";
    log.reports.clear();
    analytics.isFirebaseReady = true;
    analytics.SendPurchaseEvent("chest", "", 500000, 0, "T1", "IRR");
    EXPECT_THAT(log.reports,
                ElementsAre(R"(F event purchase {"currency":"USD","value":50})",
                            R"(A revenue chest {"price":50,"currency":"USD","transactionId":"T1"})",
                            R"(M revenue Purchase {"value":50000.0})"));
}

TEST(AnalyticsTest, ReportsEventsPerService)
{
    using enum Analytics::AdType;
    const std::pair<std::function<void(Analytics&)>, std::vector<std::string>> cases[] = {
        {[](auto& analytics) { analytics.SendLoginEvent("device"); },
         {R"(F event login {"method":"device"})", "A event login {}", "M event device {}"}},
        {[](auto& analytics) { analytics.SendShareEvent("win"); }, {"A event share {}", "M event win {}"}},
        {[](auto& analytics) { analytics.LogScreenView("Shop"); },
         {R"(F event screen_view {"screen_name":"Shop","screen_class":"Korvane"})",
          R"(F event ScreenViewChanged {"screen_name":"Shop","screen_class":"Korvane"})"}},
        {[](auto& analytics) { analytics.LogButtonClickEvent("play"); },
         {R"(F event ButtonClick {"name":"play"})", "A event play {}"}},
        {[](auto& analytics) { analytics.LogEvent("win"); }, {"F event win {}", "A event win {}", "M event win {}"}},
        {[](auto& analytics) { analytics.LogInstallSource(); },
         {R"(F event campaign_details {"source":"MYKETT","medium":"Market","campaign":"Publish"})",
          R"(F event app_open {"source":"MYKETT","medium":"Market","campaign":"Publish"})"}},
        {[](auto& analytics) { analytics.SetFirebaseUserProperty("island", "3"); },
         {R"(F userProperty island {"value":"3"})"}},
        {[](auto& analytics) {
             analytics.TrackAdRevenue(.5, "net", "unit", "source", RewardedInterstitial, "USD", "exact");
         },
         {R"(F event ad_impression {"ad_platform":"net","ad_source":"source","ad_unit_name":"unit",)"
          R"("ad_format":"RewardedIntersitisal","value":0.5,"currency":"USD","ad_preciseType":"exact"})",
          R"(A adRevenue unit {"value":0.5,"currency":"USD","network":"net","placement":"source",)"
          R"("precision":"exact","type":"rewarded"})",
          R"(M adRevenue AdRevenue {"value":0.5})"}},
    };
    for (const auto& [report, expected] : cases) {
        ReportLog log;
        Analytics analytics(log.Listen());
        analytics.isFirebaseReady = true;
        report(analytics);
        EXPECT_EQ(log.reports, expected);
    }
}

TEST(AnalyticsTest, ReportsSalesWithoutProofOfPurchase)
{
    const TemporaryFolder folder;
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessGame game(realtime::LinkTo(rooms), 1, folder.path / "save");
    const auto& pack = *game.app.catalog.All<data::IAPTransaction>().front();
    game.app.packs.Buy(pack, [](const std::string& error) { EXPECT_EQ(error, ""); });
    for (int frames = 0; frames < 5; ++frames)
        game.Frame();
    std::ifstream file(folder.path / "analytics.jsonl");
    const std::string reports(std::istreambuf_iterator<char>(file), {});
    EXPECT_EQ(std::ranges::count(reports, '\n'), 4) << reports;
    EXPECT_THAT(reports, testing::HasSubstr(pack.key));
    EXPECT_THAT(reports, testing::HasSubstr("test-")) << "contains the order id";
    EXPECT_THAT(reports, testing::Not(testing::HasSubstr("token")));
}

TEST(AnalyticsTest, UnsupportedOperationStopsReporting)
{
    ReportLog log;
    Analytics analytics(log.Listen());
    EXPECT_THROW(analytics.TrackPurchaseRevenue({}), std::logic_error);
    EXPECT_TRUE(log.reports.empty());
    EXPECT_THROW(analytics.SendAnalyticEvent("win", {{"ship", 1}, {"ship", 2}}), std::logic_error);
    EXPECT_THAT(log.reports, ElementsAre(R"(A event win {"ship":2})"));
}

} // namespace
