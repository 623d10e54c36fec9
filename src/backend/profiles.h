#pragma once

#include "backend/records.h"
#include "backend/retry.h"

#include <functional>
#include <map>
#include <vector>

class SaveStore;
class Session;

/// How players show themselves to others. The own profile is kept in the save file, and the account follows it as soon
/// as the server can be reached.
class Profiles {
public:
    static constexpr double freshFor = 30; ///< seconds in which nobody is fetched again

    /// Both have to outlive it.
    Profiles(Session& session, SaveStore& save);

    /// What others see of this player from now on. Its ids are filled in when it is sent.
    void Save(PublicProfile profile);
    const PublicProfile& Own() const { return own; }

    /// The guest's, until the player's has been fetched.
    const PublicProfile& Of(const std::string& userId) const;
    /// At most 100; those who were fetched just now are not asked for again. `then` is called in any case, in a later
    /// frame or at once, and told whether the server answered.
    void Fetch(const std::vector<std::string>& userIds, const std::function<void(bool isDone)>& then);

    /// To be called every frame.
    void Update(double seconds);
    /// Ends the wait between tries.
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
    bool hasOwn; ///< it was saved once
    std::map<std::string, Other> others;
    double now = 0; ///< seconds since the start

    std::string settled; ///< the login with which the account had this profile, or refused it
    Retry retry;
};
