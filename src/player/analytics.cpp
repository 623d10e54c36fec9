#include "player/analytics.h"

#include <fstream>
#include <spdlog/spdlog.h>
#include <stdexcept>

using enum Analytics::Service;

namespace {

constexpr std::int64_t perDollar = 10000;

[[noreturn]] void FailAtFirebase(const char* operation)
{
    throw std::logic_error(std::string("Firebase does not support ") + operation);
}

} // namespace

Analytics::Analytics(std::function<void(const Report&)> send, AnalyticsSettings settings)
    : send(std::move(send)), settings(settings)
{
}

std::function<void(const Analytics::Report&)> Analytics::ToFile(std::filesystem::path file)
{
    return [file = std::move(file)](const Report& report) {
        static const char* const services[] = {"Firebase", "AppMetrica", "Metrix"};
        const Values line{
            {"to", services[int(report.to)]}, {"kind", report.kind}, {"name", report.name}, {"values", report.values}};
        if (!file.empty() && !(std::ofstream(file, std::ios::app) << line.dump() << std::endl))
            spdlog::warn("Cannot write an analytics report");
    };
}

void Analytics::Event(Service to, const std::string& name, Values values) const
{
    send({to, "event", name, std::move(values)});
}

void Analytics::SendLoginEvent(const std::string& loginMethod)
{
    if (isFirebaseReady)
        Event(Firebase, "login", {{"method", loginMethod}});
    Event(AppMetrica, "login");
    Event(Metrix, loginMethod);
}

void Analytics::SendShareEvent(const std::string& content)
{
    Event(AppMetrica, "share");
    Event(Metrix, content);
}

void Analytics::SendAnalyticEvent(const std::string& name, const KeyValues& values)
{
    Values last = Values::object(), named = Values::object();
    for (const auto& [key, value] : values) {
        last[key] = value;
        if (!key.empty())
            named[key] = value;
    }
    if (isFirebaseReady)
        Event(Firebase, name, last);
    Event(AppMetrica, name, named);
    if (last.size() != values.size())
        throw std::logic_error("Metrix does not accept duplicate keys");
    Event(Metrix, name, last);
}

void Analytics::SendPurchaseEvent(const std::string& itemName, const std::string& coupon, std::int64_t value,
                                  std::int64_t tax, const std::string& transactionId, const std::string& currency)
{
    if (isFirebaseReady && settings.firebaseAsDollars) {
        Event(Firebase, "purchase", {{"currency", "USD"}, {"value", value / perDollar}});
    } else if (isFirebaseReady) {
        Event(Firebase, "add_to_cart", {{"item_name", itemName}, {"currency", currency}});
        Event(Firebase, "purchase", {{"coupon", coupon}, {"currency", currency}, {"value", value}, {"tax", tax}});
    }
    const bool dollars = settings.appMetricaAsDollars;
    send({AppMetrica,
          "revenue",
          itemName,
          {{"price", dollars ? value / perDollar : value},
           {"currency", dollars ? "USD" : currency},
           {"transactionId", transactionId}}});
    send({Metrix, "revenue", "Purchase", {{"value", settings.metrixAsRials ? double(value) / 10 : double(value)}}});
}

void Analytics::SendPurchaseEvent(std::int64_t, std::int64_t, const std::string&)
{
    FailAtFirebase("a purchase without its item");
}

void Analytics::LogScreenView(const std::string& screenClass, const std::string& screenName)
{
    for (const char* name : {"screen_view", "ScreenViewChanged"})
        Event(Firebase, name, {{"screen_name", screenName}, {"screen_class", screenClass}});
}

void Analytics::LogButtonClickEvent(const std::string& value)
{
    Event(Firebase, "ButtonClick", {{"name", value}});
    Event(AppMetrica, value);
}

void Analytics::LogEvent(const std::string& value)
{
    for (const Service service : {Firebase, AppMetrica, Metrix})
        Event(service, value);
}

void Analytics::LogInstallSource()
{
    for (const char* name : {"campaign_details", "app_open"})
        Event(Firebase, name, {{"source", "MYKETT"}, {"medium", "Market"}, {"campaign", "Publish"}});
}

void Analytics::SetFirebaseUserProperty(const std::string& key, const std::string& value)
{
    send({Firebase, "userProperty", key, {{"value", value}}});
}

void Analytics::TrackAdRevenue(double value, const std::string& adNetwork, const std::string& adUnit,
                               const std::string& adSource, AdType type, const std::string& currency,
                               const std::string& precision)
{
    // Spelled as in the reports of other versions.
    static const char* const formats[] = {"Banner", "Rewarded", "Interstisial", "RewardedIntersitisal", "AppOpen"};
    static const char* const types[] = {"banner", "rewarded", "other", "rewarded", "other"};
    Event(Firebase, "ad_impression",
          {{"ad_platform", adNetwork},
           {"ad_source", adSource},
           {"ad_unit_name", adUnit},
           {"ad_format", formats[int(type)]},
           {"value", value},
           {"currency", currency},
           {"ad_preciseType", precision}});
    send({AppMetrica,
          "adRevenue",
          adUnit,
          {{"value", value},
           {"currency", currency},
           {"network", adNetwork},
           {"placement", adSource},
           {"precision", precision},
           {"type", types[int(type)]}}});
    send({Metrix, "adRevenue", "AdRevenue", {{"value", value}}});
}

void Analytics::TrackPurchaseRevenue(const KeyValues&) { FailAtFirebase("the revenue of a purchase"); }
