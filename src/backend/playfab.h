#pragma once

#include "backend/procedures.h"
#include "backend/response.h"
#include "backend/retry.h"
#include "platform/http.h"
#include "platform/servers.h"

#include <vector>

struct PlayfabStatistic {
    std::string name;
    std::int64_t value = 0;
};

/// An item that the player was granted on PlayFab.
struct PlayfabItem {
    std::string id; ///< id of this instance
    std::string itemId;
    std::string itemClass;
    std::string annotation;
    TextMap customData;
};

struct PlayfabLogin {
    std::string ticket;
    std::string entityToken; ///< for group operations
    std::string playerId;
    bool isNew = false;
    std::string displayName;
    TextMap titleData;
    std::vector<PlayfabStatistic> statistics;
    std::vector<PlayfabItem> inventory;
};

/// Client for PlayFab, a secondary accounts service. It provides title data and push messages, and records which build
/// is played. Not used if no title is configured.
class Playfab {
public:
    struct Device {
        std::string id; ///< the same as on the accounts server
        std::string model;
        const std::string& pushToken; ///< empty until known; registered again whenever it changes
    };

    /// Responses are delivered by `http`, which must outlive this object.
    Playfab(PlayfabTitle title, Device device, Http& http, std::function<void(const TextMap&)> applyTitleData);

    /// Logs in, and registers the device for push messages when its token is known. Call every frame.
    void Update(double seconds);
    /// Skips the delay before the next attempt.
    void TryNow() { retry = {}; }

    /// Empty before the login.
    const std::optional<PlayfabLogin>& Login() const { return login; }
    /// `path` is "Client/…" or "Group/…". The result is the JSON text of the response's data.
    void Call(const std::string& path, const std::string& json, Callback<std::string> then);

private:
    void LogIn();
    void HandleLogin();
    void RegisterDevice();
    void ReportBuild();

    PlayfabTitle title;
    Device device;
    Http& http;
    std::function<void(const TextMap&)> applyTitleData;
    std::optional<PlayfabLogin> login;
    std::string registered; ///< push token that was registered last
    Retry retry;
};
