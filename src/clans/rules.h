#pragma once

#include "backend/records.h"
#include "clans/records.h"

#include <optional>

class BadWords;

// What holds for clans, whoever is the player.

/// What somebody is offered to do with another member. The server may allow more.
struct ClanRights {
    bool promote = false, demote = false, kick = false;

    bool operator==(const ClanRights&) const = default;
};
ClanRights RightsOver(RolesEnum own, RolesEnum other);

Clan ReadClan(const Group& group);
std::string ClanMetadata(int requiredLevel);

/// All faults in the order of the form, of each field the first.
std::vector<WishFault> Judge(const ClanWish& wish, const BadWords& badWords);
/// In lines of 50 letters, as other versions of the game show it.
std::string InLines(const std::string& description);

/// Whoever is let in, leaves, or gets another role changes the list of members. So does one who asks: his message
/// is only believed as far as that.
bool ChangesMembers(const ChatEntry& message);
/// None for what has no row in the chat. The server's code tells what it is, never its content: members write that.
std::optional<ClanMessage> ReadMessage(const ChatEntry& message, const std::string& me, const BadWords& badWords);
/// The history is complete from its first message to the moment when it was listed. What is known from before it stays
/// when both meet; otherwise there would be a gap.
std::vector<ClanMessage> WithHistory(const std::vector<ClanMessage>& known, const std::vector<ClanMessage>& history);
