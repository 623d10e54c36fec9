#include "board/fleet.h"
#include "board/wire.h"
#include "online/network/messages.h"
#include "online/room_event_codes.h"
#include "platform/random.h"
#include "room_server.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QProcess>
#include <QTcpServer>
#include <QTemporaryDir>
#include <QThread>
#include <QTimer>
#include <QUrl>
#include <QWebSocket>
#include <fmt/format.h>
#include <sys/resource.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <fstream>

// Measures how many matches one server can host, and how much they slow each other down. For comparison, the same load
// is sent to a server that only returns its messages: that is the cost of networking, and the difference is the cost of
// the rooms.
//
// The simulated players behave like people: each sends a ping and a movement of the aim every second, and the one whose
// turn it is fires every three seconds. Everything runs on this machine and ends by itself.

using namespace realtime;
using namespace std::chrono_literals;

namespace {

constexpr int secondsBetweenShots = 3;
constexpr int arrivalsPerSecond = 500;
constexpr int packetsPerSecond = 17;
constexpr int threads = 4;

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

/// Results of all players of a thread.
struct Results {
    std::vector<double> delays;
    long messages = 0; ///< In both directions.
    int inMatch = 0;
    int lost = 0;
};

const QString echoPath = "/ws/echo";

std::atomic<bool> isMeasured = false;
bool doAllTalk = false;

class Player {
public:
    Player(Results& results, const QUrl& server, int number)
        : results(results), name("player " + std::to_string(number))
    {
        QObject::connect(&socket, &QWebSocket::connected, &socket, [this, isEcho = server.path() == echoPath] {
            Say(Ping{Now()});
            if (!isEcho)
                return Say(Hello{name, "key of " + name});
            Begin(1 + std::hash<std::string>()(name) % 2);
            hasTurn = seat == 1;
        });
        QObject::connect(&socket, &QWebSocket::disconnected, &socket, [this] { ++this->results.lost; });
        QObject::connect(&socket, &QWebSocket::textMessageReceived, &socket,
                         [this](const QString& text) { Handle(text.toStdString()); });
        socket.open(server);
    }

    /// Sends the messages of one second.
    void Update()
    {
        if (!socket.isValid())
            return;
        Say(Ping{Now()});
        if (!isPlaying)
            return;
        Say(Request(request::SendEvent{1, "[18,19,26,27]"}));
        if (++age % secondsBetweenShots == 0 && hasTurn)
            Shoot();
    }

    /// Sends a voice packet.
    void SendVoice()
    {
        if (isPlaying)
            Say(Request(request::SendEvent{RoomEventCodes::Voice, std::string(160, 'a')}));
    }

private:
    void Say(const ClientMessage& message)
    {
        results.messages += isMeasured;
        socket.sendTextMessage(QString::fromStdString(ToText(message)));
    }
    void Write(const Properties& changes) { Say(Request(request::SetRoomProperties{changes})); }

    void Shoot()
    {
        Write({{"7", ToJson(FiredTilesData{3 - seat, seat, {shots++ % 64}})}});
        shotAt = isMeasured ? Now() : 0;
    }

    void Handle(const std::string& text)
    {
        results.messages += isMeasured;
        const auto message = ParseServerMessage(text);
        const RoomEvent* event = message ? std::get_if<RoomEvent>(&*message) : nullptr;
        if (!event)
            return;
        if (std::holds_alternative<event::Welcomed>(*event))
            Say(Request(request::JoinRandomRoom{{{"0", "False"}}, 2}));
        else if (std::holds_alternative<event::JoinRandomRoomFailed>(*event))
            Say(Request(request::CreateRoom{"room of " + name, {.properties = {{"0", "False"}}, .listedKeys = {"0"}}}));
        else if (const auto* joined = std::get_if<event::JoinedRoom>(event); joined && joined->room.players.size() == 2)
            Begin(2);
        else if (std::holds_alternative<event::PlayerEntered>(*event))
            Begin(1);
        else if (const auto* changed = std::get_if<event::RoomPropertiesChanged>(event))
            Read(changed->changes);
    }

    void Read(const Properties& changes)
    {
        const std::string* turn = changes.Find("13");
        if (!turn)
            return;
        hasTurn = ParseOnlineTurnData(*turn).value().playerId == seat;
        if (const double sent = std::exchange(shotAt, 0); sent > 0)
            results.delays.push_back(Now() - sent);
    }

    void Begin(int place)
    {
        seat = place;
        isPlaying = true;
        ++results.inMatch;
        Random chance(age);
        const std::string fleet = ToJson(ToShipData(RandomFleet(chance), true));
        Write({{std::to_string(seat + 2), "0"}});
        Write({{std::to_string(seat + 4), fleet}});
        for (int key = 1; key <= 7; ++key)
            Say(Request(request::SetPlayerProperties{{{std::to_string(key), R"({"value":"default/default_01"})"}}}));
    }

    Results& results;
    std::string name;
    QWebSocket socket;
    int seat = 0;
    int shots = 0;
    double shotAt = 0; ///< Time of the last shot, until the room has confirmed it.
    int age = 0;
    bool isPlaying = false;
    bool hasTurn = false;
};

/// Players that share a thread. They connect one after another, and then each runs once per second.
class PlayerThread : public QThread {
public:
    PlayerThread(QUrl server, int first, int count) : server(std::move(server)), first(first), count(count) {}

    Results results; ///< Read it only after the thread has ended.

private:
    void run() override
    {
        std::vector<std::unique_ptr<Player>> players;
        double arrivals = 0, updates = 0, packets = 0, last = Now();
        std::size_t next = 0, speaker = 0;
        QTimer timer;
        timer.setTimerType(Qt::PreciseTimer);
        timer.callOnTimeout([&] {
            const double passed = Now() - last;
            last += passed;
            arrivals += passed * arrivalsPerSecond / threads;
            for (; arrivals >= 1 && std::ssize(players) < count; --arrivals)
                players.push_back(std::make_unique<Player>(results, server, first + static_cast<int>(players.size())));
            for (updates += passed * static_cast<double>(players.size()); updates >= 1; --updates)
                players[next++ % players.size()]->Update();
            if (doAllTalk)
                packets += passed * static_cast<double>(players.size()) * packetsPerSecond;
            for (; packets >= 1; --packets)
                players[speaker++ % players.size()]->SendVoice();
        });
        timer.start(5ms);
        exec();
        const int lost = results.lost;
        players.clear(); // disconnects all players
        results.lost = lost;
    }

    QUrl server;
    int first;
    int count;
};

/// Resources used by a process.
struct Usage {
    explicit Usage(qint64 process)
    {
        const std::string folder = "/proc/" + std::to_string(process);
        std::ifstream memory(folder + "/statm"), times(folder + "/stat");
        double ignored = 0, pages = 0;
        memory >> ignored >> pages;
        megabytes = pages * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
        std::string line;
        std::getline(times, line);
        std::istringstream rest(line.substr(line.rfind(')') + 1));
        std::vector<std::string> fields{std::istream_iterator<std::string>(rest), {}};
        seconds = (std::stod(fields.at(11)) + std::stod(fields.at(12))) / static_cast<double>(sysconf(_SC_CLK_TCK));
    }

    double megabytes = 0;
    double seconds = 0; ///< CPU time
};

/// Every connection needs a file descriptor at both ends.
void AllowManyConnections()
{
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

QString FreePort()
{
    QTcpServer probe;
    probe.listen(QHostAddress::LocalHost);
    return QString::number(probe.serverPort());
}

double Percentile(std::vector<double>& delays, double share)
{
    const auto place = delays.begin() + static_cast<std::ptrdiff_t>(share * static_cast<double>(delays.size() - 1));
    std::ranges::nth_element(delays, place);
    return *place * 1000;
}

/// Returns every message to its sender.
class Echo : public WebSocketHandler {
public:
    Echo() : WebSocketHandler({maxClientMessage, 1000}) {}
    boost::asio::awaitable<void> Handle(std::string_view text) override
    {
        send(std::string(text));
        co_return;
    }
    bool IsOver() const override { return false; }
};

[[noreturn]] void ServeEchoes(std::uint16_t port)
{
    RoomServer server(Now);
    server.acceptWebSocket = [](const HttpRequest&) -> boost::asio::awaitable<std::unique_ptr<WebSocketHandler>> {
        co_return std::make_unique<Echo>();
    };
    server.Listen("127.0.0.1", port);
    fmt::print("Echo server listening on {}\n", port);
    std::fflush(stdout);
    for (;; server.Update())
        server.Serve(1s);
}

/// Starts a server, loads it with matches, and prints the results. Returns false if the server could not be started.
bool Measure(const QString& program, const QStringList& arguments, const QString& port, const QString& path,
             int matches, int seconds)
{
    QProcess server;
    server.setProcessChannelMode(QProcess::MergedChannels);
    server.start(program, arguments);
    QByteArray output;
    while (!output.contains("listening on") && server.waitForReadyRead(5000))
        output += server.readAll();
    if (!output.contains("listening on")) {
        fmt::print(stderr, "Cannot start the server: {}\n", output.toStdString());
        return false;
    }
    const Usage empty(server.processId());

    std::vector<std::unique_ptr<PlayerThread>> playerThreads;
    const int each = 2 * matches / threads;
    for (int i = 0; i < threads; ++i) {
        playerThreads.push_back(std::make_unique<PlayerThread>(QUrl("ws://127.0.0.1:" + port + path), i * each, each));
        playerThreads.back()->start();
    }
    QThread::sleep(2 * matches / arrivalsPerSecond + 5);

    const Usage before(server.processId());
    const double start = Now();
    isMeasured = true;
    QThread::sleep(seconds);
    isMeasured = false;
    const Usage after(server.processId());
    const double length = Now() - start;
    QThread::sleep(1);

    Results all;
    for (const auto& thread : playerThreads) {
        thread->quit();
        thread->wait();
        all.inMatch += thread->results.inMatch;
        all.messages += thread->results.messages;
        all.lost += thread->results.lost;
        all.delays.insert(all.delays.end(), thread->results.delays.begin(), thread->results.delays.end());
    }
    server.kill();
    server.waitForFinished();
    if (all.messages == 0)
        return false;
    const double used = after.seconds - before.seconds;
    fmt::print("  {} matches, {} lost connections\n", all.inMatch / 2, all.lost);
    if (!all.delays.empty())
        fmt::print("  {} shots, latency {:.2f} ms median, {:.2f} ms 99th percentile\n", all.delays.size(),
                   Percentile(all.delays, 0.5), Percentile(all.delays, 0.99));
    fmt::print("  {:.0f} % of a core, {:.1f} µs per message ({} messages), {:.0f} kB per match\n", 100 * used / length,
               1e6 * used / static_cast<double>(all.messages), all.messages,
               1000 * (after.megabytes - empty.megabytes) / std::max(1, all.inMatch / 2));
    return true;
}

} // namespace

int main(int argc, char** argv)
{
    if (argc == 3 && std::string_view(argv[1]) == "--echo") {
        AllowManyConnections();
        ServeEchoes(static_cast<std::uint16_t>(std::stoi(argv[2])));
    }
    QCoreApplication application(argc, argv);
    QCommandLineParser parser;
    parser.setApplicationDescription("Measures how many matches korvane_server can host.");
    parser.addHelpOption();
    parser.addPositionalArgument("matches", "Concurrent matches (default 2000).");
    parser.addPositionalArgument("seconds", "Duration of the measurement (default 20).");
    const QCommandLineOption talk("talk", "All players send voice continuously.");
    parser.addOption(talk);
    parser.process(application);
    doAllTalk = parser.isSet(talk);
    const QStringList arguments = parser.positionalArguments();
    const int matches = std::clamp(arguments.value(0, "2000").toInt(), 1, 20'000);
    const int seconds = std::clamp(arguments.value(1, "20").toInt(), secondsBetweenShots, 300);
    AllowManyConnections();

    const QTemporaryDir folder;
    const QString port = FreePort();
    fmt::print("korvane_server\n");
    const bool hasRooms =
        Measure(application.applicationDirPath() + "/korvane_server",
                {"--port", port, "--players", QString::number(3 * matches), "--data", folder.filePath("accounts.db")},
                port, "", matches, seconds);
    fmt::print("Echo server, for comparison\n");
    const QString echoPort = FreePort();
    const bool hasEcho =
        Measure(application.applicationFilePath(), {"--echo", echoPort}, echoPort, echoPath, matches, seconds);
    return hasRooms && hasEcho ? 0 : 1;
}
