#pragma once

#include <string>

/// Settings for online play.
struct RoomSettings {
    bool EnableDeveloperRoom = false; ///< if set, devices only meet others with the same pool
    std::string developerPool;

    /// Seconds of searching after which the bot becomes the opponent. With a server, `waitForAPerson` is used; without
    /// one, nobody else can join, so the wait is short.
    float secondsUntilBot = 3;
    static constexpr float waitForAPerson = 15;
    bool needsInternet = false; ///< whether reaching the rooms requires a connection
};
