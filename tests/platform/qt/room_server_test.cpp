#include "room_server.h"

#include "app/navigator.h"
#include "app/room_settings.h"
#include "board/commands.h"
#include "match/match_flow.h"
#include "online/commands.h"
#include "online/network/messages.h"
#include "online/network/remote_link.h"
#include "online/realtime/client.h"
#include "platform/qt/hostile_network.h"
#include "platform/qt/qt_web_socket.h"
#include "play/agreement.h"
#include "play/test_player.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QSslConfiguration>
#include <QTcpSocket>
#include <QWebSocket>
#include <fmt/format.h>
#include <malloc.h>

#include <list>

using namespace std::chrono_literals;

namespace {

/// A server with real sockets. Time advances frame by frame, as fast as the machine allows.
struct TestServer {
    TestServer() { instance.Listen("127.0.0.1", 0); }

    void Frame()
    {
        now += HeadlessGame::frame;
        if (now >= nextUpdate) {
            instance.Update();
            nextUpdate = now + 0.1;
        }
        instance.Serve(0ms);
        QCoreApplication::processEvents();
    }

    double now = 1000;
    double nextUpdate = now;
    std::function<double()> clock = [this] { return now; };
    RoomServer instance{clock};
};

/// A device with its own network connection. Its player searches again after each failure, and always returns to
/// interrupted matches.
struct NetworkDevice {
    NetworkDevice(TestServer& server, std::uint32_t seed)
        : network(server.instance.Port(), server.clock),
          player(realtime::LinkTo({"127.0.0.1:" + std::to_string(network.Port()), "key " + std::to_string(seed)},
                                  std::make_unique<QtWebSocket>(), server.clock),
                 seed)
    {
        player.app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
    }

    void Frame()
    {
        network.Update();
        player.Act();
        player.Frame();
        if (IsDone())
            return;
        const State now = Now();
        waits = now == state ? waits + HeadlessGame::frame : 0;
        state = now;
        longestWait = std::max(longestWait, waits);
        thought = waits > 0 ? thought + HeadlessGame::frame : 0;
        if (thought > secondsToThink) {
            thought = 0;
            Continue();
        }
    }

    bool IsDone() { return game.Has<Winner>() || game.Has<Loser>() || hasLeft; }
    bool HadOpponent() { return !player.app.realtime.IsOffline() && !hasLeft; }

    HostileNetwork network;
    TestPlayer player;
    Context& game = player.app.game;
    bool hasLeft = false;  ///< The match ended while the player was away.
    float longestWait = 0; ///< Longest time in seconds in which the player saw no change.

private:
    static constexpr float secondsToThink = 2;

    /// What the player can see.
    struct State {
        ScreenName screen;
        int turnOf, actions;

        bool operator==(const State&) const = default;
    };

    State Now()
    {
        const Entity holder = game.Holder<Turn>();
        return {player.app.navigator.Current(), holder ? holder.Get<PlayerID>().value : 0,
                holder ? holder.Get<Turn>().value : 0};
    }

    void Continue()
    {
        if (state.screen == screens::BoardSetUp)
            StartSearch(player.app);
        else if (state.screen == screens::MainMenu && player.app.matchFlow.stage == MatchFlow::Stage::ReturnOffered)
            ReturnToMatch(player.app);
        else if (state.screen == screens::MainMenu && player.app.matchFlow.stage == MatchFlow::Stage::Idle)
            hasLeft = true;
    }

    State state{};
    float waits = 0;
    float thought = 0;
};

/// Two players and a server.
struct NetworkMatch {
    explicit NetworkMatch(std::uint32_t seed) : one(server, seed), two(server, seed + 1000) {}

    /// The second player starts a second later. `eachFrame` is called every frame with the time passed.
    void Play(const std::function<void(double passed)>& eachFrame = [](double) {})
    {
        one.player.Search();
        bool hasBegun = false;
        for (const double start = server.now; !(one.IsDone() && two.IsDone()) && server.now < start + 1200;) {
            const double passed = server.now - start;
            if (passed > 1 && !std::exchange(hasBegun, true))
                two.player.Search();
            server.Frame();
            one.Frame();
            if (hasBegun)
                two.Frame();
            eachFrame(passed);
        }
    }

    TestServer server;
    NetworkDevice one, two;
};

TEST(RoomServerTest, TwoGamesPlayWholeMatch)
{
    for (const std::uint32_t seed : {1, 2, 3}) {
        SCOPED_TRACE(seed);
        NetworkMatch match(seed);
        match.one.network.delay = 0.03;
        match.two.network.delay = 0.1 * seed;
        match.Play();
        EXPECT_TRUE(match.one.HadOpponent());
        ExpectAgreement(match.one.game, match.two.game);
        const std::string summary = match.server.instance.Summary();
        EXPECT_NE(summary.find("matches: 1 begun, 1 ended"), summary.npos) << summary;
        EXPECT_NE(summary.find("refused: none"), summary.npos) << summary;
    }
}

/// A temporary disturbance of a network.
struct Disturbance {
    const char* name;
    bool isCut;
    bool isStalled;
    double delay;
    double seconds;
};

constexpr Disturbance disturbances[] = {
    {"lost connection", true, false, 0, 0},    {"slow network", false, false, 1.5, 20},
    {"short interruption", false, true, 0, 4}, {"8 s without a network", true, true, 0, 8},
    {"long interruption", false, true, 0, 15}, {"100 s without a network", true, true, 0, 100},
};

/// Disturbs one or both networks repeatedly, in any phase of a match.
class NetworkDisturber {
public:
    explicit NetworkDisturber(std::uint32_t seed)
        : chance(seed), left(1 + chance.Below(3)), next(chance.Unit() * (seed % 2 ? 4 : 60))
    {
    }

    void Update(double passed, const std::array<HostileNetwork*, 2>& networks)
    {
        if (passed >= endOfDisturbance)
            for (HostileNetwork* network : networks) {
                network->isStalled = false;
                network->delay = 0;
            }
        if (left == 0 || passed < next)
            return;
        --left;
        const Disturbance& disturbance = chance.Pick(disturbances);
        const int affected = 1 + chance.Below(3);
        endOfDisturbance = passed + disturbance.seconds;
        next = endOfDisturbance + 40 * chance.Unit();
        static constexpr const char* names[] = {"", "one", "two", "both"};
        log += fmt::format("{} after {:.1f} s for {}; ", disturbance.name, passed, names[affected]);
        for (int i = 0; i < 2; ++i) {
            if (!(affected & (i + 1)))
                continue;
            networks[i]->isStalled = disturbance.isStalled;
            networks[i]->delay = disturbance.delay;
            if (disturbance.isCut)
                networks[i]->Cut();
        }
    }

    std::string log;

private:
    Random chance;
    int left;
    double next;
    double endOfDisturbance = 0;
};

TEST(RoomServerTest, EveryMatchEndsOnUnreliableNetwork)
{
    for (std::uint32_t seed = 0; seed < 300; ++seed) {
        NetworkDisturber disturber(seed);
        NetworkMatch match(seed);
        NetworkDevice &one = match.one, &two = match.two;
        match.Play([&](double passed) { disturber.Update(passed, {&one.network, &two.network}); });

        SCOPED_TRACE(fmt::format("{}: {}", seed, disturber.log));
        EXPECT_TRUE(one.IsDone() && two.IsDone());
        EXPECT_LE(std::max(one.longestWait, two.longestWait), GameConfig::LongestAbsence + 15);
        if (one.HadOpponent() && two.HadOpponent())
            ExpectAgreement(one.game, two.game);
    }
}

/// A client that sends random bytes, then random WebSocket messages.
class RandomDataClient {
public:
    RandomDataClient(std::uint16_t port, std::uint32_t seed) : chance(seed), port(port) {}

    void SendRandomData()
    {
        if (bytes.state() == QAbstractSocket::UnconnectedState)
            bytes.connectToHost(QHostAddress::LocalHost, port);
        else if (bytes.state() == QAbstractSocket::ConnectedState)
            bytes.write(chance.Below(4) ? Noise(200) : "GET / HTTP/1.1\r\nUpgrade: websocket\r\n");
        if (texts.state() == QAbstractSocket::UnconnectedState) {
            ++connections;
            texts.open(QUrl("ws://127.0.0.1:" + QString::number(port)));
        } else if (texts.state() == QAbstractSocket::ConnectedState) {
            if (chance.Below(4))
                texts.sendTextMessage(QString::fromLatin1(Noise(100)));
            else
                texts.sendBinaryMessage(Noise(40'000));
        }
    }

    int connections = 0;

private:
    QByteArray Noise(int longest)
    {
        QByteArray noise(1 + chance.Below(longest), 0);
        for (char& byte : noise)
            byte = static_cast<char>(chance.Below(256));
        return noise;
    }

    Random chance;
    std::uint16_t port;
    QTcpSocket bytes;
    QWebSocket texts;
};

TEST(RoomServerTest, RandomDataDoesNotDisturbMatch)
{
    NetworkMatch match(5);
    RandomDataClient client(match.server.instance.Port(), 5);
    match.Play([&](double) { client.SendRandomData(); });
    EXPECT_GT(client.connections, 10);
    EXPECT_TRUE(match.one.HadOpponent());
    EXPECT_LT(match.one.longestWait, 10);
    ExpectAgreement(match.one.game, match.two.game);
}

TEST(RoomServerTest, DisconnectsClientsThatDoNotRead)
{
    TestServer server;
    HostileNetwork network(server.instance.Port(), server.clock);
    QWebSocket speaker, listener;
    const auto say = [](QWebSocket& socket, const realtime::ClientMessage& message) {
        socket.sendTextMessage(QString::fromStdString(ToText(message)));
    };
    const auto pass = [&](double seconds, const auto& isDone) {
        for (const double end = server.now + seconds; server.now < end && !isDone();) {
            server.Frame();
            network.Update();
        }
    };
    using namespace realtime::request;
    speaker.open(QUrl("ws://127.0.0.1:" + QString::number(server.instance.Port())));
    listener.open(QUrl("ws://127.0.0.1:" + QString::number(network.Port())));
    pass(5, [&] { return speaker.isValid() && listener.isValid(); });
    say(speaker, realtime::Hello{"speaker", "key"});
    say(speaker, realtime::Request(CreateRoom{"sea", {}}));
    pass(1, [] { return false; });
    say(listener, realtime::Hello{"listener", "key"});
    say(listener, realtime::Request(JoinRandomRoom{{}, 2}));
    pass(1, [] { return false; });

    bool hasLeft = false;
    QObject::connect(&speaker, &QWebSocket::textMessageReceived, &speaker,
                     [&](const QString& text) { hasLeft = hasLeft || text.contains("PlayerLeft"); });
    network.hasStoppedReading = true;
    for (const double start = server.now; !hasLeft && server.now < start + 1200;) {
        say(speaker, realtime::Request(SendEvent{1, std::string(15'000, 'a')}));
        say(listener, realtime::Ping{});
        pass(0.3, [] { return false; });
    }
    EXPECT_TRUE(hasLeft);
    EXPECT_TRUE(speaker.isValid());
}

const char pem[] = KORVANE_TESTS "/platform/qt/localhost.pem"; // created for these tests only

TEST(RoomServerTest, SilentConnectionsUseLittleMemory)
{
    RoomServer server([] { return 0.; }, Certificate{pem, pem});
    server.Listen("127.0.0.1", 0);
    std::list<QTcpSocket> silent(200);
    const std::size_t before = mallinfo2().uordblks;
    for (QTcpSocket& socket : silent)
        socket.connectToHost("127.0.0.1", server.Port());
    for (QDeadlineTimer limit(5000); silent.back().state() != QTcpSocket::ConnectedState && !limit.hasExpired();)
        QCoreApplication::processEvents();
    server.Serve(500ms);
    EXPECT_LT((mallinfo2().uordblks - before) / silent.size(), 20'000);
}

TEST(RoomServerTest, NamesUnusableCertificateFile)
{
    for (const char* unusable : {"missing.pem", "/dev/null"})
        for (const Certificate& files : {Certificate{unusable, pem}, Certificate{pem, unusable}})
            try {
                const RoomServer server([] { return 0.; }, files);
                ADD_FAILURE() << "accepted " << unusable;
            } catch (const std::runtime_error& error) {
                EXPECT_NE(std::string(error.what()).find(unusable), std::string::npos) << error.what();
            }
}

TEST(RoomServerTest, UsesTlsWithVerifiedServer)
{
    const QList<QSslCertificate> certificate = QSslCertificate::fromPath(pem);
    double now = 0;
    RoomServer server([&now] { return now; }, Certificate{pem, pem});
    server.Listen("127.0.0.1", 0);
    const QSslConfiguration strangers = QSslConfiguration::defaultConfiguration();
    for (const bool isKnown : {false, true}) {
        SCOPED_TRACE(isKnown);
        QSslConfiguration trusting = strangers;
        if (isKnown)
            trusting.addCaCertificates(certificate);
        QSslConfiguration::setDefaultConfiguration(trusting);
        QtWebSocket socket;
        socket.Open("wss://localhost:" + std::to_string(server.Port()));
        using enum WebSocket::State;
        const auto isUnderWay = [&socket] { return socket.Now() == Resolving || socket.Now() == Connecting; };
        for (QDeadlineTimer limit(5000); isUnderWay() && !limit.hasExpired();) {
            server.Serve(10ms);
            QCoreApplication::processEvents();
        }
        EXPECT_EQ(socket.Now(), isKnown ? Open : Refused);
    }
    QSslConfiguration::setDefaultConfiguration(strangers);
}

} // namespace
