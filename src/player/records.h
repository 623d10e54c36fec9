#pragma once

#include <map>
#include <string>

/// A reminder or a push message that reached the game.
struct Notification {
    std::string id;
    std::string actionId; ///< what it was triggered by
    std::string title;
    std::string subtitle;
    std::string body;
    std::string categoryId;
    std::string smallIcon;
    std::string largeIcon;
    std::map<std::string, std::string> userInfo;
    int badge = 0;
    bool isAppInForeground = false; ///< when it arrived
    bool isOpened = false;          ///< it started the game
};

namespace data {

struct LocalNotification : Notification {};

struct RemoteNotification : Notification {
    std::map<std::string, std::string> data;
};

} // namespace data
