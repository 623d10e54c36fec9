#pragma once

#include <limits>
#include <map>
#include <optional>
#include <string>
#include <string_view>

class Clock;
class SaveStore;

/// A stopwatch, or when descending a countdown, that goes on while the game is closed. Its value, in seconds, follows
/// the device's clock and passes the end unless somebody looks to it. The save file knows its start, duration and
/// direction; all else lasts until the game ends.
class LastingTimer {
public:
    double GetCurrentTimer() const;
    /// Never below 0; 0 without a duration.
    double GetRemainingTimeToFinish() const;
    bool IsFinished() const;

    // Saved. A timer that is new begins again with each.
    void SetDuration(double seconds);
    void SetDescending(bool descending = true);
    void FastForwardTheTimer(double seconds);
    void Reset();

    // Not saved.
    void SetTimerValue(double seconds);
    /// Towards the end.
    void AddTimeToTimer(double seconds);
    void ForceFinish();
    void ExtendDuration(double seconds);
    void ReduceDuration(double seconds);
    void Pause() { Freeze(std::numeric_limits<double>::infinity()); }
    void Freeze(double seconds);
    void Resume();

private:
    friend class LastingTimers;
    LastingTimer(std::string id, SaveStore& save, const Clock& clock);

    double Now() const;
    double Elapsed() const;
    void Begin() { start += Elapsed(); }
    void Change(double seconds, bool descending);
    void SaveStart();

    std::string key;
    SaveStore& save;
    const Clock& clock;
    double start; ///< since 1970, UTC
    double duration = 0;
    bool isDescending = false;
    bool isNew = false;
    std::optional<double> stopped; ///< when it was frozen
    double goesOn = 0;             ///< when that ends
};

/// All of them, by their ids. The game has none yet: what it counts down to is a time of day, or a server's.
class LastingTimers {
public:
    /// Both have to outlive it.
    LastingTimers(SaveStore& save, const Clock& clock) : save(save), clock(clock) {}

    /// The timer of this id, be it of an earlier run, until it is destroyed. Only a new one takes the duration and the
    /// direction.
    LastingTimer& GetTimer(const std::string& id, double duration = 0, bool isDescending = false);
    bool HasTimer(const std::string& id) const;
    void DestroyTimer(const std::string& id);

private:
    SaveStore& save;
    const Clock& clock;
    std::map<std::string, LastingTimer> timers;
};
