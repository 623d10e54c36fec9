#pragma once

#include "platform/hooks.h"

#include <chrono>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class Network;

struct InternetCheckerSettings {
    float baseCheckInterval = 30;    ///< seconds, while nothing changes
    float unstableCheckInterval = 5; ///< seconds, after a change, until 24 checks in a row have confirmed it
    std::chrono::seconds timeout{3}; ///< for one attempt; each address gets two
    std::vector<std::string> testUrls{"https://www.gstatic.com/generate_204",
                                      "https://www.cloudflare.com/cdn-cgi/trace", "https://www.wikipedia.org",
                                      "https://www.debian.org"};
    /// Whether a server of the game's own is connected. That is internet, even where nothing else answers.
    std::function<bool()> isServed = [] { return false; };
};

/// Knows whether the internet answers. It asks again and again, sooner after a change; the first address that answers
/// is enough, and so is a connection to a server of the game.
class InternetChecker {
public:
    explicit InternetChecker(Network& network, InternetCheckerSettings settings = {});
    ~InternetChecker();

    /// The last finding, without asking. False until a first answer came.
    bool IsConnected() const { return connected; }
    Hooks<bool> onInternetStatusChanged;

    /// Asks at once, besides the regular checks.
    void ForceCheckNow(std::function<void(bool connected)> done);
    /// Seconds, above 0. It applies once the connection has been steady for 24 checks.
    void SetCheckInterval(float seconds);

    /// Lets time pass. To be called every frame.
    void Tick(float seconds);

private:
    struct Check;

    void Start(std::function<void(bool)> done);
    void Ask(const std::shared_ptr<Check>& check);
    void Hear(const std::shared_ptr<Check>& check, const std::string& error);
    void End(const std::shared_ptr<Check>& check, bool answered);
    /// Whether this is news.
    bool Learn(bool nowConnected);

    Network& network;
    InternetCheckerSettings settings;
    std::vector<std::shared_ptr<Check>> checks;
    bool connected = false;
    bool checking = false;
    float interval;
    float untilCheck = 0;
    int confirmations = 0;
};
