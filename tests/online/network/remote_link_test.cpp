#include "online/network/remote_rooms.h"
#include "online/realtime/device.h"

namespace realtime {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

/// A client whose clock differs from the server's.
struct RemoteDevice {
    explicit RemoteDevice(TestServer& server, const std::string& key = "key")
        : socket(new TestSocket(server)),
          device(LinkTo({"", key}, std::unique_ptr<WebSocket>(socket), [&server] { return server.now - 5000; }))
    {
    }

    /// Returns the events of the first frame.
    std::vector<std::string> Connect(const std::string& userId)
    {
        device.client.Connect(userId);
        return device.Frame();
    }

    TestSocket* socket;
    Device device;
};

TEST(RemoteLinkTest, RoomsBehaveAsInProcess)
{
    TestServer server{100, {}};
    RemoteDevice anna(server), omid(server);
    EXPECT_THAT(anna.Connect("anna"), ElementsAre("connected", "connected to master"));
    omid.Connect("omid");
    EXPECT_EQ(anna.device.client.ServerTime(), server.now);

    anna.device.client.CreateRoom("sea", {});
    EXPECT_THAT(anna.device.Frame(), ElementsAre("created room", "joined room"));
    omid.device.client.JoinRandomRoom({});
    EXPECT_THAT(omid.device.Frame(), ElementsAre("joined room"));
    omid.device.client.SetRoomProperties({{"2", "omid"}});
    omid.device.client.SendEvent(1, "[3]");
    EXPECT_THAT(anna.device.Frame(), ElementsAre("entered: 2", "room: 2=omid", "event 1: [3]"));
    omid.device.client.Disconnect();
    EXPECT_THAT(omid.device.Frame(), ElementsAre("disconnected: DisconnectByClientLogic"));
    EXPECT_THAT(anna.device.Frame(), ElementsAre("left: 2 inactive"));
    omid.Connect("omid");
    omid.device.client.RejoinRoom("sea");
    EXPECT_THAT(omid.device.Frame(), ElementsAre("joined room"));
    EXPECT_EQ(omid.device.Property("2"), "omid");
}

TEST(RemoteLinkTest, ReportsReasonOfFailedConnectionsInTime)
{
    using State = WebSocket::State;
    const struct {
        const char* name;
        State reach;
        bool isStalled;
        float seconds;
        const char* cause;
    } cases[] = {
        {"unknown host", State::Unresolved, false, 0, "DnsFailureOnConnect"},
        {"no response from DNS", State::Resolving, false, 5, "DnsFailureOnConnect"},
        {"closed port", State::Refused, false, 0, "ConnectionRefused"},
        {"no response", State::Connecting, false, 5, "ConnectionRefused"},
        {"silent server", State::Open, true, 5, "ConnectionRefused"},
        {"connection closed immediately", State::Lost, false, 0, "ConnectionRefused"},
    };
    for (const auto& [name, reach, isStalled, seconds, cause] : cases) {
        SCOPED_TRACE(name);
        TestServer server;
        RemoteDevice device(server);
        device.socket->reach = reach;
        device.socket->isStalled = isStalled;
        const double start = server.now;
        std::vector<std::string> events = device.Connect("anna");
        for (; events.empty() && server.now < start + 20; server.now += 0.25)
            events = device.device.Frame();
        EXPECT_THAT(events, ElementsAre("disconnected: " + std::string(cause)));
        EXPECT_NEAR(server.now - start, seconds, 0.5);

        device.socket->reach = State::Open;
        device.socket->isStalled = false;
        EXPECT_THAT(device.Connect("anna"), Contains("connected to master")) << "the next attempt is independent";
    }
}

TEST(RemoteLinkTest, ReportsReasonOfLostConnection)
{
    using End = void (*)(TestServer&, RemoteDevice&);
    const struct {
        const char* name;
        End end;
        const char* cause;
    } cases[] = {
        {"connection lost", [](TestServer&, RemoteDevice& anna) { anna.socket->state = WebSocket::State::Lost; },
         "ConnectionLost"},
        {"invalid message from the server", [](TestServer&, RemoteDevice& anna) { anna.socket->arrived = {"[]"}; },
         "ConnectionLost"},
        {"invalid message from the client", [](TestServer&, RemoteDevice& anna) { anna.socket->Send("nonsense"); },
         "DisconnectByServerLogic"},
        {"no data in either direction", [](TestServer&, RemoteDevice& anna) { anna.socket->isStalled = true; },
         "ClientTimeout"},
        {"client suspended",
         [](TestServer& server, RemoteDevice&) {
             for (int second = 0; second < 12; ++second, ++server.now)
                 server.rooms.Update();
         },
         "ClientTimeout"},
    };
    for (const auto& [name, end, cause] : cases) {
        SCOPED_TRACE(name);
        TestServer server;
        RemoteDevice anna(server);
        anna.Connect("anna");
        for (int second = 0; second < 60; ++second, ++server.now) {
            server.rooms.Update();
            ASSERT_THAT(anna.device.Frame(), IsEmpty()) << "pings keep the connection open";
        }
        const double start = server.now;
        end(server, anna);
        std::vector<std::string> events;
        for (; events.empty() && server.now < start + 20; ++server.now)
            events = anna.device.Frame();
        EXPECT_THAT(events, ElementsAre("disconnected: " + std::string(cause)));
        EXPECT_LE(server.now - start, 13);
    }
}

TEST(RemoteLinkTest, DeliversLastMessagesBeforeLostConnection)
{
    TestServer server{100, {}};
    RemoteDevice anna(server), omid(server);
    anna.Connect("anna");
    omid.Connect("omid");
    anna.device.client.CreateRoom("sea", {});
    anna.device.Frame();
    omid.device.client.JoinRandomRoom({});
    anna.socket->state = WebSocket::State::Lost;
    EXPECT_THAT(anna.device.Frame(), ElementsAre("entered: 2"));
    EXPECT_THAT(anna.device.Frame(), ElementsAre("disconnected: ConnectionLost"));
}

TEST(RemoteLinkTest, FullServerRedirectsToNextOne)
{
    TestServer full(0), resting, third;
    full.next = "rooms2.example.org";
    resting.next = "rooms3.example.org:443";
    resting.rooms.Drain();
    third.now = 5; // each server has its own clock
    RemoteDevice anna(full), omid(resting);
    for (RemoteDevice* player : {&anna, &omid})
        player->socket->others = {{"wss://rooms2.example.org:8310", &resting},
                                  {"wss://rooms3.example.org:443", &third}};

    const auto frame = [&](RemoteDevice& player) {
        std::vector<std::string> events;
        for (int i = 0; i < 5; ++i)
            for (const std::string& word : player.device.Frame())
                events.push_back(word);
        return events;
    };
    EXPECT_THAT(anna.Connect("anna"), ElementsAre("connected", "connected to master"));
    anna.device.client.JoinRandomRoom({});
    EXPECT_THAT(frame(anna), ElementsAre("random join failed: No matching open room"))
        << "redirections are not reported";
    anna.device.client.CreateRoom("sea", {});
    frame(anna);
    omid.Connect("omid");
    omid.device.client.JoinRandomRoom({});
    EXPECT_THAT(frame(omid), Contains("joined room"));
    EXPECT_THAT(frame(anna), Contains("entered: 2"));
    EXPECT_EQ(anna.device.client.ServerTime(), third.now);
    EXPECT_EQ(full.rooms.PlayerCount() + resting.rooms.PlayerCount(), 0u);

    const std::string server = anna.device.client.Server();
    EXPECT_EQ(server, "rooms3.example.org:443");
    anna.device.client.Disconnect();
    anna.device.client.Connect("anna", server);
    anna.device.Frame();
    anna.device.client.RejoinRoom("sea");
    EXPECT_THAT(anna.device.Frame(), Contains("joined room"));
}

TEST(RemoteLinkTest, ReportsReasonIfAllServersAreFull)
{
    const struct {
        const char* name;
        const char* next;
        const char* cause;
    } cases[] = {
        {"no other server", "", "ServerFull"},
        {"redirection loop", "localhost", "ServerFull"},
        {"next server unreachable", "nowhere", "DnsFailureOnConnect"},
        {"invalid address", "127.0.0.1:1@example.org", "ConnectionLost"},
    };
    for (const auto& [name, next, cause] : cases) {
        SCOPED_TRACE(name);
        TestServer full(0);
        full.next = next;
        RemoteDevice anna(full);
        anna.Connect("anna");
        anna.device.client.JoinRandomRoom({});
        std::vector<std::string> events;
        for (int frame = 0; events.empty() && frame < 100; ++frame)
            events = anna.device.Frame();
        EXPECT_THAT(events, ElementsAre("disconnected: " + std::string(cause)));
    }
}

TEST(RemoteLinkTest, UserIdIsBoundToDevice)
{
    TestServer server;
    RemoteDevice anna(server, "anna's secret");
    anna.Connect("anna");
    for (const bool isThere : {true, false}) {
        RemoteDevice thief(server, "another");
        EXPECT_THAT(
            thief.Connect("anna"),
            ElementsAre("not let in: This user id belongs to another device", "disconnected: AuthenticationFailed"));
        EXPECT_FALSE(anna.device.client.IsConnected() && !isThere);
        anna.device.client.Disconnect();
    }
    RemoteDevice again(server, "anna's secret");
    EXPECT_THAT(again.Connect("anna"), Contains("connected to master"));
    again.device.client.CreateRoom("sea", {});
    again.device.Frame();
    for (std::size_t i = 2; i < again.socket->sent.size(); ++i)
        EXPECT_THAT(again.socket->sent[i], Not(HasSubstr("secret"))) << "the key is sent only once";
}

TEST(RemoteLinkTest, SharedClockImprovesAndNeverRunsBackwards)
{
    TestServer server;
    RemoteDevice anna(server);
    anna.socket->isStalled = true;
    anna.Connect("anna");
    server.now += 2;
    anna.socket->Resume();
    EXPECT_THAT(anna.device.Frame(), Contains("connected to master"));
    double last = anna.device.client.ServerTime();
    EXPECT_NEAR(last, server.now, 1) << "estimated from half the round trip";
    for (int frame = 0; frame < 300; ++frame, server.now += 0.01) {
        anna.device.Frame();
        EXPECT_GE(anna.device.client.ServerTime(), last);
        last = anna.device.client.ServerTime();
    }
    EXPECT_NEAR(anna.device.client.ServerTime(), server.now, 0.02);
}

} // namespace
} // namespace realtime
