#include "economy/zarinpal.h"

#include "platform/clock.h"
#include "platform/escape.h"
#include "platform/json.h"
#include "platform/preferences.h"

#include <nlohmann/json.hpp>
#include <spdlog/spdlog.h>
#include <utility>

using nlohmann::json;

template <>
inline constexpr auto form<data::ZarinpalPayment> =
    std::tuple{Named{"productId", &data::ZarinpalPayment::productId}, Named{"amount", &data::ZarinpalPayment::amount},
               Named{"since", &data::ZarinpalPayment::since}};

namespace {

constexpr const char* key = "purchase";
constexpr std::int64_t day = 86400;

/// The value of `name` in Zarinpal's response, or null.
json Member(const Http::Response& reply, const char* name)
{
    const json answer = json::parse(reply.text, nullptr, false);
    for (const json& part : {answer.is_object() ? answer.value("data", json()) : json(), answer})
        if (part.is_object() && part.contains(name))
            return part[name];
    return {};
}

} // namespace

Zarinpal::Zarinpal(Settings settings, Http& http, Preferences& preferences, const Clock& clock)
    : settings(std::move(settings)), http(http), preferences(preferences), clock(clock)
{
}

std::int64_t Zarinpal::Now() const
{
    return std::chrono::duration_cast<std::chrono::seconds>(clock.Now().time_since_epoch()).count();
}

Zarinpal::Payments Zarinpal::Read() const
{
    return ReadJson<Payments>(preferences.Get(key).value_or("{}")).value_or(Payments());
}

void Zarinpal::Write(const Payments& payments)
{
    json kept = json::object();
    for (const auto& [authority, payment] : payments)
        kept[authority] = {{"productId", payment.productId}, {"amount", payment.amount}, {"since", payment.since}};
    preferences.Set(key, kept.dump());
}

void Zarinpal::Buy(std::string_view productId, Bought answer)
{
    back = std::move(answer);
    const std::string product(productId);
    http.Send({.method = "POST",
               .url = settings.server + "/pg/v4/payment/request.json",
               .form = ToQuery({{"merchant_id", settings.merchantId},
                                {"amount", std::to_string(settings.price(product))},
                                {"description", product},
                                {"callback_url", settings.returnLink}})},
              [this, product](const Http::Response& reply) { TakeAuthority(product, reply); });
}

void Zarinpal::TakeAuthority(const std::string& productId, const Http::Response& reply)
{
    const json authority = Member(reply, "authority");
    if (!authority.is_string() || authority.get_ref<const std::string&>().empty())
        return std::exchange(back, {})("Zarinpal did not accept the payment request", {});
    asked = authority;
    Payments payments = Read();
    payments[asked] = {productId, settings.price(productId), Now()};
    Write(payments);
    settings.open(settings.server + "/pg/StartPay/" + PercentEncoded(asked));
}

void Zarinpal::CheckPayment()
{
    const Payments payments = Read();
    const auto payment = payments.find(asked);
    if (!back || payment == payments.end())
        return;
    const Purchase purchase{payment->second.productId, asked, asked};
    Verify(std::exchange(asked, ""), payment->second, [this, purchase](State state) {
        if (const Bought answer = std::exchange(back, {}))
            answer(state == State::Paid ? "" : "the payment was not confirmed", purchase);
    });
}

void Zarinpal::Verify(const std::string& authority, const Payment& payment, std::function<void(State)> answer)
{
    http.Send({.method = "POST",
               .url = settings.server + "/pg/v4/payment/verify.json",
               .form = ToQuery({{"merchant_id", settings.merchantId},
                                {"amount", std::to_string(payment.amount)},
                                {"authority", authority}})},
              [answer = std::move(answer)](const Http::Response& reply) {
                  const json code = Member(reply, "code");
                  spdlog::info("Zarinpal response code: {}", code.dump());
                  const bool isPaid = code == 100 || code == 101; // paid now, or confirmed earlier
                  const bool isKnown = reply.status != 0 && reply.status < 500;
                  answer(isPaid ? State::Paid : isKnown ? State::Unpaid : State::Unknown);
              });
}

void Zarinpal::FindUnconsumed(Found answer)
{
    const Payments payments = Read();
    if (payments.empty())
        return answers.push_back([=] { answer("", {}); });
    Verify(payments, {}, std::move(answer));
}

/// Verifies the payments one after the other.
void Zarinpal::Verify(Payments left, std::vector<Purchase> paid, Found answer)
{
    if (left.empty())
        return answer("", paid);
    const auto [authority, payment] = *left.begin();
    left.erase(left.begin());
    Verify(authority, payment, [=, this, authority = authority, payment = payment](State state) mutable {
        if (state == State::Unknown)
            return answer("no answer from Zarinpal", {});
        if (state == State::Paid) {
            paid.push_back({payment.productId, authority, authority});
        } else if (Now() - payment.since > day) {
            Payments payments = Read();
            payments.erase(authority);
            Write(payments);
        }
        Verify(left, paid, answer);
    });
}

void Zarinpal::Consume(const Purchase& purchase, Done answer)
{
    Payments payments = Read();
    payments.erase(purchase.orderId);
    Write(payments);
    answers.push_back([=] { answer(""); });
}

void Zarinpal::Deliver()
{
    http.Deliver();
    AppStore::Deliver();
}
