#pragma once

#include <chrono>
#include <string>

/// The settings of online play.
struct PhotonConfigs {
    bool EnableDeveloperRoom = false; ///< only devices with the same pool meet
    std::string developerPool;

    std::chrono::milliseconds emptyRoomTTL{60'000}; ///< also how long a match waits for an opponent who left
    std::chrono::milliseconds playerTTL{60'000};    ///< how long a seat is kept, at least as long as the empty room

    /// Seconds until the bot takes the place of an opponent. With rooms in this process nobody else can come; where
    /// somebody can, it is `waitForAPerson`.
    float fakeOnlineTimeSpanPerSecond = 3;
    static constexpr float waitForAPerson = 15;
    bool needsInternet = false; ///< to reach the rooms
};
