#include "online/network/remote_link.h"

#include "online/network/messages.h"
#include "platform/server_url.h"
#include "platform/web_socket.h"

#include <algorithm>
#include <limits>
#include <optional>

namespace realtime {

namespace {

constexpr double longestOpening = 5;
constexpr double pingInterval = 1;
constexpr double silenceLimit = 10;
constexpr int mostServers = 8; // limits redirections, in case they form a loop

/// Estimates the server's time from the ping with the shortest round trip.
class SharedClock {
public:
    void Update(const Pong& pong, double now)
    {
        const double roundTrip = now - pong.sent;
        if (roundTrip < 0 || roundTrip > shortestRoundTrip)
            return;
        shortestRoundTrip = roundTrip;
        ahead = pong.serverTime + roundTrip / 2 - now;
    }

    bool IsSet() const { return shortestRoundTrip < std::numeric_limits<double>::infinity(); }

    /// Never runs backwards, even when a better estimate would require it.
    double At(double now) const { return IsSet() ? latest = std::max(latest, now + ahead) : now; }

private:
    double shortestRoundTrip = std::numeric_limits<double>::infinity();
    double ahead = 0;
    mutable double latest = -std::numeric_limits<double>::infinity();
};

class RemoteLink final : public Link {
public:
    RemoteLink(realtime::Server server, std::unique_ptr<WebSocket> socket, std::function<double()> seconds)
        : firstServer(std::move(server)), socket(std::move(socket)), seconds(std::move(seconds))
    {
    }

    void Open(const std::string& userId, const std::string& at) override
    {
        this->userId = userId;
        isWelcome = false;
        servers = 0;
        roomRequest.reset();
        ConnectTo(at.empty() ? firstServer.name : at);
    }

    void Send(const Request& request) override
    {
        if (std::holds_alternative<request::JoinRandomRoom>(request) ||
            std::holds_alternative<request::CreateRoom>(request))
            roomRequest = request;
        socket->Send(ToText(request));
    }

    void Close() override
    {
        stage = Stage::Closed;
        socket->Close();
    }

    std::vector<RoomEvent> Receive() override;

    double ServerTime() const override { return clock.At(seconds()); }
    std::string Server() const override { return server; }

private:
    enum class Stage { Closed, Opening, HelloSent, Welcomed };

    void ConnectTo(const std::string& where);
    void Ask();
    void FollowRedirection(const std::string& to, std::vector<RoomEvent>& events);
    void Handle(const std::string& text, std::vector<RoomEvent>& events);
    void End(DisconnectCause cause, std::vector<RoomEvent>& events);
    void LookForFailure(std::vector<RoomEvent>& events);

    realtime::Server firstServer;
    std::unique_ptr<WebSocket> socket;
    std::function<double()> seconds;
    std::string userId;
    std::string server;                 ///< The current one.
    int servers = 0;                    ///< Number of servers tried for this connection.
    bool isWelcome = false;             ///< Whether the client knows that it is connected.
    std::optional<Request> roomRequest; ///< The last request for a room, to be repeated after a redirection.
    Stage stage = Stage::Closed;
    double lastHeard = 0; ///< Initially the time when the connection was opened.
    double lastPing = 0;
    SharedClock clock;
};

std::vector<RoomEvent> RemoteLink::Receive()
{
    std::vector<RoomEvent> events;
    if (stage == Stage::Opening && socket->Now() == WebSocket::State::Open) {
        stage = Stage::HelloSent;
        Ask(); // ping first, so that the time is known when the client is welcomed
        socket->Send(ToText(Hello{userId, firstServer.deviceKey}));
    }
    if (stage != Stage::Closed)
        for (const std::string& text : socket->Receive())
            if (stage != Stage::Closed && stage != Stage::Opening)
                Handle(text, events);
    if (stage != Stage::Closed && events.empty()) // the game first has to handle what arrived before the failure
        LookForFailure(events);
    if (stage == Stage::Welcomed && seconds() - lastPing >= pingInterval)
        Ask();
    return events;
}

void RemoteLink::ConnectTo(const std::string& where)
{
    server = where;
    ++servers;
    stage = Stage::Opening;
    lastHeard = seconds();
    clock = {};
    socket->Open(ServerUrl("ws", server, defaultPort));
}

void RemoteLink::FollowRedirection(const std::string& to, std::vector<RoomEvent>& events)
{
    if (isWelcome && !roomRequest)
        return End(DisconnectCause::ConnectionLost, events);
    if (servers == mostServers)
        return End(DisconnectCause::ServerFull, events);
    socket->Close();
    ConnectTo(to);
}

void RemoteLink::Ask()
{
    lastPing = seconds();
    socket->Send(ToText(Ping{lastPing}));
}

void RemoteLink::Handle(const std::string& text, std::vector<RoomEvent>& events)
{
    const auto message = ParseServerMessage(text);
    if (!message)
        return End(DisconnectCause::ConnectionLost, events);
    if (stage == Stage::Welcomed)
        lastHeard = seconds();
    if (const auto* pong = std::get_if<Pong>(&*message))
        return clock.Update(*pong, seconds());
    if (const auto* sent = std::get_if<Redirection>(&*message))
        return FollowRedirection(sent->server, events);

    const RoomEvent& said = std::get<RoomEvent>(*message);
    const bool isFirst = std::holds_alternative<event::Welcomed>(said);
    const bool isEnd = std::holds_alternative<event::Refused>(said) || std::holds_alternative<event::Closed>(said);
    if (!isEnd && isFirst != (stage == Stage::HelloSent))
        return End(DisconnectCause::ConnectionLost, events);
    if (isFirst && isWelcome)
        socket->Send(ToText(*roomRequest)); // repeat the request that caused the redirection
    else
        events.push_back(said);
    if (isEnd)
        return Close();
    stage = Stage::Welcomed;
    lastHeard = seconds();
    isWelcome = true;
}

void RemoteLink::End(DisconnectCause cause, std::vector<RoomEvent>& events)
{
    Close();
    events.push_back(event::Closed{cause});
}

void RemoteLink::LookForFailure(std::vector<RoomEvent>& events)
{
    using enum DisconnectCause;
    const bool wasEstablished = stage == Stage::Welcomed;
    const double silence = seconds() - lastHeard;
    switch (socket->Now()) {
    case WebSocket::State::Unresolved:
        return End(DnsFailureOnConnect, events);
    case WebSocket::State::Refused:
        return End(ConnectionRefused, events);
    case WebSocket::State::Lost:
        return End(wasEstablished ? ConnectionLost : ConnectionRefused, events);
    case WebSocket::State::Resolving:
        if (silence > longestOpening)
            End(DnsFailureOnConnect, events);
        return;
    case WebSocket::State::Connecting:
    case WebSocket::State::Open:
        if (silence > (wasEstablished ? silenceLimit : longestOpening))
            End(wasEstablished ? ClientTimeout : ConnectionRefused, events);
    }
}

} // namespace

std::unique_ptr<Link> LinkTo(Server server, std::unique_ptr<WebSocket> socket, std::function<double()> seconds)
{
    return std::make_unique<RemoteLink>(std::move(server), std::move(socket), std::move(seconds));
}

} // namespace realtime
