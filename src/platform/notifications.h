#pragma once

#include "platform/hooks.h"

#include <chrono>
#include <map>
#include <string>
#include <string_view>

/// Notifications shown by the device, even when the game is not running.
class Notifications {
public:
    struct Notice {
        std::string title, body;
        int badge = 0;
    };
    /// A notification that arrived while the game was running, or that the player tapped to open it.
    struct Arrival {
        std::string id;
        std::string trigger; ///< "Calendar", "TimeInterval", "PushNotification"
        bool isOpened = false;
        std::map<std::string, std::string> data;
    };

    virtual ~Notifications() = default;

    /// Schedules a notification for this local time, in whatever time zone the device is then. Returns its id.
    virtual std::string Schedule(std::chrono::local_seconds time, const Notice& notice) = 0;
    virtual std::string Schedule(std::chrono::seconds delay, bool repeats, const Notice& notice) = 0;
    virtual void Cancel(std::string_view id) = 0;
    virtual void CancelAll() = 0;

    // Optional features.
    virtual void Clear() {} ///< removes notifications that are shown
    virtual void SetBadge(int /*number*/) {}
    virtual void AskPermission() {}

    Hooks<const Arrival&> onArrived;

    std::string pushToken; ///< device token for push messages, empty until known; desktops have none
};
