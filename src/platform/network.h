#pragma once

#include <chrono>
#include <functional>
#include <string>
#include <string_view>

/// What the device knows of its network, and the shortest question to ask of it.
class Network {
public:
    /// Empty when the server answered without an HTTP error, else what went wrong.
    using Answer = std::function<void(const std::string& error)>;

    virtual ~Network() = default;

    /// Whether there is any network to send on.
    virtual bool IsReachable() const = 0;
    /// Sends an HTTP HEAD request. The answer comes exactly once, later, on the game's thread, within the time limit.
    virtual void Head(std::string_view url, std::chrono::seconds limit, Answer answer) = 0;
};
