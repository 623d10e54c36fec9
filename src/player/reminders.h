#pragma once

#include "platform/device.h"
#include "platform/notifications.h"

class Context;
class LifeCycleService;
class SaveStore;

/// Calls the player back: whenever he leaves, reminders are scheduled for the days after, in his language, unless he
/// has switched them off; when he returns, they are cancelled. A notice that arrives becomes an entity.
class Reminders {
public:
    Reminders(Context& core, const Device& device, const SaveStore& save, LifeCycleService& lifeCycle);

private:
    void Schedule();
    void Cancel();
    void Receive(const Notifications::Arrival& arrival);

    Context& core;
    const SaveStore& save;
    Clock& clock;
    Texts& texts;
    Notifications& notifications;
    bool isInForeground = true;
    Hook leaving, returning, arriving;
};
