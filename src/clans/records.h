#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// A member's standing in a clan; the smaller the higher.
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

/// A clan as everybody sees it.
struct Clan {
    std::string id;
    std::string name; ///< without the game's prefix
    std::string description;
    std::string province; ///< two digits
    int badge = 0;        ///< the picture's place in the list
    int level = 1;        ///< that it asks for; only shown
    bool isOpen = false;  ///< anyone may join
    int members = 0;
    int seats = 0;
    bool isFull = false; ///< as the server says: `members` may count who only asks to be let in
};

struct ClanMember {
    std::string userId;
    RolesEnum role = RolesEnum::Member;
    std::int64_t score = 0;
};

struct ClanMessage {
    std::string id;
    ClanMessageType type = ClanMessageType::ChatMessage;
    std::string senderId; ///< of an event: whom it is about
    std::string text;
    std::chrono::system_clock::time_point time;
    bool isHidden = false; ///< from the others, for its words
};

/// What a founder chooses.
struct ClanWish {
    std::string name;
    std::string description;
    std::string province;
    int badge = 0;
    int level = 1;
    bool isOpen = true;
};

enum class WishFault { NameWords, NameLength, DescriptionMissing, DescriptionWords, ProvinceMissing };

/// All that the screens of clans show.
struct ClanPage {
    std::optional<Clan> own;           ///< the player's clan
    std::vector<ClanMember> members;   ///< the highest score first, then those who ask to be let in
    std::vector<ClanMessage> messages; ///< the oldest first
    bool isRemoved = false;            ///< somebody else took the player out of his last clan

    std::string sought;             ///< the beginning of a name
    std::vector<Clan> offered;      ///< what was found for it; without one, suggestions
    std::vector<std::string> asked; ///< clans that may still let the player in
    Clan visited;                   ///< the clan that he looks at
    std::vector<ClanMember> seen;   ///< its members
    bool isLookingUp = false;       ///< they are on their way

    enum class Founding { None, Busy, Failed, NameTaken } founding = Founding::None;
    bool isLoading = false; ///< the player has to wait
    bool isOffline = false;
    std::string unheard;    ///< the player's last text, as long as nobody knows that it stands in the chat
    bool isSending = false; ///< it is on its way
};
