#pragma once

#include "server.h"

namespace accounts {

/// Somebody who only seems to play.
struct Extra {
    std::string name;
    std::string profile; ///< for the avatar_url
    int level;
};

/// Lets people stand on the leaderboards and sit in clans, where a player would otherwise be alone. Who is there
/// already stays as he is; after a reset they have new scores.
void Populate(Server& server, const std::string& key, const std::vector<Extra>& extras);

} // namespace accounts
