#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>

namespace accounts {

/// Rate limit per key, such as an address or a player. An empty key is not limited.
class RateLimiter {
public:
    explicit RateLimiter(int most, std::int64_t seconds = 3600) : most(most), seconds(seconds) {}

    /// Returns false if the limit is reached.
    bool Allow(const std::string& whom, std::int64_t now);

private:
    int most;
    std::int64_t seconds;
    std::int64_t end = 0; ///< of the current period
    std::unordered_map<std::string, int> taken;
};

} // namespace accounts
