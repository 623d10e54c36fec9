#pragma once

#include <cstddef>
#include <vector>

namespace realtime {

class LiveRoom;

/// Where players come from: a user, an address, or everybody. It remembers how fair they were to those they met.
///
/// A match that was found is spoiled when one of the two leaves or gives up at once, or lets the other wait for his
/// fleet. Who does so again and again, finds nobody and is found by nobody for longer each time; `Connection` says whom
/// that binds.
struct Origin {
    static constexpr double secondsToSpoil = 10;

    std::size_t mostRooms;
    int pardoned; ///< Matches that may be spoiled without a wait.

    std::vector<LiveRoom*> opened; ///< The oldest first.
    int spoiled = 0;               ///< Matches, less those that were played.
    double waitsUntil = 0;         ///< Finds nobody and is found by nobody.
    double wasFairAt = 0;          ///< Was ready for a match then; 0 for never.
    double isCarefulUntil = 0;

    bool Trusts(const Origin& other, double now) const { return now >= isCarefulUntil || other.wasFairAt > 0; }
    /// Nothing that it did matters any more.
    bool IsForgiven(double now) const;

    /// Was ready for a match that is over. `inVain`: the other never was.
    void BeFair(bool inVain, double now);
    /// Left somebody after so many seconds, or did as much harm.
    void Part(double secondsTogether, double now);
    /// Came back to the match that he had spoiled by leaving.
    void Pardon();
};

} // namespace realtime
