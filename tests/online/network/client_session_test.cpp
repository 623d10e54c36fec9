#include "online/network/messages.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/device.h"
#include "online/room_event_codes.h"

namespace realtime {
namespace {

/// A client that sends arbitrary messages.
struct Stranger {
    explicit Stranger(TestServer& server)
        : session(server.rooms, server.keys, [this](const std::string& text) { heard.push_back(text); })
    {
    }

    void Say(const ClientMessage& message) { session.Handle(ToText(message)); }

    std::vector<std::string> heard;
    ClientSession session;
};

const std::string sentAway = ToText(ServerMessage(RoomEvent(event::Closed{DisconnectCause::DisconnectByServerLogic})));
const Hello hello{"stranger", "key"};

TEST(ClientSessionTest, DisconnectsClientsThatViolateProtocol)
{
    using Fault = void (*)(Stranger & stranger);
    const struct {
        const char* name;
        Fault fault;
    } cases[] = {
        {"invalid message", [](Stranger& stranger) { stranger.session.Handle("\xff\x01"); }},
        {"request before hello", [](Stranger& stranger) { stranger.Say(Request(request::JoinLobby{})); }},
        {"no user id",
         [](Stranger& stranger) {
             stranger.Say(Hello{"", "key"});
         }},
        {"no device key",
         [](Stranger& stranger) {
             stranger.Say(Hello{"stranger", ""});
         }},
        {"user id too long",
         [](Stranger& stranger) {
             stranger.Say(Hello{std::string(1000, 'a'), "key"});
         }},
        {"user id of the bot",
         [](Stranger& stranger) {
             stranger.Say(Hello{"BotPlayer", "key"});
         }},
        {"second hello",
         [](Stranger& stranger) {
             stranger.Say(hello);
             stranger.Say(Hello{"another", "key"});
         }},
        {"message too long",
         [](Stranger& stranger) {
             stranger.Say(hello);
             stranger.Say(Request(request::SendEvent{1, std::string(maxClientMessage, 'a')}));
         }},
        {"too many events",
         [](Stranger& stranger) {
             stranger.Say(hello);
             for (int i = 0; i < 1000; ++i)
                 stranger.Say(Request(request::SendEvent{1, "[]"}));
         }},
        {"too many voice packets",
         [](Stranger& stranger) {
             stranger.Say(hello);
             for (int i = 0; i < 1000; ++i)
                 stranger.Say(Request(request::SendEvent{RoomEventCodes::Voice, "YQ=="}));
         }},
        {"too many rooms",
         [](Stranger& stranger) {
             stranger.Say(hello);
             for (int i = 0; i < 20; ++i) {
                 stranger.Say(Request(request::CreateRoom{std::to_string(i), {}}));
                 stranger.Say(Request(request::LeaveRoom{}));
             }
         }},
    };
    for (const auto& [name, fault] : cases) {
        SCOPED_TRACE(name);
        TestServer server;
        Stranger stranger(server);
        fault(stranger);
        EXPECT_TRUE(stranger.session.IsOver());
        EXPECT_EQ(stranger.heard.back(), sentAway);
        const std::size_t said = stranger.heard.size();
        stranger.Say(Ping{});
        EXPECT_EQ(stranger.heard.size(), said) << "messages are ignored after the end";
        server.now += ClientSession::timeout + 1;
        EXPECT_TRUE(stranger.session.IsOverdue());
    }
}

TEST(ClientSessionTest, OnlyEqualVersionsMeet)
{
    const std::pair<int, DisconnectCause> cases[] = {{gameVersion - 1, DisconnectCause::GameTooOld},
                                                     {gameVersion + 1, DisconnectCause::ServerTooOld}};
    for (const auto& [version, cause] : cases) {
        TestServer server;
        Stranger stranger(server);
        stranger.Say(Hello{"stranger", "key", version});
        EXPECT_EQ(stranger.heard.back(), ToText(ServerMessage(RoomEvent(event::Closed{cause}))));
        EXPECT_EQ(server.rooms.PlayerCount(), 0u);

        ClientSession session(server.rooms, server.keys,
                              [&](const std::string& text) { stranger.heard.push_back(text); },
                              {"", "older.example.org"});
        session.Handle(ToText(Hello{"stranger", "key", version}));
        EXPECT_EQ(stranger.heard.back(), ToText(Redirection{"older.example.org"})) << "other versions are redirected";
    }
}

TEST(ClientSessionTest, OnlySilentClientsAreOverdue)
{
    TestServer server;
    Stranger silent(server), player(server);
    player.Say(hello);
    for (int second = 0; second < 600; ++second, ++server.now) {
        for (int aim = 0; aim < 55; ++aim)
            player.Say(Request(request::SendEvent{RoomEventCodes::Selected, "[18,19,26]"}));
        for (int packet = 0; packet < 17; ++packet)
            player.Say(Request(request::SendEvent{RoomEventCodes::Voice, std::string(160, 'a')}));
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
