#include "app/internet_checker.h"

#include "platform/network.h"

#include <spdlog/spdlog.h>

namespace {

constexpr int attemptsPerAddress = 2;
constexpr float secondsBetweenAttempts = 0.5f;
constexpr int confirmationsUntilSteady = 24;

} // namespace

/// One pass through the addresses. Answers that arrive after it has ended are ignored.
struct InternetChecker::Check {
    std::function<void(bool)> done;
    std::size_t address = 0;
    int attempts = 0;
    float untilRetry = 0; ///< 0 while waiting for an answer
};

InternetChecker::InternetChecker(Network& network, InternetCheckerSettings given)
    : network(network), settings(std::move(given)), interval(settings.baseCheckInterval)
{
}

InternetChecker::~InternetChecker() = default;

void InternetChecker::ForceCheckNow(std::function<void(bool)> done)
{
    Start([this, done = std::move(done)](bool answered) {
        SetConnected(answered);
        done(answered);
    });
}

void InternetChecker::SetCheckInterval(float seconds)
{
    if (seconds > 0)
        settings.baseCheckInterval = seconds;
}

void InternetChecker::Tick(float seconds)
{
    for (const auto& check : std::vector(checks)) {
        if (check->untilRetry <= 0)
            continue;
        check->untilRetry -= seconds;
        if (check->untilRetry <= 0)
            Ask(check);
    }

    if (!connected && settings.isConnectedToServer())
        SetConnected(true);
    untilCheck -= seconds;
    if (checking || untilCheck > 0)
        return;
    checking = true;
    Start([this](bool answered) {
        if (SetConnected(answered)) {
            interval = settings.unstableCheckInterval;
            confirmations = 0;
        } else if (++confirmations >= confirmationsUntilSteady) {
            interval = settings.baseCheckInterval;
        }
        untilCheck = interval;
        checking = false;
    });
}

void InternetChecker::Start(std::function<void(bool)> done)
{
    if (!network.IsReachable()) {
        done(settings.isConnectedToServer());
        return;
    }
    const auto check = std::make_shared<Check>(std::move(done));
    checks.push_back(check);
    Ask(check);
}

void InternetChecker::Ask(const std::shared_ptr<Check>& check)
{
    network.Head(settings.testUrls[check->address], settings.timeout,
                 [this, asking = std::weak_ptr(check)](const std::string& error) {
                     if (const auto check = asking.lock())
                         HandleAnswer(check, error);
                 });
}

void InternetChecker::HandleAnswer(const std::shared_ptr<Check>& check, const std::string& error)
{
    if (error.empty()) {
        End(check, true);
    } else if (++check->attempts < attemptsPerAddress) {
        spdlog::debug("No answer from {}: {}", settings.testUrls[check->address], error);
        check->untilRetry = secondsBetweenAttempts;
    } else if (++check->address < settings.testUrls.size()) {
        check->attempts = 0;
        Ask(check);
    } else {
        End(check, false);
    }
}

void InternetChecker::End(const std::shared_ptr<Check>& check, bool answered)
{
    std::erase(checks, check);
    check->done(answered || settings.isConnectedToServer());
}

bool InternetChecker::SetConnected(bool nowConnected)
{
    if (nowConnected == connected)
        return false;
    connected = nowConnected;
    spdlog::info(connected ? "Internet connection available" : "No internet connection");
    onInternetStatusChanged.Run(connected);
    return true;
}
