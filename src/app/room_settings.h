#pragma once

#include <string>

/// The settings of online play.
struct RoomSettings {
    bool EnableDeveloperRoom = false; ///< only devices with the same pool meet
    std::string developerPool;

    /// Seconds until the bot takes the place of an opponent. With rooms in this process nobody else can come; where
    /// somebody can, it is `waitForAPerson`.
    float secondsUntilBot = 3;
    static constexpr float waitForAPerson = 15;
    bool needsInternet = false; ///< to reach the rooms
};
