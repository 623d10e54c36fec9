#include "rate_limiter.h"

namespace accounts {

bool RateLimiter::Allow(const std::string& whom, std::int64_t now)
{
    constexpr std::size_t mostKnown = 100'000;             // limits the memory
    const bool isOver = now >= end || now < end - seconds; // the second condition detects a clock that was set back
    if (isOver || taken.size() > mostKnown) {
        end = now + seconds;
        taken.clear();
    }
    return whom.empty() || ++taken[whom] <= most;
}

} // namespace accounts
