#include "backend/backend.h"

#include "accounts/simulated_players.h"
#include "app/life_cycle_service.h"
#include "app/room_settings.h"
#include "app/save_store.h"
#include "backend/accounts_game.h"
#include "backend/base64.h"
#include "backend/components.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "backend/profile.h"
#include "backend/title_data.h"
#include "economy/economy.h"
#include "economy/packs.h"
#include "player/components.h"
#include "player/username.h"
#include "temporary_folder.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <fstream>

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

/// A negative number is a loss.
void Win(AccountsGame& game, std::int64_t trophies)
{
    App& app = game.app;
    const auto& currency = *app.catalog.Find<data::Currency>("leaderboardTrophy");
    app.economy.wallet.Set(currency, app.economy.wallet.Balance(currency) + trophies);
}

std::vector<std::int64_t> Scores(AccountsGame& game)
{
    std::vector<std::int64_t> scores;
    for (const char* name : leaderboardNames)
        scores.push_back(game.server.ScoreOf(PrefixGameId(name), game.app.session.UserId()));
    return scores;
}

/// A player's account as seen by others.
PublicProfile Seen(TestAccountsServer& server, const std::string& userId)
{
    const accounts::Json found = server.database.Row("SELECT avatar_url FROM account WHERE id = ?", {userId});
    return ParseProfile(accounts::Text(found, "avatar_url"));
}

TEST(Backend, ScoresFollowTrophies)
{
    TestAccountsServer server;
    AccountsGame sara(server);
    sara.Frame();
    EXPECT_THAT(Scores(sara), ElementsAre(-1, -1, -1));
    Win(sara, 12);
    sara.Frame();
    EXPECT_THAT(Scores(sara), ElementsAre(12, 12, 12));
    EXPECT_EQ(std::ranges::count(server.requests, "POST/v2/rpc/update_user_statistics"), 1);
    EXPECT_EQ(server.database.Row("SELECT value FROM object WHERE collection = 'statistics'")["value"],
              R"({"global":12,"monthly":12,"weekly":12})");
    Win(sara, -5);
    sara.Frame();
    EXPECT_THAT(Scores(sara), ElementsAre(7, 7, 7));

    server.now += 8 * 24 * 3600; // a new week
    sara.device.clock.now += std::chrono::days(8);
    Win(sara, -5);
    sara.Frame();
    EXPECT_THAT(Scores(sara), ElementsAre(0, 2, 2));
    Win(sara, 12);
    sara.Frame();
    EXPECT_THAT(Scores(sara), ElementsAre(12, 14, 14));
}

TEST(Backend, ScoreCountsOnceDespiteNetworkFailures)
{
    const struct {
        const char* broken;
        std::function<void(TestAccountsServer&)> breakIt;
    } cases[] = {
        {"server unreachable", [](TestAccountsServer& server) { server.isDown = true; }},
        {"response with the old score lost",
         [](TestAccountsServer& server) { server.loseResponsesTo = "GET/v2/leaderboard/"; }},
        {"response to the new score lost",
         [](TestAccountsServer& server) { server.loseResponsesTo = "POST/v2/leaderboard/"; }},
    };
    for (const auto& [broken, breakIt] : cases) {
        SCOPED_TRACE(broken);
        TestAccountsServer server;
        AccountsGame sara(server);
        Win(sara, 12);
        sara.Frame();
        breakIt(server);
        Win(sara, 12);
        sara.Frame(10, 1);
        Win(sara, 12);
        server.isDown = false;
        server.loseResponsesTo = "nothing";
        sara.Frame(10, 1);
        EXPECT_THAT(Scores(sara), testing::Each(36));
    }
}

TEST(Backend, ScoreCountsOnceIfGameIsKilledBeforeRecordingIt)
{
    const TemporaryFolder folder;
    const auto file = folder.path / "SaveFile.es3", kept = folder.path / "kept";
    TestAccountsServer server;
    MemoryPreferences secrets;
    {
        AccountsGame sara(server, file);
        Win(sara, 12);
        sara.Frame();
        server.now += 8 * 24 * 3600; // a new week
        sara.device.clock.now += std::chrono::days(8);
        Win(sara, 12);
        sara.app.save.PerformSave();
        std::filesystem::copy(file, kept);
        sara.Frame();
        EXPECT_THAT(Scores(sara), ElementsAre(12, 24, 24));
        secrets = sara.device.secrets;
    }
    std::filesystem::rename(kept, file);
    AccountsGame sara(server, file, secrets);
    sara.device.clock.now += std::chrono::days(8);
    sara.Frame();
    EXPECT_THAT(Scores(sara), ElementsAre(12, 24, 24));
    Win(sara, 12);
    sara.Frame();
    EXPECT_THAT(Scores(sara), ElementsAre(24, 36, 36));
}

TEST(Backend, OthersSeeNameAndLevelOnceSent)
{
    TestAccountsServer server;
    AccountsGame sara(server), omid(server);
    server.isDown = true;
    sara.Frame();
    ASSERT_TRUE(SetPlayerUsername(sara.app, "Sara"));
    sara.app.economy.wallet.Set(*sara.app.catalog.Find<data::Currency>("coin"), 5000);
    sara.Frame();
    ASSERT_TRUE(SetPlayerUsername(sara.app, "سارا"));
    sara.Frame(10, 1);
    server.isDown = false;
    sara.Frame(10, 1);
    const std::string id = sara.app.session.UserId();
    EXPECT_EQ(Seen(server, id).displayName, "سارا");
    EXPECT_EQ(Seen(server, id).id, id);
    EXPECT_EQ(Seen(server, id).metaData.at("Level"), "0");
    sara.app.economy.wallet.Set(*sara.app.catalog.Find<data::Currency>("xp"), sara.app.catalog.levels[0].experience);
    sara.Frame(10, 1);
    EXPECT_EQ(Seen(server, id).metaData.at("Level"), "1");

    const auto requests = server.requests.size();
    sara.Frame(1000);
    EXPECT_THAT(server.requests, SizeIs(requests)) << "everything has been sent";

    // Another player has taken the user name of this account.
    omid.Frame();
    ChangeAccount(sara.app.session, {PrefixGameId(omid.app.session.UserId()), {}, {}}, [](const Response<Done>&) {});
    sara.Frame();
    ASSERT_TRUE(SetPlayerUsername(omid.app, "Omid"));
    omid.Frame();
    EXPECT_EQ(Seen(server, omid.app.session.UserId()).displayName, "Omid");
}

TEST(Backend, LeaderboardShowsAllPlayers)
{
    TestAccountsServer server;
    AccountsGame sara(server);
    sara.Frame();
    const auto shown = [&sara]() -> const data::Leaderboard& { return sara.app.core.Get<ShownLeaderboard>().value; };
    sara.app.backend.leaderboards.Show("weekly");
    EXPECT_EQ(shown().state, data::Leaderboard::State::Loading);
    sara.Frame();
    EXPECT_EQ(shown().state, data::Leaderboard::State::Here);
    EXPECT_THAT(shown().records, IsEmpty());
    EXPECT_FALSE(shown().own);

    Win(sara, 12);
    sara.Frame();
    ASSERT_THAT(shown().records, SizeIs(1)) << "fetched again after the player's score changed";
    EXPECT_EQ(shown().own->rank, 1);

    AccountsGame omid(server);
    omid.Frame();
    SetPlayerUsername(omid.app, "Omid");
    Win(omid, 24);
    omid.Frame();
    Win(sara, 1);
    sara.Frame();
    ASSERT_THAT(shown().records, SizeIs(2));
    EXPECT_EQ(sara.app.backend.profiles.Of(shown().records[0].ownerId).displayName, "Omid");
    EXPECT_EQ(shown().own->rank, 2);

    const auto requests = server.requests.size();
    sara.app.backend.leaderboards.Show("weekly");
    sara.Frame(100);
    EXPECT_THAT(server.requests, SizeIs(requests)) << "the board was fetched recently";

    sara.app.backend.leaderboards.Show("monthly");
    sara.Frame();
    EXPECT_THAT(shown().records, SizeIs(2));
    EXPECT_EQ(
        std::ranges::count_if(server.requests, [](const std::string& one) { return one.starts_with("GET/v2/user"); }),
        1)
        << "known profiles are not fetched again";

    omid.app.economy.wallet.Set(*omid.app.catalog.Find<data::Currency>("coin"), 5000);
    ASSERT_TRUE(SetPlayerUsername(omid.app, "Omid II"));
    Win(omid, 1);
    omid.Frame();
    sara.Frame(40, 1);
    sara.app.backend.leaderboards.Show("monthly");
    EXPECT_THAT(shown().records, SizeIs(2)) << "the old rows are shown until the new ones arrive";
    EXPECT_EQ(shown().state, data::Leaderboard::State::Here);
    sara.Frame();
    EXPECT_EQ(shown().records[0].score, 25);
    EXPECT_EQ(sara.app.backend.profiles.Of(shown().records[0].ownerId).displayName, "Omid II");

    server.isDown = true;
    sara.app.backend.leaderboards.Show("global");
    sara.Frame(3);
    EXPECT_EQ(shown().state, data::Leaderboard::State::Offline);
    server.isDown = false;
    sara.Frame(10, 1);
    EXPECT_EQ(shown().state, data::Leaderboard::State::Here);

    sara.app.backend.leaderboards.Show("weekly");
    server.now += 8 * 24 * 3600;
    sara.device.clock.now += std::chrono::days(8);
    sara.Frame(10);
    EXPECT_THAT(shown().records, IsEmpty()) << "a new week";
}

TEST(Backend, LeaderboardShowsGuestsUntilProfilesAreLoaded)
{
    TestAccountsServer server;
    AccountsGame sara(server), omid(server);
    sara.app.backend.leaderboards.Show("weekly");
    sara.Frame(); // before anybody was there
    omid.Frame();
    SetPlayerUsername(omid.app, "Omid");
    Win(omid, 24);
    omid.Frame();
    server.loseResponsesTo = "GET/v2/user";
    sara.Frame(40, 1);
    sara.app.backend.leaderboards.Show("weekly");
    sara.Frame();
    const auto& shown = sara.app.core.Get<ShownLeaderboard>().value;
    ASSERT_THAT(shown.records, SizeIs(1));
    const auto name = [&] { return sara.app.backend.profiles.Of(shown.records[0].ownerId).displayName; };
    EXPECT_EQ(name(), PublicProfile().displayName);
    server.loseResponsesTo = "nothing";
    sara.Frame(10, 1);
    EXPECT_EQ(name(), "Omid");
}

TEST(Backend, SendsPendingDataWhenNetworkOrPlayerReturns)
{
    for (const bool isPause : {false, true}) {
        SCOPED_TRACE(isPause);
        TestAccountsServer server;
        server.isDown = true;
        AccountsGame sara(server);
        sara.app.roomSettings.needsInternet = true;
        Win(sara, 12);
        sara.Frame(200, 1); // the retry delays have grown
        server.isDown = false;
        sara.Frame();
        EXPECT_THAT(sara.app.session.Token(), IsEmpty());
        if (isPause) {
            sara.app.lifeCycle.PauseAction();
            sara.app.lifeCycle.ResumeAction();
        } else {
            sara.device.network.Reply();
        }
        sara.Frame();
        EXPECT_THAT(Scores(sara), testing::Each(12));
    }
}

TEST(Backend, NewDeviceUsesNewerSaveFile)
{
    const TemporaryFolder old, fresh;
    TestAccountsServer server;
    MemoryPreferences secrets;
    {
        AccountsGame sara(server, old.path / "SaveFile.es3");
        sara.Frame();
        SetPlayerUsername(sara.app, "Sara");
        for (int i = 0; i < 9; ++i)
            sara.app.save.PerformSave();
        server.isDown = true;
        sara.Frame(10, 1);
        server.isDown = false;
        sara.Frame(10, 1);
        secrets = sara.device.secrets;
    }
    const auto nameAt = [&](const std::filesystem::path& folder) {
        AccountsGame sara(server, folder / "SaveFile.es3", secrets);
        sara.Frame();
        sara.app.save.PerformSave();
        sara.Frame();
        return sara.app.core.Get<PlayerUsername>().value;
    };
    EXPECT_NE(nameAt(fresh.path), "Sara") << "the copy arrives after startup";
    EXPECT_EQ(nameAt(fresh.path), "Sara");
    EXPECT_EQ(nameAt(old.path), "Sara") << "the copy is not overwritten";

    const TemporaryFolder third;
    AccountsGame player(server, third.path / "SaveFile.es3", secrets);
    CloudCopy::Fetch(player.MakeDevice(), {accounts::localUrl, "key"},
                     [&] { player.device.clock.now += std::chrono::milliseconds(10); });
    EXPECT_EQ(nameAt(third.path), "Sara") << "startup waits for a quick response";

    // An unreadable copy is ignored.
    server.database.Execute("UPDATE object SET value = '{\"data\":\"rubbish\"}'");
    EXPECT_EQ(nameAt(old.path), "Sara");
    EXPECT_EQ(nameAt(old.path), "Sara");

    // So is a newer one with the economy of another version of the game.
    const auto file = third.path / "other";
    SaveStore other(file);
    other.SetInt("file-version", 1000);
    other.SetString(Economy::saveKey, "{");
    other.PerformSave();
    std::ifstream input(file, std::ios::binary);
    const std::string copy(std::istreambuf_iterator<char>(input), {});
    server.database.Execute("UPDATE object SET value = ?", {accounts::Json{{"data", ToBase64(copy)}}.dump()});
    EXPECT_EQ(nameAt(old.path), "Sara");
    EXPECT_EQ(nameAt(old.path), "Sara");
    EXPECT_FALSE(std::filesystem::exists(old.path / "SaveFile.es3.damaged1")) << "the copy has replaced the file";
}

TEST(Backend, LateCopyDoesNotReplaceNewerProgress)
{
    const TemporaryFolder old, fresh;
    TestAccountsServer server;
    MemoryPreferences secrets;
    {
        AccountsGame sara(server, old.path / "SaveFile.es3");
        for (int i = 0; i < 9; ++i)
            sara.app.save.PerformSave();
        sara.Frame();
        secrets = sara.device.secrets;
    }
    {
        AccountsGame sara(server, fresh.path / "SaveFile.es3", secrets);
        sara.Frame(); // the copy arrives after startup, and is stored for the next one
        SetPlayerUsername(sara.app, "Sara");
        for (int i = 0; i < 20; ++i)
            sara.app.save.PerformSave();
    }
    server.isDown = true;
    AccountsGame sara(server, fresh.path / "SaveFile.es3", secrets);
    EXPECT_EQ(sara.app.core.Get<PlayerUsername>().value, "Sara");
}

TEST(Backend, KeepsPurchasesOfReplacedSaveFile)
{
    for (const int writes : {0, 50}) { // write count of the first device, which is offline; the second has 20
        SCOPED_TRACE(writes);
        const TemporaryFolder first, second;
        TestAccountsServer server;
        MemoryPreferences secrets;
        const auto play = [&](const TemporaryFolder& device, int writes = 0, const char* pack = nullptr) {
            AccountsGame sara(server, device.path / "SaveFile.es3", secrets);
            if (pack)
                sara.app.packs.Buy(*sara.app.catalog.Find<data::IAPTransaction>(pack), [](const auto&) {});
            sara.Frame();
            for (int i = 0; i < writes; ++i)
                sara.app.save.PerformSave();
            sara.Frame(10, 1);
            secrets = sara.device.secrets;
            return sara.app.economy.Balance("gem");
        };
        const std::int64_t before = play(first);
        server.isDown = true;
        EXPECT_EQ(play(first, writes, "gem100"), before + 100);
        server.isDown = false;
        EXPECT_EQ(play(second, 20, "gem200"), before + 200);
        for (const TemporaryFolder* device : {&first, &second, &first}) {
            play(*device); // the newer copy may only be found after startup
            EXPECT_EQ(play(*device), before + 300);
        }
    }
}

TEST(Backend, UnreadableEconomyIsReplacedByServerCopy)
{
    const TemporaryFolder folder;
    const auto file = folder.path / "SaveFile.es3";
    TestAccountsServer server;
    MemoryPreferences secrets;
    const auto trophies = [&] {
        AccountsGame sara(server, file, secrets);
        sara.Frame(10, 1);
        secrets = sara.device.secrets;
        return sara.app.economy.Balance("leaderboardTrophy");
    };
    {
        AccountsGame sara(server, file);
        Win(sara, 12);
        sara.Frame(10, 1);
        secrets = sara.device.secrets;
    }
    SaveStore save(file);
    save.SetString(Economy::saveKey, "{");
    save.PerformSave();
    save.PerformSave(); // makes the backup as old as the file
    EXPECT_EQ(trophies(), 0) << "the copy arrives after startup";
    EXPECT_EQ(trophies(), 12);
}

TEST(Backend, LocalServerHasOtherPlayers)
{
    TestAccountsServer server;
    const std::vector<accounts::SimulatedPlayer> extras(12, {"Omid", ProfileText(PublicProfile()), 5});
    for (int start = 0; start < 2; ++start) {
        AddSimulatedPlayers(*server.instance, "key", extras);
        AccountsGame sara(server);
        sara.Frame();
        sara.app.backend.leaderboards.Show("monthly");
        std::vector<Group> clans;
        FindGroups(sara.app.session, PrefixGameId(""), 10, [&](const auto& found) { clans = *found; });
        sara.Frame();
        EXPECT_THAT(sara.app.core.Get<ShownLeaderboard>().value.records, SizeIs(12));
        ASSERT_THAT(clans, SizeIs(2));
        EXPECT_EQ(clans[0].edgeCount + clans[1].edgeCount, 12);
    }
}

TEST(Backend, AppliesValidTitleData)
{
    const accounts::Json good = {
        {"PhotonSetting", R"({"serverAddress":"rooms.example","port":8310,"protocol":"WSS"})"},
        {"DollarExchangeRate", "60000"},
        {"ForceOptionalUpdate", "AppVersion-LessThan-46-OptionalUpdate"},
        {"VerifyPurchaseWithServerAddress", R"({"isEnable":true,"serverAddress":"shop.example","port":"8080"})"},
        {"MarketPurchaseFee", R"({"market":30})"},
        {"BannerSetting", "any text"},
        {"WinnerCoinWeekly", R"({"PrizeContent":[{"From":1,"To":3,"ItemName":"coin"}]})"},
    };
    TestAccountsServer server(good);
    AccountsGame sara(server);
    Context& core = sara.app.core;
    sara.Frame(1);
    EXPECT_EQ(core.Get<UpdateType>().value, UpdateTypeEnum::None) << "before the title data arrives";
    EXPECT_EQ(core.Get<DollarExchangeRate>().value, 800000);
    sara.Frame();
    const auto check = [&](const char* when) {
        SCOPED_TRACE(when);
        EXPECT_EQ(sara.device.preferences.Get("RoomServer"), "rooms.example:8310");
        EXPECT_EQ(core.Get<DollarExchangeRate>().value, 60000);
        EXPECT_EQ(core.Get<UpdateType>().value, UpdateTypeEnum::OptionalUpdate);
        EXPECT_EQ(core.Get<VerifyPurchaseWithServer>().port, "8080");
        EXPECT_EQ(core.Get<MarketPurchaseFee>().values.at("market"), 30);
        EXPECT_EQ(core.Get<WinnerCoinWeekly>().value.at(0).to, 3);
    };
    check("as it is said");

    int judgements = 0;
    const Subscription judged = core.OnAdded<UpdateType>([&] { ++judgements; });
    ApplyTitleData(sara.app, {{"ForceOptionalUpdate", "AppVersion-EqualTo-45-OptionalUpdate"}});
    ApplyTitleData(sara.app, {{"ForceOptionalUpdate", good["ForceOptionalUpdate"]}});
    EXPECT_EQ(judgements, 0) << "unchanged rules do not ask the player again";

    for (const char* rate : {"", "0", "-5", "60 000", "1e5", "99999999999"})
        ApplyTitleData(sara.app, {{"DollarExchangeRate", rate}});
    for (const char* setting :
         {"", "null", "[]", "{}", R"({"serverAddress":"x","port":0})", R"({"serverAddress":"x","port":65536})",
          R"({"serverAddress":"a@b/c","port":1})", R"({"serverAddress":"x","port":1,"protocol":"UDP"})",
          R"({"serverAddress":"x","port":1,"useCloud":true})"})
        ApplyTitleData(sara.app, {{"PhotonSetting", setting}});
    ApplyTitleData(sara.app,
                   {{"ForceOptionalUpdate", "AppVersion-LessThan-46"},
                    {"MarketPurchaseFee", "[1]"},
                    {"VerifyPurchaseWithServerAddress", R"({"port":8080.5})"},
                    {"WinnerCoinWeekly", "{]"}});
    check("after what can't be read");
    EXPECT_EQ(sara.device.preferences.Get("ForceOptionalUpdate"), "AppVersion-LessThan-46-OptionalUpdate");
    const TextMap elsewhere{{"NakamaSetting", R"({"scheme":"http","serverAddress":"b.example","serverKey":"k"})"}};
    EXPECT_EQ(ReadAccountsServer(elsewhere)->url, "https://b.example:7350") << "the server key requires TLS";
    ApplyTitleData(sara.app, {{"ForceOptionalUpdate", ""}});
    EXPECT_EQ(core.Get<UpdateType>().value, UpdateTypeEnum::None);
}

} // namespace
