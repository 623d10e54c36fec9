#pragma once

#include <string_view>

/// Keys of saved values. All values are strings.
namespace SavedKeys {

// In the save file.
constexpr std::string_view PlayerUsername = "PlayerUsername";
constexpr std::string_view PlayerStreak = "PlayerStreak"; // consecutive wins, or negative for losses
constexpr std::string_view PlayedMatchCounter = "PlayedMatchCounter";
constexpr std::string_view WinCounter = "WinCounter";
constexpr std::string_view OfflinePlayerProperties = "OfflinePlayerProperties"; // the bot's profile
constexpr std::string_view SelectedIslandId = "SelectedIslandId";
constexpr std::string_view CurrentIslandId = "CurrentIslandId"; // on the road; this and the next count from 0
constexpr std::string_view TrophyItem = "TrophyItem";
constexpr std::string_view SelectedLocale = "selected-locale";
constexpr std::string_view PlayerNotificationsToggle = "PlayerNotificationsToggle"; // "ON" (the default) or "OFF"

// In the device's preferences.
constexpr std::string_view IsPaused = "pauseKey"; // "1" while the application is paused; also for the next one
constexpr std::string_view IsPausedForReminders = "VexnorLifeCycleServiceKey";
constexpr std::string_view RoomUserId = "PhotonUserID";
constexpr std::string_view CurrentRoomName = "CurrentRoom"; // this and the next three are needed to resume a match
constexpr std::string_view CurrentRoomServer = "CurrentRoomServer";
constexpr std::string_view PauseGameTime = "PauseGameTime";
constexpr std::string_view OfflineRoomProperties = "OfflineRoomProperties";
constexpr std::string_view RoomServer = "RoomServer"; // from the title data, used for the next match

} // namespace SavedKeys
