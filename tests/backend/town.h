#pragma once

#include "accounts/in_process.h"
#include "all_feature.h"
#include "app/app.h"
#include "backend/session.h"
#include "game_controller.h"
#include "headless_game.h"

/// An accounts server that can be stopped and restarted with its data.
struct Town {
    explicit Town(accounts::Json titleData = accounts::Json::object(), std::string file = memory)
        : titleData(std::move(titleData)), file(std::move(file))
    {
        Start();
    }

    /// Restarts the server as after a kill: all connections and undelivered messages are lost.
    void Start()
    {
        ++lives;
        server.reset();
        if (file != memory)
            database = accounts::Database(file);
        const accounts::Environment environment{[this] { return now; },
                                                [this](std::size_t size) { return Bytes(size); }};
        server.emplace(database, environment, accounts::Server::Settings{"key", {60, 3600}, titleData});
    }

    std::string Bytes(std::size_t size)
    {
        std::string bytes(size, 0);
        for (char& byte : bytes)
            byte = char(chance());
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
    int lives = 0; ///< number of server starts
    std::int64_t now = std::chrono::duration_cast<std::chrono::seconds>(ManualClock().now.time_since_epoch()).count();
    std::mt19937 chance;
    accounts::Database database{file};
    std::optional<accounts::Server> server;
    bool isDown = false;
    std::string loseAnswersTo = "nothing"; ///< drops the responses to requests that start with this text
    std::string delay = "nothing";         ///< delays requests that start with this text until the client has given up
    std::vector<std::function<void()>> delayed;
    std::vector<std::string> asked; ///< all requests in order, like "GET/v2/account"
};

/// A whole game with an account on a `Town` server.
struct Citizen {
    /// With an existing save file and its secrets, the player continues an earlier game.
    explicit Citizen(Town& town, std::filesystem::path saveFile = {}, const MemoryPreferences& secrets = {})
        : town(town), saveFile(std::move(saveFile)), secrets(secrets)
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

    Device Ways()
    {
        device.secrets = secrets;
        Device ways = device;
        ways.saveFile = saveFile;
        ways.newHttp = [this] { return std::make_unique<Road>(*this); };
        ways.newWebSocket = [this] { return std::make_unique<Wire>(*this); };
        return ways;
    }

    bool Reaches() const { return !isCut && !town.isDown; }

    Town& town;
    bool isCut = false; ///< disconnected from the network
    std::filesystem::path saveFile;
    MemoryPreferences secrets; ///< at the start of the game
    HeadlessDevice device;
    realtime::Rooms rooms{[] { return 0.; }};
    App app{Ways(), realtime::LinkTo(rooms), Random(1), {{accounts::localUrl, "key"}, {}, !saveFile.empty()}};
    GameController game{app, AllFeature(app)};

private:
    /// HTTP connection to the server. Requests fail while the server is down, and responses are lost if the server or
    /// the network fails.
    struct Road final : Http {
        explicit Road(Citizen& citizen) : citizen(citizen) {}

        void Send(const Request& request, Done done) override
        {
            Town& town = citizen.town;
            town.asked.push_back(request.method + request.url.substr(accounts::localUrl.size()));
            const bool arrives = citizen.Reaches();
            if (arrives && !town.asked.back().starts_with(town.loseAnswersTo) &&
                !town.asked.back().starts_with(town.delay))
                return there->Send(request, [this, done = std::move(done), life = town.lives](const Response& answer) {
                    done(citizen.Reaches() && citizen.town.lives == life ? answer : nothing);
                });
            const auto arrive = [this, request] { there->Send(request, [](const Response&) {}); };
            if (town.asked.back().starts_with(town.delay))
                town.delayed.push_back(arrive);
            else if (arrives)
                arrive();
            lost.push_back(std::move(done));
        }

        void Deliver() override
        {
            for (const Done& done : std::exchange(lost, {}))
                done(nothing);
            there->Deliver();
        }

        static inline const Response nothing{0, "Connection refused"};
        Citizen& citizen;
        std::unique_ptr<Http> there =
            accounts::HttpTo([this](const accounts::Task& task) { task(*citizen.town.server); }, nullptr);
        std::vector<Done> lost;
    };

    /// WebSocket connection to the server. It is closed when the server stops. Without a network, it stays silent
    /// forever.
    struct Wire final : WebSocket {
        explicit Wire(Citizen& citizen) : citizen(citizen) {}

        void Open(const std::string& url, const std::string& authorization) override
        {
            isSilent = false;
            life = citizen.town.lives;
            there = accounts::WebSocketTo([&town = citizen.town, life = life](const accounts::Task& task) {
                if (!town.isDown && town.lives == life)
                    task(*town.server);
            });
            if (IsHeard())
                there->Open(url, authorization);
        }
        void Send(std::string_view text) override
        {
            if (there && IsHeard())
                there->Send(text);
        }
        void Close() override { there.reset(); }
        std::vector<std::string> Receive() override
        {
            return there && IsHeard() ? there->Receive() : std::vector<std::string>();
        }
        State Now() const override { return there && citizen.town.lives == life ? there->Now() : State::Lost; }

    private:
        bool IsHeard() { return !(isSilent |= citizen.isCut); }

        Citizen& citizen;
        std::unique_ptr<WebSocket> there;
        int life = 0;
        bool isSilent = false;
    };
};
