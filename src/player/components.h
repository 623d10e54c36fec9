#pragma once

#include "ecs/marks.h"
#include "player/records.h"

// One component a line, as a table.
// clang-format off

// The player on this device.
struct MainPlayer {};
struct PlayerUsername { std::string value; };
struct PlayerPlayedMatchCounter { int value; };
struct PlayerWinCounter { int value; };
struct JustPlayedAMatch {};

// Settings. A language is "en" or "fa".
struct Setting {};
struct PlayerLanguage { std::string value; };

// Notifications.
struct SetNotification {};
struct LocalNotification { data::LocalNotification value; };
struct RemoteNotification { data::RemoteNotification value; };
struct RemoteNotificationPayload { std::map<std::string, std::string> values; };
struct NotificationOpened {};
struct AppForeground {};
struct PushNotificationRecieved {};

// Permissions, by the names that the device has for them.
struct Permissions { std::vector<std::string> values; };
struct RequestPermissions : Message { std::string value; };
struct PermissionGranted { std::string value; };
