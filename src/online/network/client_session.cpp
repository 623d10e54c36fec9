#include "online/network/client_session.h"

#include "match/room_properties.h"
#include "online/network/user_keys.h"
#include "online/realtime/rooms.h"
#include "online/room_event_codes.h"

#include <algorithm>

namespace realtime {

namespace {

// Dragging the aim sends up to one message per frame. A stalled network later delivers everything at once that was sent
// until the client gave up.
constexpr double messagesPerSecond = 60;
constexpr double packetsPerSecond = 20; // voice packets; a speaking player sends 17
constexpr double longestSilence = Rooms::silenceLimit;
constexpr double messageLength = 1024; ///< Longer messages count as several.
constexpr double roomPrice = 60;       ///< High, because an empty room remains after its creator has left.

constexpr std::size_t longestUserId = 128;
constexpr std::size_t longestKey = 128;

bool IsProper(const Hello& hello)
{
    return !hello.userId.empty() && hello.userId.size() <= longestUserId && hello.userId != botUserId &&
        !hello.key.empty() && hello.key.size() <= longestKey;
}

/// Whether a room could not be created or found because the server is full.
bool MeansServerIsFull(const RoomEvent& event)
{
    const auto* join = std::get_if<event::JoinRandomRoomFailed>(&event);
    const auto* creation = std::get_if<event::CreateRoomFailed>(&event);
    return (join && join->reason == Refusal::Full) || (creation && creation->reason == Refusal::Full);
}

bool IsVoice(const ClientMessage& message)
{
    const auto* request = std::get_if<Request>(&message);
    const auto* event = request ? std::get_if<request::SendEvent>(request) : nullptr;
    return event && event->code == RoomEventCodes::Voice;
}

bool IsLastMessage(const ServerMessage& message)
{
    const RoomEvent* event = std::get_if<RoomEvent>(&message);
    return std::holds_alternative<Redirection>(message) ||
        (event && (std::holds_alternative<event::Closed>(*event) || std::holds_alternative<event::Refused>(*event)));
}

} // namespace

/// Handles one message.
struct ClientSession::MessageHandler {
    ClientSession& session;

    void operator()(const Hello& hello) const
    {
        if (!session.userId.empty() || !IsProper(hello))
            return session.Refuse("invalid hello");
        if (hello.version != gameVersion)
            return session.Redirect(hello.version < gameVersion ? DisconnectCause::GameTooOld
                                                                : DisconnectCause::ServerTooOld);
        if (!session.keys.Admit(hello.userId, hello.key))
            return session.Deliver(event::Refused{"This user id belongs to another device"});
        session.userId = hello.userId;
        session.connection = session.rooms.Open(
            hello.userId, [&session = session](const RoomEvent& event) { session.Deliver(event); },
            session.addresses.from);
    }

    void operator()(const Ping& ping) const
    {
        session.rooms.KeepAlive(session.connection);
        session.SendMessage(Pong{ping.sent, session.rooms.ServerTime()});
    }

    void operator()(const Request& request) const
    {
        if (!session.connection)
            return session.Refuse("request before hello");
        if (std::holds_alternative<request::CreateRoom>(request))
            session.messages.left -= roomPrice;
        session.rooms.Handle(session.connection, request);
        if (session.isOver)
            session.rooms.Close(session.connection);
    }
};

ClientSession::ClientSession(Rooms& rooms, UserKeys& keys, std::function<void(const std::string&)> send,
                             Addresses addresses)
    : rooms(rooms),
      keys(keys),
      send(std::move(send)),
      addresses(std::move(addresses)),
      since(rooms.ServerTime()),
      messages{messagesPerSecond, messagesPerSecond * longestSilence, since},
      voice{packetsPerSecond, packetsPerSecond * longestSilence, since}
{
}

ClientSession::~ClientSession()
{
    rooms.Close(connection);
    if (!userId.empty())
        keys.Leave(userId, rooms.ServerTime());
}

void ClientSession::Handle(std::string_view text)
{
    if (isOver)
        return;
    ++rooms.statistics.messages;
    const auto message = text.size() <= maxClientMessage ? ParseClientMessage(text) : std::nullopt;
    if (!message)
        Refuse("invalid message");
    else if (!IsWithinRateLimit(*message, text.size()))
        Refuse("message rate exceeded");
    else
        std::visit(MessageHandler{*this}, *message);
}

bool ClientSession::IsOverdue() const { return (isOver || !connection) && rooms.ServerTime() - since > timeout; }

bool ClientSession::RateLimit::Allow(double amount, double now)
{
    left = std::min(left + (now - since) * perSecond, perSecond * longestSilence) - amount;
    since = now;
    return left >= 0;
}

bool ClientSession::IsWithinRateLimit(const ClientMessage& message, std::size_t length)
{
    return (IsVoice(message) ? voice : messages)
        .Allow(1 + static_cast<double>(length) / messageLength, rooms.ServerTime());
}

void ClientSession::SendMessage(const ServerMessage& message)
{
    ++rooms.statistics.messages;
    const std::string text = ToText(message);
    if (const RoomEvent* event = std::get_if<RoomEvent>(&message);
        event && std::holds_alternative<event::JoinedRoom>(*event))
        // This answer is long, and a short request is enough to get it again.
        messages.left -= static_cast<double>(text.size()) / messageLength;
    send(text);
    if (!IsLastMessage(message))
        return;
    isOver = true;
    since = rooms.ServerTime();
}

void ClientSession::Deliver(const RoomEvent& event)
{
    if (MeansServerIsFull(event))
        return Redirect(DisconnectCause::ServerFull);
    if (const auto* refused = std::get_if<event::Refused>(&event))
        ++rooms.statistics.refusals[refused->message];
    SendMessage(event);
}

void ClientSession::Redirect(DisconnectCause cause)
{
    ++rooms.statistics.refusals[std::string(Name(cause))];
    if (addresses.next.empty())
        SendMessage(RoomEvent(event::Closed{cause}));
    else
        SendMessage(Redirection{addresses.next});
}

void ClientSession::Refuse(const std::string& reason)
{
    ++rooms.statistics.refusals[reason];
    if (connection)
        rooms.Remove(connection);
    else
        SendMessage(RoomEvent(event::Closed{DisconnectCause::DisconnectByServerLogic}));
}

} // namespace realtime
