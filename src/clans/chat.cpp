#include "clans/chat.h"

#include "app/app.h"
#include "app/writing.h"
#include "backend/accounts_socket.h"
#include "backend/backend.h"
#include "backend/operations.h"
#include "clans/components.h"
#include "clans/rules.h"
#include "platform/json.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int historyLength = 100; // at most half of them are events, because servers delete older ones
constexpr int shownTexts = 25;     // from the history, including the events between them
constexpr int mostOfAKind = 50;    // for texts, and separately for all other events

int TextsIn(const std::vector<ClanMessage>& messages)
{
    return int(std::ranges::count(messages, ClanMessageType::ChatMessage, &ClanMessage::type));
}

/// Removes the oldest messages. Events never displace texts, however many people join and leave.
void Shorten(std::vector<ClanMessage>& messages)
{
    int texts = TextsIn(messages) - mostOfAKind, events = int(messages.size()) - TextsIn(messages) - mostOfAKind;
    std::erase_if(messages, [&](const ClanMessage& message) {
        return (message.type == ClanMessageType::ChatMessage ? texts : events)-- > 0;
    });
}

} // namespace

void ClanChat::Join(const std::string& clanId)
{
    clan = clanId;
    app.accountsSocket.Join(clan);
}

bool ClanChat::Enter(const ChatChannel& chat)
{
    if (chat.groupId != clan)
        return false;
    channel = chat.id;
    history.Request();
    return true;
}

void ClanChat::Leave()
{
    app.accountsSocket.Leave(std::exchange(clan, ""));
    channel.clear();
    history.Cancel();
    page.messages.clear();
    page.pendingText.clear();
}

bool ClanChat::Say(const std::string& text)
{
    if (page.isSending || SanitizeText(text).empty())
        return false;
    page.pendingText = text;
    page.isSending = !channel.empty();
    Show();
    if (page.isSending)
        app.accountsSocket.Say(channel, ToText({{"message", text}}), [this](const Response<ChatEntry>& sent) {
            page.isSending = false;
            if (sent)
                page.pendingText.clear();
            Show();
        });
    return true;
}

void ClanChat::DeleteMessage(const std::string& messageId)
{
    app.accountsSocket.DeleteMessage(channel, messageId, [](const Response<ChatEntry>&) {});
}

bool ClanChat::Handle(const ChatEntry& message)
{
    if (channel.empty() || message.channelId != channel)
        return false;
    if (message.code == int(ClanMessageType::ChatRemove))
        std::erase_if(page.messages, [&](const ClanMessage& known) { return known.id == message.messageId; });
    if (const auto read = ReadMessage(message, app.session.UserId(), badWords);
        read && !std::ranges::count(page.messages, read->id, &ClanMessage::id))
        page.messages.push_back(*read);
    Shorten(page.messages);
    newSenders.push_back(message.senderId);
    return true;
}

void ClanChat::Update(double seconds)
{
    if (history.TryStart(seconds))
        LoadHistory();
    if (!newSenders.empty())
        Show(std::exchange(newSenders, {}));
}

void ClanChat::LoadHistory()
{
    ListMessages(app.session, channel, historyLength,
                 [this, from = channel](const Response<std::vector<ChatEntry>>& past) {
                     const bool isLeft = from != channel;
                     history.Finish(past || isLeft);
                     if (past && !isLeft)
                         ApplyHistory(*past);
                 });
}

/// `past` is ordered from newest to oldest.
void ClanChat::ApplyHistory(const std::vector<ChatEntry>& past)
{
    std::vector<ClanMessage> read;
    for (const ChatEntry& message : past)
        if (const auto one = ReadMessage(message, app.session.UserId(), badWords))
            read.push_back(*one);
    // The text was delivered, although its response was lost.
    const auto isSaid = [&, said = SanitizeText(page.pendingText)](const ClanMessage& message) {
        return message.senderId == app.session.UserId() && message.text == said &&
            !std::ranges::count(page.messages, message.id, &ClanMessage::id);
    };
    if (!page.isSending && std::ranges::any_of(read, isSaid))
        page.pendingText.clear();
    while (page.messages.empty() && TextsIn(read) > shownTexts)
        read.pop_back();
    std::ranges::reverse(read);
    page.messages = WithHistory(page.messages, read);
    Shorten(page.messages);
    std::vector<std::string> senders;
    for (const ClanMessage& message : page.messages)
        senders.push_back(message.senderId);
    Show(senders);
}

void ClanChat::Show(const std::vector<std::string>& senders)
{
    app.core.Replace<ShownClans>(&page);
    if (!senders.empty())
        app.backend.profiles.Fetch(senders, [this](bool) { Show(); });
}
