#pragma once

#include <limits>
#include <map>
#include <optional>
#include <string>
#include <string_view>

class Clock;
class SaveStore;

/// A stopwatch, or a countdown if descending, that continues while the game is closed. Its value in seconds follows the
/// device's clock and may exceed the duration. Start, duration and direction are saved; everything else lasts until the
/// game exits.
class PersistentTimer {
public:
    double GetCurrentTimer() const;
    /// At least 0, and 0 if there is no duration.
    double GetRemainingTimeToFinish() const;
    bool IsFinished() const;

    // These values are saved. Changing one restarts a new timer.
    void SetDuration(double seconds);
    void SetDescending(bool descending = true);
    void FastForwardTheTimer(double seconds);
    void Reset();

    // These changes are not saved.
    void SetTimerValue(double seconds);
    /// Moves the timer towards its end.
    void AddTimeToTimer(double seconds);
    void ForceFinish();
    void ExtendDuration(double seconds);
    void ReduceDuration(double seconds);
    void Pause() { Freeze(std::numeric_limits<double>::infinity()); }
    void Freeze(double seconds);
    void Resume();

private:
    friend class PersistentTimers;
    PersistentTimer(std::string id, SaveStore& save, const Clock& clock);

    double Now() const;
    double Elapsed() const;
    void Begin() { start += Elapsed(); }
    void Change(double seconds, bool descending);
    void SaveStart();

    std::string key;
    SaveStore& save;
    const Clock& clock;
    double start; ///< in seconds since 1970, UTC
    double duration = 0;
    bool isDescending = false;
    bool isNew = false;
    std::optional<double> stopped; ///< time at which it was frozen
    double resumesAt = 0;          ///< time at which it resumes
};

/// All timers, by id.
class PersistentTimers {
public:
    /// Both must outlive this object.
    PersistentTimers(SaveStore& save, const Clock& clock) : save(save), clock(clock) {}

    /// Returns the timer with this id, possibly from an earlier run. `duration` and `isDescending` only apply to a new
    /// timer.
    PersistentTimer& GetTimer(const std::string& id, double duration = 0, bool isDescending = false);
    bool HasTimer(const std::string& id) const;
    void DestroyTimer(const std::string& id);

private:
    SaveStore& save;
    const Clock& clock;
    std::map<std::string, PersistentTimer> timers;
};
