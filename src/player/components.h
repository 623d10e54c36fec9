#pragma once

#include "ecs/marks.h"
#include "platform/notifications.h"

// One component per line.
// clang-format off

// The player on this device.
struct MainPlayer {};
struct PlayerUsername { std::string value; };
struct PlayerPlayedMatchCounter { int value; };
struct PlayerWinCounter { int value; };

// Settings. Languages are "en" and "fa".
struct Setting {};
struct PlayerLanguage { std::string value; };

// Received notifications. Not used by the game yet.
struct LocalNotification { Notifications::Arrival value; };
struct RemoteNotification { Notifications::Arrival value; };
struct NotificationOpened {};
struct AppForeground {};

struct Permissions { std::vector<std::string> values; };    // granted permissions, by the device's names
