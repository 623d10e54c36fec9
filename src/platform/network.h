#pragma once

#include <chrono>
#include <functional>
#include <string>
#include <string_view>

/// State of the device's network connection, and a minimal request to test it.
class Network {
public:
    /// Receives an empty string if the server answered without an HTTP error, otherwise the error.
    using Done = std::function<void(const std::string& error)>;

    virtual ~Network() = default;

    /// Whether any network is available.
    virtual bool IsReachable() const = 0;
    /// Sends an HTTP HEAD request. `done` is called exactly once, later, on the game's thread, within the time limit.
    virtual void Head(std::string_view url, std::chrono::seconds limit, Done done) = 0;
};
