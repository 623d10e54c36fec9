#include "economy/zarinpal.h"

#include "economy/purchase_check.h"
#include "platform/headless.h"

#include <gtest/gtest.h>

namespace {

struct ZarinpalTest : testing::Test {
    void Buy()
    {
        store.Buy("gem100", [this](const std::string& error, const auto& purchase) {
            outcome = error.empty() ? purchase.productId + " " + purchase.orderId : error;
        });
    }

    std::string Unconsumed()
    {
        std::string found = "no answer";
        store.FindUnconsumed([&](const std::string& error, const auto& purchases) {
            found = error;
            for (const auto& purchase : purchases)
                found += purchase.productId + " " + purchase.orderId + ";";
        });
        while (!http.pending.empty())
            http.Reply(reply.status, reply.text);
        store.Deliver();
        return found;
    }

    ManualHttp http;
    MemoryPreferences preferences;
    ManualClock clock;
    std::int64_t price = 250000;
    std::vector<std::string> opened;
    Zarinpal::Settings settings{"https://pay.test", "me", "korvane://success", [this](auto) { return price; },
                                [this](const std::string& address) { opened.push_back(address); }};
    Zarinpal store{settings, http, preferences, clock};
    std::string outcome = "none";
    Http::Response reply{200, R"({"code": 101})"};
};

} // namespace

TEST_F(ZarinpalTest, ReturnFromPageCompletesPayment)
{
    Buy();
    EXPECT_EQ(http.pending.at(0).request.form,
              "merchant_id=me&amount=250000&description=gem100&callback_url=korvane%3A%2F%2Fsuccess");
    http.Reply(200, R"({"data": {"authority": "A/1"}, "errors": []})");
    EXPECT_EQ(opened, std::vector<std::string>{"https://pay.test/pg/StartPay/A%2F1"});
    EXPECT_EQ(outcome, "none");
    price = 1;
    store.CheckPayment();
    EXPECT_EQ(http.pending.at(0).request.form, "merchant_id=me&amount=250000&authority=A%2F1");
    http.Reply(200, R"({"data": {"code": 100}})");
    EXPECT_EQ(outcome, "gem100 A/1");

    EXPECT_EQ(Unconsumed(), "gem100 A/1;") << "listed until it is consumed";
    store.Consume({"gem100", "A/1", "A/1"}, [](auto&) {});
    EXPECT_EQ(Unconsumed(), "");
}

TEST_F(ZarinpalTest, ForgetsOnlyOldUnpaidPayments)
{
    Buy();
    http.Reply(200, R"({"data": {"authority": "A1"}})");
    store.CheckPayment();
    http.Reply(0, "offline");
    EXPECT_EQ(outcome, "the payment was not confirmed");
    Buy();
    http.Reply(200, R"({"data": {"authority": "A2"}})");

    reply = {200, R"({"code": -51})"};
    clock.now += std::chrono::hours(23);
    EXPECT_EQ(Unconsumed(), "") << "the player has not paid yet";
    reply = {200, R"({"code": 101})"};
    EXPECT_EQ(Unconsumed(), "gem100 A1;gem100 A2;");
    clock.now += std::chrono::days(3);
    reply = {0, "offline"};
    EXPECT_EQ(Unconsumed(), "no answer from Zarinpal");
    reply = {200, R"({"data": [], "errors": {"code": -51}})"};
    EXPECT_EQ(Unconsumed(), "");
    reply = {200, R"({"code": 101})"};
    EXPECT_EQ(Unconsumed(), "") << "unpaid payments are forgotten";
}

TEST_F(ZarinpalTest, OpensNoPageWithoutAuthority)
{
    for (const char* text : {"", "{}", R"({"data": {"authority": ""}})", R"({"data": {"authority": 5}})"}) {
        Buy();
        http.Reply(200, text);
        EXPECT_EQ(outcome, "Zarinpal did not accept the payment request") << text;
    }
    EXPECT_TRUE(opened.empty());
}

TEST(PurchaseCheckTest, GenuineIfResponseContainsTrue)
{
    const struct {
        int status;
        const char* text;
        bool isGenuine;
    } cases[] = {{200, "true", true},
                 {200, R"({"isGenuine": true})", true},
                 {200, R"({"isGenuine": false})", false},
                 {500, "true", false},
                 {0, "", false}};
    for (const auto& [status, text, isGenuine] : cases) {
        ManualHttp http;
        std::optional<bool> answer;
        ValidatePurchase(http, "check.test", {{"token", "a&b"}}, [&](bool is) { answer = is; });
        EXPECT_EQ(http.pending.at(0).request.url, "https://check.test:49153/api/ValidateMyketPurchase?token=a%26b");
        http.Reply(status, text);
        EXPECT_EQ(answer, isGenuine) << status << " " << text;
    }
}
