#include "quota.h"

namespace accounts {

bool Quota::Take(const std::string& whom, std::int64_t now)
{
    constexpr std::size_t mostKnown = 100'000; // the memory is bounded, too
    if (now >= end || taken.size() > mostKnown) {
        end = now + seconds;
        taken.clear();
    }
    return whom.empty() || ++taken[whom] <= most;
}

} // namespace accounts
