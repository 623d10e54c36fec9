#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// How a price is told that is in the store's currency.
struct AnalyticsSettings {
    bool firebaseAsDollars = false;
    bool appMetricaAsDollars = false;
    bool metrixAsRials = false;
};

/// What the people who run the game learn of it. Three services are told, in this order, each in its own words and
/// amounts. An operation that one of them does not know fails with std::logic_error, and those after it hear nothing.
/// Nothing that a player wrote goes in here, and no secret. So far the game tells of purchases alone.
class Analytics {
public:
    enum class Service { Firebase, AppMetrica, Metrix };
    enum class AdType { Banner, Rewarded, Interstisial, RewardedIntersitisal, AppOpen };
    using Values = nlohmann::ordered_json;
    /// Text, a whole number or a real one, by its name.
    using KeyValues = std::vector<std::pair<std::string, Values>>;

    struct Report {
        Service to;
        std::string kind; ///< "event", "revenue", "adRevenue", "userProperty"
        std::string name;
        Values values = Values::object();
    };

    /// `send` hands a report to the client of its service.
    explicit Analytics(std::function<void(const Report&)> send, AnalyticsSettings settings = {});
    /// For a device that has no such clients: adds a line to a file for each report. Without a path nothing is kept.
    static std::function<void(const Report&)> Into(std::filesystem::path file);

    bool isFirebaseReady = false; ///< until then it drops some reports

    void SendLoginEvent(const std::string& loginMethod);
    void SendShareEvent(const std::string& content);
    void SendAnalyticEvent(const std::string& name, const KeyValues& values);
    void SendPurchaseEvent(const std::string& itemName, const std::string& coupon, std::int64_t value, std::int64_t tax,
                           const std::string& transactionId, const std::string& currency);
    void SendPurchaseEvent(std::int64_t value, std::int64_t tax, const std::string& currency);
    void LogScreenView(const std::string& screenClass, const std::string& screenName);
    void LogScreenView(const std::string& screenName) { LogScreenView("Korvane", screenName); }
    void LogButtonClickEvent(const std::string& value);
    void LogEvent(const std::string& value);
    void LogInstallSource();
    void SetFirebaseUserProperty(const std::string& key, const std::string& value);
    void TrackAdRevenue(double value, const std::string& adNetwork, const std::string& adUnit,
                        const std::string& adSource, AdType type, const std::string& currency,
                        const std::string& precision);
    void TrackPurchaseRevenue(const KeyValues& values);

private:
    void Event(Service to, const std::string& name, Values values = Values::object()) const;

    std::function<void(const Report&)> send;
    AnalyticsSettings settings;
};
