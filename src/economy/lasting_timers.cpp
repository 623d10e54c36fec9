#include "economy/lasting_timers.h"

#include "app/save_store.h"
#include "platform/clock.h"

#include <algorithm>
#include <cmath>

namespace {

std::string KeyOf(const std::string& id) { return id + " TimeService"; }

} // namespace

LastingTimer::LastingTimer(std::string id, SaveStore& save, const Clock& clock)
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

double LastingTimer::Now() const { return std::chrono::duration<double>(clock.Now().time_since_epoch()).count(); }

double LastingTimer::Elapsed() const
{
    const double now = Now();
    return now - start - (stopped ? std::min(now, goesOn) - *stopped : 0);
}

void LastingTimer::SaveStart() { save.SetLong(key + "_StartTime", std::llround(std::floor(Now() - Elapsed()))); }

double LastingTimer::GetCurrentTimer() const { return isDescending ? duration - Elapsed() : Elapsed(); }

double LastingTimer::GetRemainingTimeToFinish() const { return duration > 0 ? std::max(duration - Elapsed(), 0.) : 0; }

bool LastingTimer::IsFinished() const { return Elapsed() >= duration; }

/// Existing timers keep their current value; new ones restart.
void LastingTimer::Change(double seconds, bool descending)
{
    const double value = GetCurrentTimer();
    duration = seconds;
    isDescending = descending;
    isNew ? Begin() : SetTimerValue(value);
}

void LastingTimer::SetDuration(double seconds)
{
    Change(seconds, isDescending);
    save.SetFloat(key + "_Duration", static_cast<float>(seconds));
}

void LastingTimer::SetDescending(bool descending)
{
    Change(duration, descending);
    save.SetInt(key + "_IsAscending", !descending);
}

void LastingTimer::FastForwardTheTimer(double seconds)
{
    start -= seconds;
    SaveStart();
}

void LastingTimer::Reset()
{
    Begin();
    SaveStart();
}

void LastingTimer::SetTimerValue(double seconds) { start += Elapsed() - (isDescending ? duration - seconds : seconds); }

void LastingTimer::AddTimeToTimer(double seconds) { start -= seconds; }

void LastingTimer::ForceFinish() { start += Elapsed() - duration; }

void LastingTimer::ExtendDuration(double seconds) { duration += seconds; }

void LastingTimer::ReduceDuration(double seconds)
{
    const double value = GetCurrentTimer();
    duration = std::max(duration - seconds, 0.);
    SetTimerValue(value);
}

void LastingTimer::Freeze(double seconds)
{
    Resume();
    stopped = Now();
    goesOn = *stopped + seconds;
}

void LastingTimer::Resume()
{
    start = Now() - Elapsed();
    stopped.reset();
}

LastingTimer& LastingTimers::GetTimer(const std::string& id, double duration, bool isDescending)
{
    if (const auto known = timers.find(id); known != timers.end()) {
        known->second.isNew = false;
        return known->second;
    }
    LastingTimer& timer = timers.emplace(id, LastingTimer(id, save, clock)).first->second;
    if (timer.isNew) {
        timer.SetDescending(isDescending);
        timer.SetDuration(duration);
    }
    return timer;
}

bool LastingTimers::HasTimer(const std::string& id) const { return save.HasKey(KeyOf(id) + "_StartTime"); }

void LastingTimers::DestroyTimer(const std::string& id)
{
    timers.erase(id);
    for (const char* part : {"_StartTime", "_IsAscending", "_Duration"})
        save.DeleteKey(KeyOf(id) + part);
}
