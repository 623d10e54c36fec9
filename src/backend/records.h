#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

enum class UpdateTypeEnum { None, ForceUpdate, OptionalUpdate };

/// How a leaderboard joins a new score with the one it has.
enum class AggregationMethod { Best, Incr, Decr, Set };

/// The settings of a leaderboard.
struct LeaderboardConfigInstance {
    std::string statisticsName;
    AggregationMethod aggregationMethod = AggregationMethod::Best;
    bool hasPublicView = false;
    int maxResultCount = 0;
    bool hasFrequency = false; ///< it starts anew at fixed times
    std::string statisticsSprite;
    bool hasMinimumValue = false;
    int minimumValue = 0;
};

/// A leaderboard as a screen shows it.
struct LeaderboardInstance {
    std::string statisticsName;
    std::string leaderboardMode;
    std::string statisticsSprite;
    bool hasFrequency = false;
};

/// A player's public profile.
struct VexnorProfileData {
    std::string id;
    std::string displayName;
    std::string userName;
    std::string avatarItemKey;
    std::string borderItemKey;
    std::map<std::string, std::string> metaData;
};

struct PlayfabStatisticValue {
    std::string statisticName;
    int value = 0;
};

struct PlayfabItemInstance {
    std::string itemId;
    std::string itemClass;
    std::string annotation;
    std::map<std::string, std::string> customData;
};

struct NakamaGroup {
    std::string id;
    std::string name; ///< with the game's prefix
    std::string description;
    std::string avatarUrl;
    std::string langTag;
    std::string metadata; ///< JSON
    bool open = false;
    int edgeCount = 0; ///< members
    int maxCount = 0;
};

struct NakamaChannel {
    std::string id;
    std::string groupId;
};

struct NakamaChannelMessage {
    std::string channelId;
    std::string messageId;
    int code = 0;
    std::string senderId;
    std::string username;
    std::string content; ///< JSON
    std::string createTime;
};

struct NakamaNotification {
    std::string id;
    std::string subject;
    std::string content; ///< JSON
    int code = 0;
    std::string senderId;
    std::string createTime;
    bool persistent = false;
};

/// Who came online, and who left. User ids.
struct NakamaStatusPresenceEvent {
    std::vector<std::string> joins;
    std::vector<std::string> leaves;
};

namespace data {

struct NakamaUser {
    std::string id;
    std::string username;
    std::string displayName;
    std::string avatarUrl; ///< the player's profile, as JSON
    bool online = false;
};

/// A player in a group.
struct GroupMember {
    NakamaUser user;
    int state = 0; ///< a `RolesEnum`
};

/// A player's group.
struct Membership {
    NakamaGroup group;
    int state = 0; ///< a `RolesEnum`
};

/// A place on a leaderboard. Two are the same only when they are the same object.
struct LeaderboardRecord {
    std::string ownerId;
    std::string username;
    std::int64_t score = 0;
    std::int64_t rank = 0; ///< from 1
    std::string expiryTime;
};

} // namespace data
