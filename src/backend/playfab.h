#pragma once

#include "backend/answer.h"
#include "backend/procedures.h"
#include "backend/retry.h"
#include "platform/http.h"
#include "platform/servers.h"

#include <vector>

struct PlayfabStatistic {
    std::string name;
    std::int64_t value = 0;
};

/// What the player was granted there.
struct PlayfabItem {
    std::string id; ///< of this one
    std::string itemId;
    std::string itemClass;
    std::string annotation;
    TextMap customData;
};

struct PlayfabLogin {
    std::string ticket;
    std::string entityToken; ///< for groups
    std::string playerId;
    bool isNew = false;
    std::string displayName;
    TextMap titleData;
    std::vector<PlayfabStatistic> statistics;
    std::vector<PlayfabItem> inventory;
};

/// A second service of accounts, beside the first. It says the same to every game, sends push messages, and learns
/// which build is played. A game without a title there leaves it alone.
class Playfab {
public:
    struct Device {
        std::string id; ///< as at the accounts server
        std::string model;
        const std::string& pushToken; ///< empty until the device has one, and whenever it changes, registered anew
    };

    /// `follow` is given the title data. The answers come with those of `http`, which has to outlive it.
    Playfab(PlayfabTitle title, Device device, Http& http, std::function<void(const TextMap&)> follow);

    /// Logs in, and registers the device for push messages as soon as both are there. To be called every frame.
    void Update(double seconds);
    /// Ends the wait between tries.
    void TryNow() { retry = {}; }

    /// None before the login.
    const std::optional<PlayfabLogin>& Login() const { return login; }
    /// `path` is "Client/…" or "Group/…". The answer is the JSON text of its data.
    void Call(const std::string& path, const std::string& json, Then<std::string> then);

private:
    void LogIn();
    void Welcome();
    void RegisterDevice();
    void ReportBuild();

    PlayfabTitle title;
    Device device;
    Http& http;
    std::function<void(const TextMap&)> follow;
    std::optional<PlayfabLogin> login;
    std::string registered; ///< push token
    Retry retry;
};
