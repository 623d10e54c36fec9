#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// How to convert prices that are in the store's currency.
struct AnalyticsSettings {
    bool firebaseAsDollars = false;
    bool appMetricaAsDollars = false;
    bool metrixAsRials = false;
};

/// Reports events to three analytics services, in this order, with the names and units that each expects. An operation
/// that a service does not support throws std::logic_error, and the services after it are skipped. Never report secrets
/// or text written by players. So far the game only reports purchases.
class Analytics {
public:
    enum class Service { Firebase, AppMetrica, Metrix };
    enum class AdType { Banner, Rewarded, Interstitial, RewardedInterstitial, AppOpen };
    using Values = nlohmann::ordered_json;
    /// Strings, integers and floating-point numbers by name.
    using KeyValues = std::vector<std::pair<std::string, Values>>;

    struct Report {
        Service to;
        std::string kind; ///< "event", "revenue", "adRevenue", "userProperty"
        std::string name;
        Values values = Values::object();
    };

    /// `send` passes a report to the client of its service.
    explicit Analytics(std::function<void(const Report&)> send, AnalyticsSettings settings = {});
    /// For devices without these clients: appends each report to a file, one per line. Does nothing if the path is
    /// empty.
    static std::function<void(const Report&)> ToFile(std::filesystem::path file);

    bool isFirebaseReady = false; ///< some reports are dropped until this is set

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
