#pragma once

#include "backend/answer.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>

class Session;

// What the accounts server does for this game alone, by names of the game's own. All but the title data belongs to the
// player who is logged in.

using TextMap = std::map<std::string, std::string>;
using NumberMap = std::map<std::string, std::int64_t>;

/// What the people who run the game tell every game.
void FetchTitleData(Session& session, Then<TextMap> then);

void FetchUserData(Session& session, Then<TextMap> then);
void FetchStatistics(Session& session, Then<NumberMap> then);
// These answer with all that is there afterwards.
void UpdateUserData(Session& session, const TextMap& updates, Then<TextMap> then);
void UpdateStatistics(Session& session, const NumberMap& updates, Then<NumberMap> then);

/// A leaderboard as those who run the game set it up.
struct NewLeaderboard {
    std::string id;                   ///< "weekly"
    std::optional<std::string> reset; ///< as cron has it: "0 0 * * 5"; none: it never starts anew
    std::string operation = "incr";   ///< with a new score: "best", "set", "incr" or "decr"
};
/// A server for players refuses this.
void CreateLeaderboard(Session& session, const NewLeaderboard& board, Then<Done> then);
/// The same, in place of an old one and all its scores.
void RecreateLeaderboard(Session& session, const NewLeaderboard& board, Then<Done> then);

/// `metadata` is the text of a JSON object. For the group's admins.
void SetGroupMetadata(Session& session, const std::string& groupId, const std::string& metadata, Then<Done> then);
