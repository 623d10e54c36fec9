#pragma once

#include "platform/device.h"
#include "platform/notifications.h"

class Context;
class LifeCycleService;
class SaveStore;

/// Schedules reminders to play when the game is paused or closed, unless the player has disabled them, and cancels them
/// when the player returns. They are in the player's language. Received notifications are added as entities.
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
