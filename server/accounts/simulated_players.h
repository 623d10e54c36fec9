#pragma once

#include "server.h"

namespace accounts {

/// A simulated player.
struct SimulatedPlayer {
    std::string name;
    std::string profile; ///< JSON for the account's avatar_url
    int level;
};

/// Adds simulated players to the leaderboards and clans, so that a player without a server is not alone there. Existing
/// ones are kept and get new scores after each reset.
void AddSimulatedPlayers(Server& server, const std::string& key, const std::vector<SimulatedPlayer>& players);

} // namespace accounts
