#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "app/room_settings.h"
#include "backend/base64.h"
#include "match/components.h"
#include "match/match_flow.h"
#include "online/commands.h"
#include "online/network/remote_link.h"
#include "online/realtime/device.h"
#include "platform/headless.h"
#include "platform/json.h"
#include "platform/qt/chosen_servers.h"
#include "platform/qt/qt_http.h"
#include "platform/qt/qt_web_socket.h"
#include "platform/qt/server_process.h"
#include "play/test_player.h"
#include "player/saved_keys.h"

#include <QCoreApplication>
#include <QTcpSocket>

using testing::ElementsAre;

namespace {

std::unique_ptr<realtime::Link> LinkToProcess(const ServerProcess& server, const std::string& key)
{
    return realtime::LinkTo({server.name, key}, std::make_unique<QtWebSocket>(), Now);
}

/// A client that records its events.
struct TestClient : realtime::Device {
    TestClient(const ServerProcess& server, const std::string& userId)
        : TestClient(LinkToProcess(server, userId), userId)
    {
    }
    TestClient(std::unique_ptr<realtime::Link> link, const std::string& userId) : Device(std::move(link))
    {
        client.Connect(userId);
        EXPECT_TRUE(WaitFor("connected to master"));
    }

    bool WaitFor(const std::string& event)
    {
        return Wait([&] { return std::ranges::count(Frame(), event) > 0; });
    }
};

TEST(ServerProcessesTest, PlayersStartingOnDifferentServersMeet)
{
    ServerProcess second;
    ServerProcess first({"--players", "0", "--next", second.name.c_str()});
    TestPlayer anna(LinkToProcess(first, "anna"), 1), omid(LinkToProcess(second, "omid"), 2);
    for (TestPlayer* player : {&anna, &omid}) {
        player->app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
        player->Search();
    }
    auto wait = [&, last = Now()](const std::function<bool()>& isDone) mutable {
        return Wait([&] {
            const double passed = Now() - std::exchange(last, Now());
            for (TestPlayer* player : {&anna, &omid})
                player->Frame(static_cast<float>(passed));
            return isDone();
        });
    };
    EXPECT_TRUE(wait([&] { return anna.app.game.Has<RoomMatch>() && omid.app.game.Has<RoomMatch>(); }));
    EXPECT_EQ(anna.app.realtime.Server(), second.name);
    EXPECT_EQ(omid.app.realtime.Server(), second.name);
    ASSERT_TRUE(anna.app.realtime.CurrentRoom() && omid.app.realtime.CurrentRoom());
    EXPECT_EQ(anna.app.realtime.CurrentRoom()->name, omid.app.realtime.CurrentRoom()->name);

    anna.app.lifeCycle.PauseAction();
    anna.app.lifeCycle.ResumeAction();
    EXPECT_TRUE(wait([&] { return anna.app.matchFlow.stage == MatchFlow::Stage::InMatch; }))
        << "the player returns to the server of the match";
}

TEST(ServerProcessesTest, ServerExitsAfterLastMatch)
{
    ServerProcess second;
    ServerProcess first({"--next", second.name.c_str()});
    TestClient anna(first, "anna"), omid(first, "omid"), sara(first, "sara");
    anna.client.CreateRoom("sea", {});
    ASSERT_TRUE(anna.WaitFor("joined room"));
    omid.client.JoinRandomRoom({});
    ASSERT_TRUE(omid.WaitFor("joined room"));

    first.Drain();
    QThread::msleep(1100);
    sara.client.JoinRandomRoom({});
    ASSERT_TRUE(sara.WaitFor("random join failed: No matching open room"));
    EXPECT_EQ(sara.client.Server(), second.name);

    omid.client.Disconnect();
    ASSERT_TRUE(anna.WaitFor("left: 2 inactive"));
    omid.client.Connect("omid", first.name);
    ASSERT_TRUE(omid.WaitFor("connected to master"));
    omid.client.RejoinRoom("sea");
    EXPECT_TRUE(omid.WaitFor("joined room")) << "running matches stay on their server";
    anna.client.SendEvent(1, "[3]");
    EXPECT_TRUE(omid.WaitFor("event 1: [3]"));
    EXPECT_FALSE(first.HasEnded());

    for (TestClient* player : {&anna, &omid}) {
        player->client.LeaveRoom(false);
        player->client.Disconnect();
    }
    EXPECT_TRUE(Wait([&] { return first.HasEnded(); }));
    EXPECT_EQ(first.process.exitStatus(), QProcess::NormalExit);
    EXPECT_EQ(first.process.exitCode(), 0);
}

TEST(ServerProcessesTest, LostServerIsReportedAndNextOneFound)
{
    ServerProcess server;
    TestClient anna(server, "anna");
    anna.client.CreateRoom("sea", {});
    ASSERT_TRUE(anna.WaitFor("joined room"));
    server.Kill();
    EXPECT_TRUE(anna.WaitFor("disconnected: ConnectionLost"));
    anna.client.Connect("anna");
    EXPECT_TRUE(anna.WaitFor("disconnected: ConnectionRefused"));

    const ServerProcess restarted({}, server.Port());
    ASSERT_EQ(restarted.name, server.name) << "the port is available immediately";
    anna.client.Connect("anna");
    ASSERT_TRUE(anna.WaitFor("connected to master"));
    anna.client.RejoinRoom("sea");
    EXPECT_TRUE(anna.WaitFor("join failed: Room not found"));
}

TEST(ServerProcessesTest, NewServerAddressAppliesToNextMatch)
{
    const ServerProcess first, second;
    const QTemporaryDir folder;
    MemoryPreferences preferences;
    preferences.Set(SavedKeys::RoomServer, first.name);
    TestClient anna(LinkToNamedServer(preferences, folder.path(), nullptr), "anna");
    anna.client.CreateRoom("sea", {});
    ASSERT_TRUE(anna.WaitFor("joined room"));
    TestClient omid(first, "omid");
    omid.client.JoinRandomRoom({});
    ASSERT_TRUE(omid.WaitFor("joined room"));

    preferences.Set(SavedKeys::RoomServer, second.name);
    anna.client.SendEvent(1, "[3]");
    EXPECT_TRUE(omid.WaitFor("event 1: [3]"));
    anna.client.Disconnect();
    anna.client.Connect("anna", first.name);
    ASSERT_TRUE(anna.WaitFor("connected to master"));
    anna.client.RejoinRoom("sea");
    EXPECT_TRUE(anna.WaitFor("joined room")) << "the player returns to the server of the match";

    anna.client.Disconnect();
    anna.client.Connect("anna");
    EXPECT_TRUE(anna.WaitFor("connected to master"));
    EXPECT_EQ(anna.client.Server(), second.name);
}

TEST(ServerProcessesTest, ServerReportsStartupErrors)
{
    const ServerProcess other;
    const QString taken = other.Port().c_str(), noFile = "/nowhere/file",
                  pem = KORVANE_TESTS "/platform/qt/localhost.pem";
    const QString elsewhere = "192.0.2.1"; // no machine has this address
    const struct {
        QStringList options;
        const char* reason;
    } cases[] = {
        {{"--next", "nonsense"}, "--next nonsense: must be HOST:PORT"},
        {{"--titles", noFile}, "/nowhere/file: No such file or directory"},
        {{"--data", noFile}, "/nowhere/file: No such file or directory"},
        {{"--certificate", noFile, "--key", noFile}, "/nowhere/file: No such file or directory"},
        {{"--port", taken}, "Address already in use"},
        {{"--address", elsewhere}, "requires TLS"},
        // Fails because of the address, not because of the database: without --game-key, it serves no accounts.
        {{"--address", elsewhere, "--certificate", pem, "--key", pem, "--data", noFile}, "Cannot listen on 192.0.2.1"},
        {{"--data", ":memory:", "--help"}, "--next HOST:PORT"},
    };
    for (const auto& [options, reason] : cases) {
        QProcess server;
        server.setProcessChannelMode(QProcess::MergedChannels);
        server.start(KORVANE_SERVER, QStringList{"--port", "0", "--data", ":memory:"} + options);
        EXPECT_TRUE(server.waitForFinished(5000)) << reason;
        EXPECT_THAT(server.readAll().toStdString(), testing::HasSubstr(reason));
        EXPECT_EQ(server.exitCode(), options.contains("--help") ? 0 : 1) << reason;
    }
}

TEST(ServerProcessesTest, DisconnectsClientsThatFloodPings)
{
    const ServerProcess server;
    QtHttp http;
    std::string token;
    http.Send({"POST", "http://" + server.name + "/v2/account/authenticate/device", "Basic " + ToBase64("defaultkey:"),
               R"({"id":"flooding-device"})"},
              [&](const Http::Response& response) { token = ReadJson<std::string>(response.text, "token").value(); });
    ASSERT_TRUE(Wait([&] {
        http.Deliver();
        return !token.empty();
    }));
    for (const std::string& path : {std::string("/"), "/ws?token=" + token}) { // matches, and clans
        QTcpSocket socket;
        socket.setReadBufferSize(1);
        socket.connectToHost("127.0.0.1", static_cast<quint16>(std::stoi(server.Port())));
        socket.write(QByteArray::fromStdString("GET " + path) +
                     " HTTP/1.1\r\nHost: localhost\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
                     "Sec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\nSec-WebSocket-Version: 13\r\n\r\n");
        const QByteArray ping = QByteArray::fromHex("89fd00000000") + QByteArray(125, 'a'); // before the hello message
        qint64 sent = 0;
        EXPECT_TRUE(Wait([&] {
            if (socket.state() == QAbstractSocket::ConnectedState && socket.bytesToWrite() < 1'000'000)
                sent += socket.write(ping.repeated(1000));
            return sent > 0 && socket.state() == QAbstractSocket::UnconnectedState;
        })) << path;
        EXPECT_LT(sent, 20'000'000) << path;
    }
}

} // namespace
