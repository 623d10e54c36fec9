#pragma once

#include "ecs/marks.h"
#include "platform/notifications.h"

// One component a line, as a table.
// clang-format off

// The player on this device.
struct MainPlayer {};
struct PlayerUsername { std::string value; };
struct PlayerPlayedMatchCounter { int value; };
struct PlayerWinCounter { int value; };

// Settings. A language is "en" or "fa".
struct Setting {};
struct PlayerLanguage { std::string value; };

// Notifications that have arrived. Nothing in the game answers them yet.
struct LocalNotification { Notifications::Arrival value; };
struct RemoteNotification { Notifications::Arrival value; };
struct NotificationOpened {};
struct AppForeground {};

struct Permissions { std::vector<std::string> values; };    // that the player has granted, by the device's names
