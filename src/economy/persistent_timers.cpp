#include "economy/persistent_timers.h"

#include "app/save_store.h"
#include "platform/clock.h"

#include <algorithm>
#include <cmath>

namespace {

std::string KeyOf(const std::string& id) { return id + " TimeService"; }

} // namespace

PersistentTimer::PersistentTimer(std::string id, SaveStore& save, const Clock& clock)
    : key(KeyOf(id)), save(save), clock(clock), start(Now())
{
    isNew = !save.HasKey(key + "_StartTime");
    if (isNew) {
        SaveStart();
        return;
    }
    start = static_cast<double>(save.GetLong(key + "_StartTime", 0));
    duration = save.GetFloat(key + "_Duration", 0);
    isDescending = save.GetInt(key + "_IsAscending", 0) != 1;
}

double PersistentTimer::Now() const { return std::chrono::duration<double>(clock.Now().time_since_epoch()).count(); }

double PersistentTimer::Elapsed() const
{
    const double now = Now();
    return now - start - (stopped ? std::min(now, resumesAt) - *stopped : 0);
}

void PersistentTimer::SaveStart() { save.SetLong(key + "_StartTime", std::llround(std::floor(Now() - Elapsed()))); }

double PersistentTimer::GetCurrentTimer() const { return isDescending ? duration - Elapsed() : Elapsed(); }

double PersistentTimer::GetRemainingTimeToFinish() const
{
    return duration > 0 ? std::max(duration - Elapsed(), 0.) : 0;
}

bool PersistentTimer::IsFinished() const { return Elapsed() >= duration; }

/// Existing timers keep their current value; new ones restart.
void PersistentTimer::Change(double seconds, bool descending)
{
    const double value = GetCurrentTimer();
    duration = seconds;
    isDescending = descending;
    isNew ? Begin() : SetTimerValue(value);
}

void PersistentTimer::SetDuration(double seconds)
{
    Change(seconds, isDescending);
    save.SetFloat(key + "_Duration", static_cast<float>(seconds));
}

void PersistentTimer::SetDescending(bool descending)
{
    Change(duration, descending);
    save.SetInt(key + "_IsAscending", !descending);
}

void PersistentTimer::FastForwardTheTimer(double seconds)
{
    start -= seconds;
    SaveStart();
}

void PersistentTimer::Reset()
{
    Begin();
    SaveStart();
}

void PersistentTimer::SetTimerValue(double seconds)
{
    start += Elapsed() - (isDescending ? duration - seconds : seconds);
}

void PersistentTimer::AddTimeToTimer(double seconds) { start -= seconds; }

void PersistentTimer::ForceFinish() { start += Elapsed() - duration; }

void PersistentTimer::ExtendDuration(double seconds) { duration += seconds; }

void PersistentTimer::ReduceDuration(double seconds)
{
    const double value = GetCurrentTimer();
    duration = std::max(duration - seconds, 0.);
    SetTimerValue(value);
}

void PersistentTimer::Freeze(double seconds)
{
    Resume();
    stopped = Now();
    resumesAt = *stopped + seconds;
}

void PersistentTimer::Resume()
{
    start = Now() - Elapsed();
    stopped.reset();
}

PersistentTimer& PersistentTimers::GetTimer(const std::string& id, double duration, bool isDescending)
{
    if (const auto known = timers.find(id); known != timers.end()) {
        known->second.isNew = false;
        return known->second;
    }
    PersistentTimer& timer = timers.emplace(id, PersistentTimer(id, save, clock)).first->second;
    if (timer.isNew) {
        timer.SetDescending(isDescending);
        timer.SetDuration(duration);
    }
    return timer;
}

bool PersistentTimers::HasTimer(const std::string& id) const { return save.HasKey(KeyOf(id) + "_StartTime"); }

void PersistentTimers::DestroyTimer(const std::string& id)
{
    timers.erase(id);
    for (const char* part : {"_StartTime", "_IsAscending", "_Duration"})
        save.DeleteKey(KeyOf(id) + part);
}
