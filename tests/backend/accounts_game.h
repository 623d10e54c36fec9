#pragma once

#include "accounts/in_process.h"
#include "all_feature.h"
#include "app/app.h"
#include "backend/session.h"
#include "game_controller.h"
#include "headless_game.h"

/// An accounts server that can be stopped and restarted with its data.
struct TestAccountsServer {
    explicit TestAccountsServer(accounts::Json titleData = accounts::Json::object(), std::string file = memory)
        : titleData(std::move(titleData)), file(std::move(file))
    {
        Start();
    }

    /// Restarts the server as after a kill: all connections and undelivered messages are lost.
    void Start()
    {
        ++starts;
        instance.reset();
        if (file != memory)
            database = accounts::Database(file);
        const accounts::Environment environment{[this] { return now; },
                                                [this](std::size_t size) { return Bytes(size); }};
        instance.emplace(database, environment, accounts::Server::Settings{"key", {60, 3600}, titleData});
    }

    std::string Bytes(std::size_t size)
    {
        std::string bytes(size, 0);
        for (char& byte : bytes)
            byte = char(random());
        return bytes;
    }

    /// `board` is a name like "korvane_weekly".
    std::int64_t ScoreOf(const std::string& board, const std::string& userId)
    {
        const auto found = accounts::Boards(database, {[this] { return now; }, {}}).Around(board, userId, 1).json;
        return found.empty() ? -1 : accounts::Number(found["records"][0], "score");
    }

    static constexpr const char* memory = ":memory:";
    accounts::Json titleData;
    std::string file;
    int starts = 0; ///< number of server starts
    std::int64_t now = std::chrono::duration_cast<std::chrono::seconds>(ManualClock().now.time_since_epoch()).count();
    std::mt19937 random;
    accounts::Database database{file};
    std::optional<accounts::Server> instance;
    bool isDown = false;
    std::string loseResponsesTo = "nothing"; ///< drops the responses to requests that start with this text
    std::string delay = "nothing"; ///< delays requests that start with this text until the client has given up
    std::vector<std::function<void()>> delayed;
    std::vector<std::string> requests; ///< all requests in order, like "GET/v2/account"
};

/// A whole game with an account on a `TestAccountsServer`.
struct AccountsGame {
    /// With an existing save file and its secrets, the player continues an earlier game.
    explicit AccountsGame(TestAccountsServer& server, std::filesystem::path saveFile = {},
                          const MemoryPreferences& secrets = {})
        : server(server), saveFile(std::move(saveFile)), secrets(secrets)
    {
    }

    /// Runs frames until all requests have been answered.
    void Frame(int frames = 10, float seconds = HeadlessGame::frame)
    {
        for (; frames > 0; --frames) {
            device.clock.now += std::chrono::microseconds(std::lround(seconds * 1e6));
            game.Frame(seconds);
        }
    }

    Device MakeDevice()
    {
        device.secrets = secrets;
        Device result = device;
        result.saveFile = saveFile;
        result.newHttp = [this] { return std::make_unique<HttpConnection>(*this); };
        result.newWebSocket = [this] { return std::make_unique<SocketConnection>(*this); };
        return result;
    }

    bool IsConnected() const { return !isDisconnected && !server.isDown; }

    TestAccountsServer& server;
    bool isDisconnected = false; ///< disconnected from the network
    std::filesystem::path saveFile;
    MemoryPreferences secrets; ///< at the start of the game
    HeadlessDevice device;
    realtime::Rooms rooms{[] { return 0.; }};
    App app{MakeDevice(), realtime::LinkTo(rooms), Random(1), {{accounts::localUrl, "key"}, {}, !saveFile.empty()}};
    GameController game{app, AllFeature(app)};

private:
    /// HTTP connection to the server. Requests fail while the server is down, and responses are lost if the server or
    /// the network fails.
    struct HttpConnection final : Http {
        explicit HttpConnection(AccountsGame& game) : game(game) {}

        void Send(const Request& request, Done done) override
        {
            TestAccountsServer& server = game.server;
            server.requests.push_back(request.method + request.url.substr(accounts::localUrl.size()));
            const bool arrives = game.IsConnected();
            if (arrives && !server.requests.back().starts_with(server.loseResponsesTo) &&
                !server.requests.back().starts_with(server.delay))
                return connection->Send(request,
                                        [this, done = std::move(done), start = server.starts](const Response& answer) {
                                            done(game.IsConnected() && game.server.starts == start ? answer : nothing);
                                        });
            const auto arrive = [this, request] { connection->Send(request, [](const Response&) {}); };
            if (server.requests.back().starts_with(server.delay))
                server.delayed.push_back(arrive);
            else if (arrives)
                arrive();
            lost.push_back(std::move(done));
        }

        void Deliver() override
        {
            for (const Done& done : std::exchange(lost, {}))
                done(nothing);
            connection->Deliver();
        }

        static inline const Response nothing{0, "Connection refused"};
        AccountsGame& game;
        std::unique_ptr<Http> connection =
            accounts::HttpTo([this](const accounts::Task& task) { task(*game.server.instance); }, nullptr);
        std::vector<Done> lost;
    };

    /// WebSocket connection to the server. It is closed when the server stops. Without a network, it stays silent
    /// forever.
    struct SocketConnection final : WebSocket {
        explicit SocketConnection(AccountsGame& game) : game(game) {}

        void Open(const std::string& url, const std::string& authorization) override
        {
            isSilent = false;
            start = game.server.starts;
            connection = accounts::WebSocketTo([&server = game.server, start = start](const accounts::Task& task) {
                if (!server.isDown && server.starts == start)
                    task(*server.instance);
            });
            if (IsDelivered())
                connection->Open(url, authorization);
        }
        void Send(std::string_view text) override
        {
            if (connection && IsDelivered())
                connection->Send(text);
        }
        void Close() override { connection.reset(); }
        std::vector<std::string> Receive() override
        {
            return connection && IsDelivered() ? connection->Receive() : std::vector<std::string>();
        }
        State Now() const override
        {
            return connection && game.server.starts == start ? connection->Now() : State::Lost;
        }

    private:
        bool IsDelivered() { return !(isSilent |= game.isDisconnected); }

        AccountsGame& game;
        std::unique_ptr<WebSocket> connection;
        int start = 0;
        bool isSilent = false;
    };
};
