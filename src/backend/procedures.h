#pragma once

#include "backend/response.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>

class Session;

// Server procedures defined by this game. Except for the title data, they operate on the player who is logged in.

using TextMap = std::map<std::string, std::string>;
using NumberMap = std::map<std::string, std::int64_t>;

/// Settings that the operators provide to all games.
void FetchTitleData(Session& session, Callback<TextMap> then);

void FetchUserData(Session& session, Callback<TextMap> then);
void FetchStatistics(Session& session, Callback<NumberMap> then);
// The result contains all values after the update.
void UpdateUserData(Session& session, const TextMap& updates, Callback<TextMap> then);
void UpdateStatistics(Session& session, const NumberMap& updates, Callback<NumberMap> then);

/// Definition of a leaderboard.
struct NewLeaderboard {
    std::string id;                   ///< "weekly"
    std::optional<std::string> reset; ///< cron expression such as "0 0 * * 5", or nothing if it is never reset
    std::string operation = "incr";   ///< how new scores are applied: "best", "set", "incr" or "decr"
};
/// Not used yet; the servers here do not have these two procedures.
void CreateLeaderboard(Session& session, const NewLeaderboard& board, Callback<Done> then);
/// Replaces an existing leaderboard and deletes its scores.
void RecreateLeaderboard(Session& session, const NewLeaderboard& board, Callback<Done> then);

/// `metadata` must be a JSON object. Requires an admin role in the group.
void SetGroupMetadata(Session& session, const std::string& groupId, const std::string& metadata, Callback<Done> then);
