#pragma once

#include "platform/hooks.h"

#include <chrono>
#include <map>
#include <string>
#include <string_view>

/// What the device tells the player outside the game, also when the game has ended by then.
class Notifications {
public:
    struct Notice {
        std::string title, body;
        int badge = 0;
    };
    /// A notice that came while the game ran, or by which the player opened it.
    struct Arrival {
        std::string id;
        std::string trigger; ///< "Calendar", "TimeInterval", "PushNotification"
        bool isOpened = false;
        std::map<std::string, std::string> data;
    };

    virtual ~Notifications() = default;

    /// Once, at this time of the device's own clock, wherever it has been taken by then. Returns the notice's id.
    virtual std::string Schedule(std::chrono::local_seconds time, const Notice& notice) = 0;
    virtual std::string Schedule(std::chrono::seconds delay, bool repeats, const Notice& notice) = 0;
    virtual void Cancel(std::string_view id) = 0;
    virtual void CancelAll() = 0;

    // Not every device knows these.
    virtual void Clear() {} ///< takes those away that were shown
    virtual void SetBadge(int /*number*/) {}
    virtual void AskPermission() {}

    Hooks<const Arrival&> onArrived;

    std::string pushToken; ///< where messages from afar reach the device, as soon as it knows that
};
