#include "match/first_turn.h"

#include "platform/random.h"

#include <algorithm>

namespace {

/// Streaks are reported by the devices and may be false, so they only influence the draw and never decide it.
double GetWeight(int claimed)
{
    const double streak = std::clamp(claimed, -longestStreak, longestStreak);
    return streak < 1 ? 1 - streak : 1 / (streak + 1);
}

} // namespace

int DrawFirstPlayer(int streakOfOne, int streakOfTwo, Random& random)
{
    const double one = GetWeight(streakOfOne);
    const double two = GetWeight(streakOfTwo);
    return random.Unit() * (one + two) < one ? 1 : 2;
}

int ChooseFirstPlayer(int streak, Random& random)
{
    if (streak > 2)
        return 2;
    if (streak < -2)
        return 1;
    return 1 + random.Below(2);
}
