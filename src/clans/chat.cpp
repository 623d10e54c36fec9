#include "clans/chat.h"

#include "app/app.h"
#include "backend/backend.h"
#include "backend/news_socket.h"
#include "backend/operations.h"
#include "clans/components.h"
#include "clans/rules.h"
#include "platform/json.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int longestHistory = 100; // requests to join stand in it, too, and can be many
constexpr std::size_t shownHistory = 25;

} // namespace

void ClanChat::Join(const std::string& clanId)
{
    clan = clanId;
    app.newsSocket.Join(clan);
}

bool ClanChat::Enter(const NakamaChannel& chat)
{
    if (chat.groupId != clan)
        return false;
    channel = chat.id;
    history.Want();
    return true;
}

void ClanChat::Leave()
{
    app.newsSocket.Leave(std::exchange(clan, ""));
    channel.clear();
    history.Drop();
    page.messages.clear();
    page.unheard.clear();
}

bool ClanChat::Say(const std::string& text)
{
    const std::string content = ToText({{"message", text}});
    if (page.isSending ||
        !ReadMessage({.senderId = "me", .content = content, .createTime = "2000-01-01T00:00:00Z"}, "me", badWords))
        return false;
    page.unheard = text;
    page.isSending = !channel.empty();
    Show();
    if (page.isSending)
        app.newsSocket.Say(channel, content, [this](const Answer<NakamaChannelMessage>& sent) {
            page.isSending = false;
            if (sent)
                page.unheard.clear();
            Show();
        });
    return true;
}

void ClanChat::TakeBack(const std::string& messageId)
{
    app.newsSocket.TakeBack(channel, messageId, [](const Answer<NakamaChannelMessage>&) {});
}

bool ClanChat::Hear(const NakamaChannelMessage& message)
{
    if (channel.empty() || message.channelId != channel)
        return false;
    if (message.code == int(ClanMessageType::ChatRemove))
        std::erase_if(page.messages, [&](const ClanMessage& known) { return known.id == message.messageId; });
    if (const auto read = ReadMessage(message, app.session.UserId(), badWords);
        read && !std::ranges::count(page.messages, read->id, &ClanMessage::id))
        page.messages.push_back(*read);
    Show({message.senderId});
    return true;
}

void ClanChat::Update(double seconds)
{
    if (history.Begins(seconds))
        LoadHistory();
}

void ClanChat::LoadHistory()
{
    ListMessages(app.session, channel, longestHistory,
                 [this, from = channel](const Answer<std::vector<NakamaChannelMessage>>& list) {
                     history.Ends(list || from != channel);
                     if (list && from == channel)
                         TakeHistory(*list);
                 });
}

/// The newest message comes first.
void ClanChat::TakeHistory(const std::vector<NakamaChannelMessage>& list)
{
    const std::string me = app.session.UserId();
    std::vector<ClanMessage> read;
    std::vector<std::string> senders;
    for (const NakamaChannelMessage& message : list)
        if (const auto one = ReadMessage(message, me, badWords)) {
            read.push_back(*one);
            senders.push_back(one->senderId);
        }
    // The text arrived, though its answer did not.
    const auto isSaid = [&](const ClanMessage& message) {
        return message.senderId == me && message.text == page.unheard &&
            !std::ranges::count(page.messages, message.id, &ClanMessage::id);
    };
    if (!page.isSending && std::ranges::any_of(read, isSaid))
        page.unheard.clear();
    if (page.messages.empty() && read.size() > shownHistory)
        read.resize(shownHistory);
    std::ranges::reverse(read);
    page.messages = WithHistory(page.messages, read);
    Show(senders);
}

void ClanChat::Show(const std::vector<std::string>& senders)
{
    app.core.Replace<ShownClans>(&page);
    if (!senders.empty())
        app.backend.profiles.Fetch(senders, [this](bool) { Show(); });
}
