#include "clans/rules.h"

#include "app/time_text.h"
#include "app/writing.h"
#include "backend/names.h"
#include "clans/bad_words.h"
#include "platform/json.h"

#include <algorithm>
#include <functional>

namespace {

constexpr std::size_t shortestName = 3, longestName = 20, longestDescription = 250, longestLine = 50, longestText = 500;

/// Reads a field of a chat message's content, which members can write freely.
template <class T>
T Said(const ChatEntry& message, const char* member)
{
    return ReadJson<T>(message.content, member).value_or(T());
}

bool IsRequest(const ChatEntry& message)
{
    return message.code == int(ClanMessageType::ChatMessage) &&
        Said<int>(message, "type") == int(ClanMessageType::RequestJoinClan);
}

int Number(const std::string& text, int otherwise) { return std::max(ValueOf<int>(text).value_or(otherwise), 0); }

} // namespace

ClanRights RightsOver(RolesEnum own, RolesEnum other)
{
    using enum RolesEnum;
    if (own > Admin || other > JoinRequest || (own == Admin && other == Superadmin))
        return {};
    return {.promote = other == Member || (other == Admin && own == Superadmin),
            .demote = other <= Admin,
            .kick = other == Member || other == JoinRequest};
}

Clan ReadClan(const Group& group)
{
    return {.id = group.id,
            .name = InOneLine(FirstLetters(SanitizeText(UnprefixGameId(group.name)), longestName)),
            .description = std::string(FirstLetters(SanitizeText(group.description), longestDescription)),
            .province = group.langTag,
            .badge = Number(group.avatarUrl, 0),
            .level = Number(ReadJson<std::string>(group.metadata, "requiredLevel").value_or(""), 1),
            .isOpen = group.open,
            .members = group.edgeCount,
            .seats = group.maxCount,
            .isFull = group.edgeCount >= group.maxCount};
}

std::string ClanMetadata(int requiredLevel) { return ToText({{"requiredLevel", std::to_string(requiredLevel)}}); }

std::vector<NewClanError> Validate(const NewClan& newClan, const BadWords& badWords)
{
    const std::size_t nameLength = ToLetters(SanitizeText(newClan.name)).size(),
                      descriptionLength = ToLetters(SanitizeText(newClan.description)).size();
    std::vector<NewClanError> errors;
    if (badWords.IsBadWord(newClan.name))
        errors.push_back(NewClanError::NameWords);
    else if (nameLength < shortestName || nameLength > longestName)
        errors.push_back(NewClanError::NameLength);
    if (descriptionLength == 0 || descriptionLength > longestDescription)
        errors.push_back(NewClanError::DescriptionMissing);
    else if (badWords.IsBadWord(newClan.description))
        errors.push_back(NewClanError::DescriptionWords);
    return errors;
}

std::string InLines(const std::string& description)
{
    std::string lines;
    std::size_t length = 0; // length of the last line
    for (std::size_t at = 0; at <= description.size();) {
        const std::size_t end = std::min(description.find(' ', at), description.size());
        const std::string word = description.substr(at, end - at);
        const std::size_t letters = ToLetters(word).size();
        if (length > 0) {
            const bool isFull = length + 1 + letters > longestLine;
            lines += isFull ? '\n' : ' ';
            length = isFull ? 0 : length + 1;
        }
        lines += word;
        length += letters;
        at = end + 1;
    }
    return lines;
}

bool ChangesMembers(const ChatEntry& message)
{
    const auto type = ClanMessageType(message.code);
    return (type >= ClanMessageType::JoinedGroup && type <= ClanMessageType::DemotedinGroup) || IsRequest(message);
}

std::optional<ClanMessage> ReadMessage(const ChatEntry& message, const std::string& me, const BadWords& badWords)
{
    using enum ClanMessageType;
    const auto type = ClanMessageType(message.code);
    const auto time = ParseTime(message.createTime);
    if (!time || type == ChatUpdate || type == ChatRemove || type == BannedinGroup || type < ChatMessage ||
        type > DemotedinGroup || IsRequest(message))
        return std::nullopt;
    ClanMessage read{message.messageId, type, message.senderId, "", *time};
    if (type != ChatMessage)
        return read;
    read.text = FirstLetters(SanitizeText(Said<std::string>(message, "message")), longestText);
    read.isHidden = badWords.IsBadWord(read.text);
    if (read.text.empty() || (read.isHidden && read.senderId != me))
        return std::nullopt;
    return read;
}

std::vector<ClanMessage> WithHistory(const std::vector<ClanMessage>& known, const std::vector<ClanMessage>& history)
{
    if (history.empty())
        return known;
    const auto isListed = [&history](const ClanMessage& message) {
        return std::ranges::count(history, message.id, &ClanMessage::id) > 0;
    };
    const auto meeting = std::ranges::find(known, history.front().id, &ClanMessage::id);
    const auto rest = meeting == known.end() ? known.begin() : meeting;
    std::vector<ClanMessage> all;
    std::copy_if(known.begin(), rest, std::back_inserter(all), std::not_fn(isListed));
    all.insert(all.end(), history.begin(), history.end());
    std::copy_if(rest, known.end(), std::back_inserter(all),
                 [&](const ClanMessage& message) { return message.time >= history.back().time && !isListed(message); });
    return all;
}
