#pragma once

#include "accounts/in_process.h"
#include "all_feature.h"
#include "app/app.h"
#include "backend/session.h"
#include "game_controller.h"
#include "headless_game.h"

/// An accounts server, which can be down, and starts anew with what it has kept.
struct Town {
    explicit Town(accounts::Json titleData = accounts::Json::object()) : titleData(std::move(titleData)) { Start(); }

    void Start()
    {
        const accounts::Outside outside{[this] { return now; }, [this](std::size_t size) { return Bytes(size); }};
        server.emplace(database, outside, accounts::Server::Settings{"key", {60, 3600}, titleData});
    }

    std::string Bytes(std::size_t size)
    {
        std::string bytes(size, 0);
        for (char& byte : bytes)
            byte = char(chance());
        return bytes;
    }

    /// "korvane_weekly"
    std::int64_t ScoreOf(const std::string& board, const std::string& userId)
    {
        const auto found = accounts::Boards(database, {[this] { return now; }, {}}).Around(board, userId, 1).json;
        return found.empty() ? -1 : accounts::Number(found["records"][0], "score");
    }

    accounts::Json titleData;
    std::int64_t now = std::chrono::duration_cast<std::chrono::seconds>(ManualClock().now.time_since_epoch()).count();
    std::mt19937 chance;
    accounts::Database database{":memory:"};
    std::optional<accounts::Server> server;
    bool isDown = false;
    std::string loseAnswersTo = "nothing"; ///< the beginning of a question
    std::vector<std::string> asked;        ///< "GET/v2/account", in order
};

/// A whole game that has its account in a town.
struct Citizen {
    /// With a save file, and the secrets that go with it, he may have played before.
    explicit Citizen(Town& town, std::filesystem::path saveFile = {}, const MemoryPreferences& secrets = {})
        : town(town), saveFile(std::move(saveFile)), secrets(secrets)
    {
    }

    /// Frames, until everything has been asked and answered.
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
        ways.newHttp = [this] { return std::make_unique<Road>(town); };
        const accounts::Post post = [this](const accounts::Task& task) {
            if (!town.isDown)
                task(*town.server);
        };
        ways.newWebSocket = [post] { return accounts::WebSocketTo(post); };
        return ways;
    }

    Town& town;
    std::filesystem::path saveFile;
    MemoryPreferences secrets; ///< at the start
    HeadlessDevice device;
    realtime::Rooms rooms{[] { return 0.; }};
    App app{Ways(), realtime::LinkTo(rooms), Random(1), {{accounts::here, "key"}, {}, !saveFile.empty()}};
    GameController game{app, AllFeature(app)};

private:
    /// Ends at a town that is down.
    struct Road final : Http {
        explicit Road(Town& town)
            : town(town), there(accounts::HttpTo([&town](const accounts::Task& task) { task(*town.server); }, nullptr))
        {
        }

        void Send(const Request& request, Done done) override
        {
            town.asked.push_back(request.method + request.url.substr(accounts::here.size()));
            if (!town.isDown && !town.asked.back().starts_with(town.loseAnswersTo))
                return there->Send(request, std::move(done));
            if (!town.isDown)
                there->Send(request, [](const Answer&) {});
            lost.push_back(std::move(done));
        }

        void Deliver() override
        {
            for (const Done& done : std::exchange(lost, {}))
                done({0, "Connection refused"});
            there->Deliver();
        }

        Town& town;
        std::unique_ptr<Http> there;
        std::vector<Done> lost;
    };
};
