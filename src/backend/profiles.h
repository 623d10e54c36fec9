#pragma once

#include "backend/records.h"
#include "backend/retry.h"

#include <functional>
#include <map>
#include <vector>

class SaveStore;
class Session;

/// Public profiles of players. The player's own profile is kept in the save file and copied to the account as soon as
/// the server is reachable.
class Profiles {
public:
    static constexpr double freshFor = 30; ///< seconds for which a profile is not fetched again

    /// Both must outlive this object.
    Profiles(Session& session, SaveStore& save);

    /// Changes the player's own profile. Its ids are set when it is sent.
    void Save(PublicProfile profile);
    const PublicProfile& Own() const { return own; }

    /// Returns a guest profile if the player's has not been fetched yet.
    const PublicProfile& Of(const std::string& userId) const;
    /// At most 100 users. Recently fetched profiles are skipped. `then` is always called, either immediately or in a
    /// later frame; `isDone` tells whether the server responded.
    void Fetch(const std::vector<std::string>& userIds, const std::function<void(bool isDone)>& then);

    /// Call every frame.
    void Update(double seconds);
    /// Skips the delay before the next attempt.
    void TryNow() { retry.TryNow(); }

private:
    struct Other {
        PublicProfile profile;
        double fetched;
    };

    std::string OwnText() const;
    void Compare();
    void Send(bool withUserName);

    Session& session;
    SaveStore& save;
    PublicProfile own;
    bool hasOwn; ///< whether the save file contains a profile
    std::map<std::string, Other> others;
    double now = 0; ///< seconds since startup

    std::string settled; ///< token of the login for which the account was updated, or refused the update
    Retry retry;
};
