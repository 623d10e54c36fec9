#include "accounts/in_process.h"

#include "backend/accounts_socket.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "backend/session.h"
#include "platform/headless.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

namespace {

using namespace std::chrono_literals;

/// A player whose server runs on another thread.
struct LocalPlayer {
    explicit LocalPlayer(const std::filesystem::path& folder)
        : worker((folder / "accounts.db").string(), {}),
          http(accounts::HttpTo(post, nullptr)),
          session({accounts::localUrl, accounts::Server::Settings().key}, "hermit-0001", *http, secrets,
                  ManualClock().now),
          socket(session, accounts::WebSocketTo(post))
    {
    }

    bool Until(const std::function<bool()>& isTrue)
    {
        for (int i = 0; i < 5000 && !isTrue(); ++i) {
            session.Update(0.001);
            for (const AccountsEvent& one : socket.Update(0.001))
                isConnected = isConnected || std::holds_alternative<Connected>(one);
            std::this_thread::sleep_for(1ms);
        }
        return isTrue();
    }

    accounts::Worker worker;
    accounts::Post post = [this](accounts::Task task) { worker.Do(std::move(task)); };
    std::unique_ptr<Http> http;
    MemoryPreferences secrets;
    Session session;
    AccountsSocket socket;
    bool isConnected = false;
};

TEST(InProcess, KeepsDataWrittenBeforeExit)
{
    const TemporaryFolder folder;
    std::int64_t score = 0;
    {
        LocalPlayer player(folder.path);
        ASSERT_TRUE(player.Until([&] { return player.isConnected; }));
        WriteScore(player.session, PrefixGameId("global"), 12,
                   [&](const Response<data::LeaderboardRecord>& record) { score = record ? record->score : -1; });
        EXPECT_TRUE(player.Until([&] { return score != 0; }));
    }
    EXPECT_EQ(score, 12);
    LocalPlayer player(folder.path);
    std::vector<data::LeaderboardRecord> found;
    ASSERT_TRUE(player.Until([&] { return !player.session.UserId().empty(); }));
    FetchRecord(player.session, PrefixGameId("global"), player.session.UserId(),
                [&](const auto& records) { found = *records; });
    EXPECT_TRUE(player.Until([&] { return !found.empty(); }));
    EXPECT_EQ(found.at(0).score, 12);
}

TEST(InProcess, WorksWithoutWritableFolder)
{
    LocalPlayer player("/nowhere");
    EXPECT_TRUE(player.Until([&] { return player.isConnected; }));
}

} // namespace
