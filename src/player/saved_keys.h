#pragma once

#include <string_view>

/// What the game remembers of its player. All values are texts.
namespace SavedKeys {

// in the save file
constexpr std::string_view PlayerUsername = "PlayerUsername";
constexpr std::string_view PlayerStreak = "PlayerStreak"; // matches won in a row; below 0, lost ones
constexpr std::string_view PlayedMatchCounter = "PlayedMatchCounter";
constexpr std::string_view WinCounter = "WinCounter";
constexpr std::string_view OfflinePlayerProperties = "OfflinePlayerProperties"; // the bot's profile
constexpr std::string_view SelectedIslandId = "SelectedIslandId";
constexpr std::string_view SelectedLocale = "selected-locale";
constexpr std::string_view PlayerNotificationsToggle = "PlayerNotificationsToggle"; // "ON", also when absent, or "OFF"

// among the device's preferences
constexpr std::string_view IsPaused = "pauseKey"; // "1" from a pause to the return, as the next one
constexpr std::string_view IsPausedForReminders = "VexnorLifeCycleServiceKey";
constexpr std::string_view RoomUserId = "PhotonUserID";
constexpr std::string_view CurrentRoomName = "CurrentRoom"; // to resume a match, as the next three
constexpr std::string_view CurrentRoomServer = "CurrentRoomServer";
constexpr std::string_view PauseGameTime = "PauseGameTime";
constexpr std::string_view OfflineRoomProperties = "OfflineRoomProperties";
constexpr std::string_view RoomServer = "RoomServer"; // by the title data, for the next match

} // namespace SavedKeys
