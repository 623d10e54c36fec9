#pragma once

#include "backend/records.h"
#include "clans/records.h"

#include <optional>

class BadWords;

// Rules for clans that do not depend on the current player.

/// The actions to offer for another member. The server may allow more.
struct ClanRights {
    bool promote = false, demote = false, kick = false;

    bool operator==(const ClanRights&) const = default;
};
ClanRights RightsOver(RolesEnum own, RolesEnum other);

Clan ReadClan(const Group& group);
std::string ClanMetadata(int requiredLevel);

/// Returns the first fault of each field, in the order of the form.
std::vector<NewClanError> Validate(const NewClan& newClan, const BadWords& badWords);
/// Wraps the text at 50 characters, the format used by other versions of the game.
std::string InLines(const std::string& description);

/// Whether the message means that the list of members has changed: somebody joined, left, got another role or wants to
/// join. Join requests can be forged, so use them only to fetch the list again.
bool ChangesMembers(const ChatEntry& message);
/// Returns nothing for messages that are not shown in the chat. The type is determined by the server's code only,
/// because members can write any content.
std::optional<ClanMessage> ReadMessage(const ChatEntry& message, const std::string& me, const BadWords& badWords);
/// Combines known messages with a newly fetched history, which has no gaps up to the time when it was fetched. Older
/// known messages are kept only if they connect to the history without a gap.
std::vector<ClanMessage> WithHistory(const std::vector<ClanMessage>& known, const std::vector<ClanMessage>& history);
