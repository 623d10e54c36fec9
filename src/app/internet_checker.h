#pragma once

#include "platform/hooks.h"

#include <chrono>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class Network;

struct InternetCheckerSettings {
    float baseCheckInterval = 30;    ///< seconds between checks while the state is stable
    float unstableCheckInterval = 5; ///< seconds between checks after a change, until 24 checks in a row have confirmed
                                     ///< it
    std::chrono::seconds timeout{3}; ///< per attempt; each address gets two
    std::vector<std::string> testUrls{"https://www.gstatic.com/generate_204",
                                      "https://www.cloudflare.com/cdn-cgi/trace", "https://www.wikipedia.org",
                                      "https://www.debian.org"};
    /// Whether the game is connected to one of its own servers. That proves a connection even if no test URL answers.
    std::function<bool()> isConnectedToServer = [] { return false; };
};

/// Monitors the internet connection by requesting several URLs in turn, more often after a change. One answer, or a
/// connection to a game server, is enough.
class InternetChecker {
public:
    explicit InternetChecker(Network& network, InternetCheckerSettings settings = {});
    ~InternetChecker();

    /// The result of the last check. False until the first one succeeds.
    bool IsConnected() const { return connected; }
    Hooks<bool> onInternetStatusChanged;

    /// Checks immediately, in addition to the regular checks.
    void ForceCheckNow(std::function<void(bool connected)> done);
    /// Sets the regular interval, in seconds above 0. It takes effect after 24 checks with the same result.
    void SetCheckInterval(float seconds);

    /// Call every frame.
    void Tick(float seconds);

private:
    struct Check;

    void Start(std::function<void(bool)> done);
    void Ask(const std::shared_ptr<Check>& check);
    void HandleAnswer(const std::shared_ptr<Check>& check, const std::string& error);
    void End(const std::shared_ptr<Check>& check, bool answered);
    /// Stores a result. Returns whether it differs from the last one.
    bool SetConnected(bool nowConnected);

    Network& network;
    InternetCheckerSettings settings;
    std::vector<std::shared_ptr<Check>> checks;
    bool connected = false;
    bool checking = false;
    float interval;
    float untilCheck = 0;
    int confirmations = 0;
};
