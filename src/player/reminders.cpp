#include "player/reminders.h"

#include "app/life_cycle_service.h"
#include "app/save_store.h"
#include "app/time_text.h"
#include "ecs/context.h"
#include "platform/clock.h"
#include "platform/texts.h"
#include "player/components.h"
#include "player/saved_keys.h"

using namespace std::chrono;

namespace {

struct Reminder {
    days after;
    const char *title, *body; ///< ids in the table "Notification"
};

constexpr Reminder reminders[] = {
    {days(1), "Your free boosters are ready", "Your next battle brings more experience and trophies. Set sail!"},
    {days(3), "Enemy fleet in sight", "Your guns are loaded, captain. Give the order!"},
    {days(7), "The sea is calm without you", "Your crew is waiting for its captain."},
};

} // namespace

Reminders::Reminders(Context& core, const Device& device, const SaveStore& save, LifeCycleService& lifeCycle)
    : core(core),
      save(save),
      clock(device.clock),
      texts(device.texts),
      notifications(device.notifications),
      leaving(lifeCycle.onApplicationPause.Add([this] { Schedule(); })),
      returning(lifeCycle.onApplicationResume.Add([this] { Cancel(); })),
      arriving(notifications.onArrived.Add([this](const auto& arrival) { Receive(arrival); }))
{
    notifications.CancelAll();
    notifications.AskPermission();
}

void Reminders::Schedule()
{
    isInForeground = false;
    notifications.CancelAll(); // cancel first: a second pause must not schedule the reminders twice
    if (save.GetString(SavedKeys::PlayerNotificationsToggle, "ON") != "ON")
        return;
    const local_seconds now = ToLocalTime(clock.Now());
    for (const Reminder& reminder : reminders)
        notifications.Schedule(now + reminder.after,
                               {texts.Get("Notification", reminder.title), texts.Get("Notification", reminder.body)});
}

void Reminders::Cancel()
{
    isInForeground = true;
    notifications.CancelAll();
}

void Reminders::Receive(const Notifications::Arrival& arrival)
{
    const Entity notice = core.Create();
    if (arrival.trigger == "PushNotification")
        notice.Add<RemoteNotification>(arrival);
    else
        notice.Add<LocalNotification>(arrival);
    notice.Set<NotificationOpened>(arrival.isOpened);
    notice.Set<AppForeground>(isInForeground);
}
