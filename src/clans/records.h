#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// Roles in a clan. Smaller values have more rights.
enum class RolesEnum { Superadmin, Admin, Member, JoinRequest, NoClan };

enum class ClanMessageType {
    ChatMessage,
    ChatUpdate,
    ChatRemove,
    JoinedGroup,
    AddedtoGroup,
    LeftGroup,
    KickedfromGroup,
    PromotedinGroup,
    BannedinGroup,
    DemotedinGroup,
    RequestJoinClan,
};

/// Public information about a clan.
struct Clan {
    std::string id;
    std::string name; ///< without the game's prefix
    std::string description;
    std::string province; ///< two-digit code, or empty
    int badge = 0;        ///< index of the badge
    int level = 1;        ///< recommended level; not enforced
    bool isOpen = false;  ///< anyone can join without a request
    int members = 0;
    int seats = 0;
    bool isFull = false; ///< as reported by the server, because `members` can include pending join requests
};

struct ClanMember {
    std::string userId;
    RolesEnum role = RolesEnum::Member;
    std::int64_t score = 0;
};

struct ClanMessage {
    std::string id;
    ClanMessageType type = ClanMessageType::ChatMessage;
    std::string senderId; ///< for events: the player concerned
    std::string text;
    std::chrono::system_clock::time_point time;
    bool isHidden = false; ///< hidden from other players because of its words
};

/// The settings for a new clan.
struct NewClan {
    std::string name;
    std::string description;
    std::string province;
    int badge = 0;
    int level = 1;
    bool isOpen = true;
};

enum class NewClanError { NameWords, NameLength, DescriptionMissing, DescriptionWords };

/// Everything that the clan screens show.
struct ClanPage {
    std::optional<Clan> own;           ///< the player's clan
    std::vector<ClanMember> members;   ///< sorted by score, followed by pending join requests
    std::vector<ClanMessage> messages; ///< oldest first
    bool isRemoved = false;            ///< the player was removed from the last clan

    std::string searchText;                ///< the current search text
    std::vector<Clan> clansToJoin;         ///< search results, or suggestions if there is no search
    std::vector<std::string> joinRequests; ///< clans with a pending request of the player
    Clan viewedClan;                       ///< the clan that the player is looking at
    std::vector<ClanMember> viewedMembers; ///< members of `viewedClan`
    bool isLoadingMembers = false;         ///< `viewedMembers` is being loaded

    enum class Creation { None, Busy, Failed, NameTaken } creation = Creation::None;
    bool isLoading = false; ///< show a loading indicator
    bool isOffline = false;
    std::string pendingText; ///< the player's last text, until it appears in the chat
    bool isSending = false;  ///< `pendingText` is being sent
};
