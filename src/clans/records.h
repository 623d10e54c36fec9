#pragma once

#include <string>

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

struct MessageContent {
    int type = 0;        ///< a `ClanMessageType`, or what a newer server sends
    std::string message; ///< JSON, as it was received
};
