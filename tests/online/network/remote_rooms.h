#pragma once

#include "match/match_referee.h"
#include "online/network/client_session.h"
#include "online/network/remote_link.h"
#include "online/network/user_keys.h"
#include "online/realtime/rooms.h"
#include "platform/web_socket.h"

namespace realtime {

/// A server without networking. Tests advance its time.
struct TestServer {
    explicit TestServer(std::size_t players = 100,
                        const MakeReferee& referees = MatchReferees(Opposition::Person, Random(1)))
        : rooms([this] { return now; }, referees, {players})
    {
    }

    double now = 100;
    std::string next; ///< The next server in the chain.
    Rooms rooms;
    UserKeys keys{[](std::string_view key) { return "hash of " + std::string(key); }};
};

/// A connection to a `TestServer`. Tests can interrupt it, or send messages in the server's place.
struct TestSocket final : WebSocket {
    explicit TestSocket(TestServer& server) : server(server) {}

    void Open(const std::string& url, const std::string&) override
    {
        arrived.clear();
        const auto other = others.find(url);
        state = url.find("nowhere") == url.npos ? reach : State::Unresolved;
        session.reset();
        if (state != State::Open)
            return;
        const auto hear = [this](const std::string& text) {
            arrived.push_back(text);
            received.push_back(text);
        };
        TestServer& reached = other == others.end() ? server : *other->second;
        session = std::make_unique<ClientSession>(reached.rooms, reached.keys, hear,
                                                  ClientSession::Addresses{"", reached.next});
    }
    void Send(std::string_view text) override
    {
        sent.emplace_back(text);
        if (isStalled)
            delayed.emplace_back(text);
        else if (session)
            session->Handle(text);
    }
    void Close() override
    {
        session.reset();
        state = State::Lost;
    }
    std::vector<std::string> Receive() override
    {
        return isStalled ? std::vector<std::string>() : std::exchange(arrived, {});
    }
    State Now() const override { return state; }

    void Resume()
    {
        isStalled = false;
        for (const std::string& text : std::exchange(delayed, {}))
            session->Handle(text);
    }

    TestServer& server;
    std::map<std::string, TestServer*> others; ///< By URL.
    State reach = State::Open;
    State state = State::Lost;
    bool isStalled = false; ///< Nothing is delivered in either direction while this is set.
    std::unique_ptr<ClientSession> session;
    std::vector<std::string> arrived, delayed;
    std::vector<std::string> sent, received; ///< All messages so far.
};

} // namespace realtime
