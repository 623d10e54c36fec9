#include "online/network/visit.h"

#include "match/room_properties.h"
#include "online/network/user_keys.h"
#include "online/realtime/rooms.h"
#include "online/room_event_codes.h"

#include <algorithm>

namespace realtime {

namespace {

// Dragging the aim sends up to one message per frame. A stalled network later delivers everything at once that was sent
// until the client gave up.
constexpr double wordsPerSecond = 60;
constexpr double packetsPerSecond = 20; // voice packets; a speaking player sends 17
constexpr double longestSilence = Rooms::silenceLimit;
constexpr double wordLength = 1024; ///< Longer messages count as several.
constexpr double roomPrice = 60;    ///< High, because an empty room remains after its creator has left.

constexpr std::size_t longestUserId = 128;
constexpr std::size_t longestKey = 128;

bool IsProper(const Hello& hello)
{
    return !hello.userId.empty() && hello.userId.size() <= longestUserId && hello.userId != botUserId &&
        !hello.key.empty() && hello.key.size() <= longestKey;
}

/// Whether a room could not be created or found because the server is full.
bool TellsOfNoSpace(const News& news)
{
    const auto* join = std::get_if<news::JoinRandomRoomFailed>(&news);
    const auto* creation = std::get_if<news::CreateRoomFailed>(&news);
    return (join && join->reason == Refusal::Full) || (creation && creation->reason == Refusal::Full);
}

bool IsSpeech(const ClientMessage& message)
{
    const auto* request = std::get_if<Request>(&message);
    const auto* event = request ? std::get_if<request::SendEvent>(request) : nullptr;
    return event && event->code == RoomEventCodes::Voice;
}

bool IsLastWord(const ServerMessage& message)
{
    const News* news = std::get_if<News>(&message);
    return std::holds_alternative<SentOn>(message) ||
        (news && (std::holds_alternative<news::Closed>(*news) || std::holds_alternative<news::Refused>(*news)));
}

} // namespace

/// Handles one message.
struct Visit::Desk {
    Visit& visit;

    void operator()(const Hello& hello) const
    {
        if (!visit.userId.empty() || !IsProper(hello))
            return visit.Refuse("invalid hello");
        if (hello.version != gameVersion)
            return visit.SendOn(hello.version < gameVersion ? DisconnectCause::GameTooOld
                                                            : DisconnectCause::ServerTooOld);
        if (!visit.keys.Admit(hello.userId, hello.key))
            return visit.Deliver(news::Refused{"This user id belongs to another device"});
        visit.userId = hello.userId;
        visit.connection = visit.rooms.Open(
            hello.userId, [&visit = visit](const News& news) { visit.Deliver(news); }, visit.way.from);
    }

    void operator()(const Ping& ping) const
    {
        visit.rooms.SignOfLife(visit.connection);
        visit.Say(Pong{ping.sent, visit.rooms.ServerTime()});
    }

    void operator()(const Request& request) const
    {
        if (!visit.connection)
            return visit.Refuse("request before hello");
        if (std::holds_alternative<request::CreateRoom>(request))
            visit.words.left -= roomPrice;
        visit.rooms.Handle(visit.connection, request);
        if (visit.isOver)
            visit.rooms.Close(visit.connection);
    }
};

Visit::Visit(Rooms& rooms, UserKeys& keys, std::function<void(const std::string&)> send, Way way)
    : rooms(rooms),
      keys(keys),
      send(std::move(send)),
      way(std::move(way)),
      since(rooms.ServerTime()),
      words{wordsPerSecond, wordsPerSecond * longestSilence, since},
      speech{packetsPerSecond, packetsPerSecond * longestSilence, since}
{
}

Visit::~Visit()
{
    rooms.Close(connection);
    if (!userId.empty())
        keys.Leave(userId, rooms.ServerTime());
}

void Visit::Handle(std::string_view text)
{
    if (isOver)
        return;
    ++rooms.tally.messages;
    const auto message = text.size() <= maxClientMessage ? ParseClientMessage(text) : std::nullopt;
    if (!message)
        Refuse("invalid message");
    else if (!MayTalk(*message, text.size()))
        Refuse("message rate exceeded");
    else
        std::visit(Desk{*this}, *message);
}

bool Visit::IsOverdue() const { return (isOver || !connection) && rooms.ServerTime() - since > patience; }

bool Visit::Allowance::Spend(double amount, double now)
{
    left = std::min(left + (now - since) * perSecond, perSecond * longestSilence) - amount;
    since = now;
    return left >= 0;
}

bool Visit::MayTalk(const ClientMessage& message, std::size_t length)
{
    return (IsSpeech(message) ? speech : words).Spend(1 + static_cast<double>(length) / wordLength, rooms.ServerTime());
}

void Visit::Say(const ServerMessage& message)
{
    ++rooms.tally.messages;
    const std::string text = ToText(message);
    if (const News* news = std::get_if<News>(&message); news && std::holds_alternative<news::JoinedRoom>(*news))
        // This answer is long, and a short request is enough to get it again.
        words.left -= static_cast<double>(text.size()) / wordLength;
    send(text);
    if (!IsLastWord(message))
        return;
    isOver = true;
    since = rooms.ServerTime();
}

void Visit::Deliver(const News& news)
{
    if (TellsOfNoSpace(news))
        return SendOn(DisconnectCause::ServerFull);
    if (const auto* refused = std::get_if<news::Refused>(&news))
        ++rooms.tally.refusals[refused->message];
    Say(news);
}

void Visit::SendOn(DisconnectCause cause)
{
    ++rooms.tally.refusals[std::string(Name(cause))];
    if (way.next.empty())
        Say(News(news::Closed{cause}));
    else
        Say(SentOn{way.next});
}

void Visit::Refuse(const std::string& reason)
{
    ++rooms.tally.refusals[reason];
    if (connection)
        rooms.Remove(connection);
    else
        Say(News(news::Closed{DisconnectCause::DisconnectByServerLogic}));
}

} // namespace realtime
