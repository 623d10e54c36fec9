#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>

namespace accounts {

/// How much of something each gets in a while: an address, or a player. Who comes without an address is not bounded.
class Quota {
public:
    explicit Quota(int most, std::int64_t seconds = 3600) : most(most), seconds(seconds) {}

    /// False when there is nothing left.
    bool Take(const std::string& whom, std::int64_t now);

private:
    int most;
    std::int64_t seconds;
    std::int64_t end = 0; ///< of the present while
    std::unordered_map<std::string, int> taken;
};

} // namespace accounts
