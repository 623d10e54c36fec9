#include "online/realtime/origin.h"

#include <algorithm>
#include <cmath>

namespace realtime {

namespace {

constexpr double secondsToMakeUp = 60;
constexpr double firstWait = 5, longestWait = 600;

// Whoever waited for a fleet in vain meets only people who have shown one, for so long: spoilers who come from
// everywhere would have him again.
constexpr double secondsOfCaution = 60;

} // namespace

bool Origin::IsForgiven(double now) const { return now > std::max(waitsUntil, wasFairAt) + longestWait; }

void Origin::BeFair(bool inVain, double now)
{
    wasFairAt = now;
    isCarefulUntil = inVain ? now + secondsOfCaution : 0;
}

void Origin::Part(double secondsTogether, double now)
{
    if (secondsTogether >= secondsToMakeUp)
        spoiled = std::max(0, spoiled - 1);
    else if (secondsTogether < secondsToSpoil && ++spoiled > pardoned)
        waitsUntil = now + std::min(firstWait * std::pow(4, spoiled - pardoned - 1), longestWait);
}

void Origin::Pardon()
{
    spoiled = std::max(0, spoiled - 1);
    waitsUntil = 0;
}

} // namespace realtime
