#include "online/network/messages.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/device.h"
#include "online/room_event_codes.h"

namespace realtime {
namespace {

/// A client that sends arbitrary messages.
struct RawClient {
    explicit RawClient(TestServer& server)
        : session(server.rooms, server.keys, [this](const std::string& text) { received.push_back(text); })
    {
    }

    void Send(const ClientMessage& message) { session.Handle(ToText(message)); }

    std::vector<std::string> received;
    ClientSession session;
};

const std::string closedByServer =
    ToText(ServerMessage(RoomEvent(event::Closed{DisconnectCause::DisconnectByServerLogic})));
const Hello hello{"stranger", "key"};

TEST(ClientSessionTest, DisconnectsClientsThatViolateProtocol)
{
    using Fault = void (*)(RawClient & client);
    const struct {
        const char* name;
        Fault fault;
    } cases[] = {
        {"invalid message", [](RawClient& client) { client.session.Handle("\xff\x01"); }},
        {"request before hello", [](RawClient& client) { client.Send(Request(request::JoinLobby{})); }},
        {"no user id",
         [](RawClient& client) {
             client.Send(Hello{"", "key"});
         }},
        {"no device key",
         [](RawClient& client) {
             client.Send(Hello{"stranger", ""});
         }},
        {"user id too long",
         [](RawClient& client) {
             client.Send(Hello{std::string(1000, 'a'), "key"});
         }},
        {"user id of the bot",
         [](RawClient& client) {
             client.Send(Hello{"BotPlayer", "key"});
         }},
        {"second hello",
         [](RawClient& client) {
             client.Send(hello);
             client.Send(Hello{"another", "key"});
         }},
        {"message too long",
         [](RawClient& client) {
             client.Send(hello);
             client.Send(Request(request::SendEvent{1, std::string(maxClientMessage, 'a')}));
         }},
        {"too many events",
         [](RawClient& client) {
             client.Send(hello);
             for (int i = 0; i < 1000; ++i)
                 client.Send(Request(request::SendEvent{1, "[]"}));
         }},
        {"too many voice packets",
         [](RawClient& client) {
             client.Send(hello);
             for (int i = 0; i < 1000; ++i)
                 client.Send(Request(request::SendEvent{RoomEventCodes::Voice, "YQ=="}));
         }},
        {"too many rooms",
         [](RawClient& client) {
             client.Send(hello);
             for (int i = 0; i < 20; ++i) {
                 client.Send(Request(request::CreateRoom{std::to_string(i), {}}));
                 client.Send(Request(request::LeaveRoom{}));
             }
         }},
    };
    for (const auto& [name, fault] : cases) {
        SCOPED_TRACE(name);
        TestServer server;
        RawClient client(server);
        fault(client);
        EXPECT_TRUE(client.session.IsOver());
        EXPECT_EQ(client.received.back(), closedByServer);
        const std::size_t count = client.received.size();
        client.Send(Ping{});
        EXPECT_EQ(client.received.size(), count) << "messages are ignored after the end";
        server.now += ClientSession::timeout + 1;
        EXPECT_TRUE(client.session.IsOverdue());
    }
}

TEST(ClientSessionTest, OnlyEqualVersionsMeet)
{
    const std::pair<int, DisconnectCause> cases[] = {{gameVersion - 1, DisconnectCause::GameTooOld},
                                                     {gameVersion + 1, DisconnectCause::ServerTooOld}};
    for (const auto& [version, cause] : cases) {
        TestServer server;
        RawClient client(server);
        client.Send(Hello{"stranger", "key", version});
        EXPECT_EQ(client.received.back(), ToText(ServerMessage(RoomEvent(event::Closed{cause}))));
        EXPECT_EQ(server.rooms.PlayerCount(), 0u);

        ClientSession session(server.rooms, server.keys,
                              [&](const std::string& text) { client.received.push_back(text); },
                              {"", "older.example.org"});
        session.Handle(ToText(Hello{"stranger", "key", version}));
        EXPECT_EQ(client.received.back(), ToText(Redirection{"older.example.org"})) << "other versions are redirected";
    }
}

TEST(ClientSessionTest, OnlySilentClientsAreOverdue)
{
    TestServer server;
    RawClient silent(server), player(server);
    player.Send(hello);
    for (int second = 0; second < 600; ++second, ++server.now) {
        for (int aim = 0; aim < 55; ++aim)
            player.Send(Request(request::SendEvent{RoomEventCodes::Selected, "[18,19,26]"}));
        for (int packet = 0; packet < 17; ++packet)
            player.Send(Request(request::SendEvent{RoomEventCodes::Voice, std::string(160, 'a')}));
    }
    EXPECT_TRUE(silent.session.IsOverdue());
    EXPECT_FALSE(player.session.IsOverdue());
    EXPECT_FALSE(player.session.IsOver());
}

TEST(UserKeysTest, IdIsReleasedAfterLongAbsence)
{
    UserKeys keys([](std::string_view key) { return std::string(key); });
    ASSERT_TRUE(keys.Admit("anna", "a"));
    ASSERT_TRUE(keys.Admit("anna", "a")) << "reconnects before the old connection has ended";
    keys.Leave("anna", 0);
    keys.Update(2 * UserKeys::memory);
    EXPECT_FALSE(keys.Admit("anna", "b")) << "one connection is still open";
    keys.Leave("anna", 2 * UserKeys::memory);
    keys.Update(3 * UserKeys::memory);
    EXPECT_FALSE(keys.Admit("anna", "b"));
    keys.Update(3 * UserKeys::memory + 1);
    EXPECT_TRUE(keys.Admit("anna", "b"));
}

TEST(ClientSessionTest, LimitsPlayerProperties)
{
    TestServer server;
    Device anna(server.rooms, "anna"), omid(server.rooms, "omid");
    anna.client.CreateRoom("sea", {});
    anna.Frame();
    omid.client.JoinRandomRoom({});
    omid.Frame();
    for (int key = 0; key < 100; ++key)
        anna.client.SetPlayerProperties({{std::to_string(key), std::string(1024, 'a')}});
    omid.Frame();
    EXPECT_EQ(omid.client.CurrentRoom()->Find(1)->properties.size(), 31u);
}

} // namespace
} // namespace realtime
