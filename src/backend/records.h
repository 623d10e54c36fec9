#pragma once

#include "board/game_config.h"

#include <chrono>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

enum class UpdateTypeEnum { None, ForceUpdate, OptionalUpdate };

/// The prize for a range of leaderboard ranks.
struct RankPrize {
    int from = 0;
    int to = 0;
    std::string itemName;
};

/// A player's public profile. The defaults are those of a guest.
struct PublicProfile {
    std::string id;
    std::string displayName{GameConfig::DefaultUsername};
    std::string userName;
    std::string avatarItemKey = "avatar0";
    std::string borderItemKey = "frame0";
    std::map<std::string, std::string> metaData{{"Level", "0"}, {"TitleKey", "title0"}}; ///< "Level" counts from 0
};

struct Group {
    std::string id;
    std::string name; ///< including the game's prefix
    std::string description;
    std::string avatarUrl;
    std::string langTag;
    std::string metadata; ///< JSON
    bool open = false;
    int edgeCount = 0; ///< number of members
    int maxCount = 0;
};

struct ChatChannel {
    std::string id;
    std::string groupId;
};

struct ChatEntry {
    std::string channelId;
    std::string messageId;
    int code = 0;
    std::string senderId;
    std::string username;
    std::string content; ///< JSON
    std::string createTime;
};

struct ServerNotice {
    std::string id;
    std::string subject;
    std::string content; ///< JSON
    int code = 0;
    std::string senderId;
    std::string createTime;
    bool persistent = false;
};

namespace data {

struct User {
    std::string id;
    std::string username;
    std::string displayName;
    std::string avatarUrl; ///< the player's profile, as JSON
    bool online = false;
};

/// A member of a group.
struct GroupMember {
    User user;
    int state = 0; ///< a `RolesEnum`
};

/// A group that a player belongs to.
struct Membership {
    Group group;
    int state = 0; ///< a `RolesEnum`
};

/// An entry of a leaderboard.
struct LeaderboardRecord {
    std::string ownerId;
    std::string username;
    std::int64_t score = 0;
    std::int64_t rank = 0; ///< from 1
    std::string expiryTime;
};

/// A leaderboard and its loading state.
struct Leaderboard {
    enum class State { Loading, Offline, Here };

    std::string name; ///< "weekly"
    State state = State::Loading;
    std::vector<LeaderboardRecord> records; ///< ordered by rank
    std::optional<LeaderboardRecord> own;   ///< the player's record, whatever its rank
    std::optional<std::chrono::system_clock::time_point> reset;
};

} // namespace data
