#include "online/network/visit.h"

#include "online/network/messages.h"
#include "online/network/user_keys.h"
#include "online/realtime/rooms.h"

#include <algorithm>

namespace realtime {

namespace {

// A player who drags the aim over the board sends up to one message a frame. A network that was stuck delivers at once
// what gathered until the client was given up.
constexpr double wordsPerSecond = 60;
constexpr double mostWords = wordsPerSecond * Rooms::silenceLimit;
constexpr double wordLength = 1024; ///< A longer message costs several.
constexpr double roomPrice = 60;    ///< An empty room outlives its creator's interest.

constexpr std::size_t longestUserId = 128;
constexpr std::size_t longestKey = 128;

} // namespace

/// Takes one message.
struct Visit::Desk {
    Visit& visit;

    void operator()(const Hello& hello) const
    {
        if (!visit.userId.empty() || hello.userId.empty() || hello.userId.size() > longestUserId || hello.key.empty() ||
            hello.key.size() > longestKey)
            return visit.Refuse();
        if (!visit.keys.Admit(hello.userId, hello.key))
            return visit.Deliver(news::Refused{"This user id belongs to another device"});
        visit.userId = hello.userId;
        visit.connection = visit.rooms.Open(hello.userId, [&visit = visit](const News& news) { visit.Deliver(news); });
    }

    void operator()(const Ping& ping) const
    {
        visit.rooms.SignOfLife(visit.connection);
        visit.send(ToText(Pong{ping.sent, visit.rooms.ServerTime()}));
    }

    void operator()(const Request& request) const
    {
        if (!visit.connection)
            return visit.Refuse();
        if (std::holds_alternative<request::CreateRoom>(request))
            visit.words -= roomPrice;
        visit.rooms.Take(visit.connection, request);
    }
};

Visit::Visit(Rooms& rooms, UserKeys& keys, std::function<void(const std::string&)> send)
    : rooms(rooms), keys(keys), send(std::move(send)), since(rooms.ServerTime()), words(mostWords), lastWord(since)
{
}

Visit::~Visit()
{
    rooms.Close(connection);
    if (!userId.empty())
        keys.Leave(userId, rooms.ServerTime());
}

void Visit::Take(std::string_view text)
{
    if (isOver)
        return;
    const auto message = MayTalk(text.size()) ? ParseClientMessage(text) : std::nullopt;
    if (message)
        std::visit(Desk{*this}, *message);
    else
        Refuse();
}

bool Visit::IsOverdue() const { return (isOver || !connection) && rooms.ServerTime() - since > patience; }

bool Visit::MayTalk(std::size_t length)
{
    const double now = rooms.ServerTime();
    words = std::min(words + (now - lastWord) * wordsPerSecond, mostWords);
    lastWord = now;
    words -= 1 + static_cast<double>(length) / wordLength;
    return words >= 0 && length <= maxClientMessage;
}

void Visit::Deliver(const News& news)
{
    send(ToText(news));
    if (std::holds_alternative<news::Closed>(news) || std::holds_alternative<news::Refused>(news)) {
        isOver = true;
        since = rooms.ServerTime();
    }
}

void Visit::Refuse()
{
    if (connection)
        rooms.Remove(connection);
    else
        Deliver(news::Closed{DisconnectCause::DisconnectByServerLogic});
}

} // namespace realtime
