#include "economy/zarinpal.h"
#include "platform/headless.h"
#include "platform/test_store.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {

/// Waits until the store has delivered all answers.
using Wait = std::function<void()>;

/// The behaviour that the game expects from every store.
void ExpectStore(AppStore& store, const Wait& wait)
{
    std::vector<std::string> answers;
    AppStore::Purchase bought;
    const auto found = [&](const std::string& error, const std::vector<AppStore::Purchase>& purchases) {
        answers.push_back(error.empty() ? "found " + std::to_string(purchases.size()) : "error");
    };
    const auto ask = [&](const char* expected, const std::function<void()>& pending) {
        answers.clear();
        pending();
        EXPECT_TRUE(answers.empty()) << "answered during the call";
        wait();
        wait();
        EXPECT_EQ(answers, std::vector<std::string>{store.IsThere() ? expected : "error"});
    };
    ask("found 0", [&] { store.FindUnconsumed(found); });
    ask("bought", [&] {
        store.Buy("gem100", [&](const std::string& error, const AppStore::Purchase& purchase) {
            bought = purchase;
            answers.push_back(error.empty() ? "bought" : "error");
        });
    });
    ask("found 1", [&] { store.FindUnconsumed(found); });
    ask("consumed", [&] {
        store.Consume(bought,
                      [&](const std::string& error) { answers.push_back(error.empty() ? "consumed" : "error"); });
    });
    ask("found 0", [&] { store.FindUnconsumed(found); });
    if (store.IsThere()) {
        EXPECT_EQ(bought.productId, "gem100");
        EXPECT_FALSE(bought.orderId.empty());
    }
}

} // namespace

TEST(AppStoreTest, AnswersEachCallOnceLater)
{
    NoStore none;
    ExpectStore(none, [&] { none.Deliver(); });
    TestStore trial;
    ExpectStore(trial, [&] { trial.Deliver(); });

    ManualHttp http;
    MemoryPreferences preferences;
    ManualClock clock;
    Zarinpal zarinpal({"https://pay.test", "me", "korvane://success", [](auto) { return 1; }, [](auto&) {}}, http,
                      preferences, clock);
    ExpectStore(zarinpal, [&] {
        while (!http.pending.empty())
            http.Reply(200, R"({"data": {"authority": "A1", "code": 100}})");
        zarinpal.CheckPayment();
        zarinpal.Deliver();
    });
}

TEST(TestStoreTest, KeepsPurchasesAndSurvivesDamagedFile)
{
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.path / "TestStore.json";
    const auto buy = [&] {
        std::string order;
        TestStore store(file);
        store.Buy("gem100", [&](const std::string&, const AppStore::Purchase& purchase) { order = purchase.orderId; });
        store.Deliver();
        return order;
    };
    const std::string order = buy();
    EXPECT_TRUE(TestStore(file).unconsumed.contains(order));
    std::ofstream(file) << R"({"unconsumed": {"tes)";
    EXPECT_TRUE(TestStore(file).unconsumed.empty());
    EXPECT_NE(buy(), order) << "order ids are not reused";
}
