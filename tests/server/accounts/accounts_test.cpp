#include "accounts/server.h"

#include "backend/base64.h"

#include <gtest/gtest.h>

#include <ctime>

namespace {

using namespace accounts;

struct TestServer {
    int LogIn(int device, const std::string& from)
    {
        const Json body = {{"id", "device-" + std::to_string(1'000'000 + device)}};
        return instance
            .Handle({"POST", "/v2/account/authenticate/device", "Basic " + ToBase64("key:"), body.dump(), from})
            .status;
    }

    /// Returns how many of `count` new players can register.
    int RegisterPlayers(int count, const std::string& from)
    {
        int accepted = 0;
        for (; count > 0; --count)
            accepted += LogIn(++last, from) == 200;
        return accepted;
    }

    /// Logs in and sends requests.
    struct Player {
        Player(TestServer& server, int device) : server(server), device(device)
        {
            const Json body = {{"id", "device-" + std::to_string(1'000'000 + device)}};
            const std::string key = "Basic " + ToBase64("key:");
            const Json session =
                server.instance.Handle({"POST", "/v2/account/authenticate/device", key, body.dump(), ""}).json;
            authorization = "Bearer " + Text(session, "token");
        }

        Response Ask(const std::string& method, const std::string& address, const Json& body = {},
                     const std::string& from = "")
        {
            return server.instance.Handle({method, address, authorization, body.is_null() ? "" : body.dump(), from});
        }

        /// Sends a text to a clan's chat. Returns whether it was accepted.
        bool Say(const std::string& clan, const std::string& text)
        {
            if (lastMessage.empty()) {
                server.instance.Enter(device, {"GET", "/ws", authorization},
                                      [this](const auto& message) { lastMessage = message; });
                server.instance.Handle(device, Json{{"channel_join", {{"target", clan}, {"type", 3}}}}.dump());
            }
            const Json content = {{"message", text}}, channel = "3." + clan + "..";
            const Json request = {{"channel_message_send", {{"channel_id", channel}, {"content", content.dump()}}}};
            server.instance.Handle(device, request.dump());
            return lastMessage.find("channel_message_ack") != lastMessage.npos;
        }

        /// Returns how many of the attempts are allowed.
        template <class Act>
        static int Count(int times, Act act)
        {
            int allowed = 0;
            for (int time = 0; time < times; ++time)
                allowed += act(std::to_string(time));
            return allowed;
        }

        TestServer& server;
        int device;
        std::string authorization;
        std::string lastMessage; ///< the last message received
    };

    std::int64_t now = 1'000'000;
    int last = 0;
    Database database{":memory:"};
    Server instance{database, {[this] { return now; }, RealEnvironment().random}, {"key", {100'000, 100'000}}};
};

} // namespace

TEST(Accounts, AreLimitedPerAddressAndHour)
{
    TestServer server;
    EXPECT_EQ(server.RegisterPlayers(600, "198.51.100.7"), 500);
    EXPECT_EQ(server.LogIn(600, "198.51.100.7"), 429);
    EXPECT_EQ(server.LogIn(1, "198.51.100.7"), 200) << "existing accounts are not affected";
    EXPECT_EQ(server.RegisterPlayers(1, "198.51.100.8"), 1);
    EXPECT_EQ(server.RegisterPlayers(600, ""), 600) << "this machine has no limit";
    server.now += 3600;
    EXPECT_EQ(server.LogIn(600, "198.51.100.7"), 200);

    server.RegisterPlayers(600, "198.51.100.7");
    server.now -= 24 * 3600; // the clock was ahead and has been corrected
    EXPECT_EQ(server.RegisterPlayers(1, "198.51.100.7"), 1);
}

TEST(Accounts, LoginsAreLimitedPerAddressAndHour)
{
    TestServer server;
    int accepted = 0;
    for (int i = 0; i < 20'100; ++i, server.now += i % 5000 == 0 ? 60 : 0)
        accepted += server.LogIn(1, "198.51.100.7") == 200;
    EXPECT_EQ(accepted, 20'000);
    EXPECT_EQ(server.LogIn(1, "198.51.100.8"), 200);
}

TEST(Accounts, RequestsAreLimitedPerPlayerAndAddress)
{
    TestServer server;
    int answered = 0;
    for (int device = 0; device < 30; ++device) {
        TestServer::Player player(server, device);
        answered += TestServer::Player::Count(
            400, [&](const std::string&) { return !player.Ask("GET", "/v2/account", {}, "198.51.100.7").IsError(); });
        EXPECT_EQ(answered, 300 * std::min(device + 1, 15)) << "6000 requests per address";
    }
    TestServer::Player other(server, 40);
    EXPECT_FALSE(other.Ask("GET", "/v2/account", {}, "198.51.100.8").IsError());
    server.instance.Enter(1, {"GET", "/ws", other.authorization}, [](const auto&) {});
    const auto ping = [&](const std::string&) { return server.instance.Handle(1, R"({"ping":{}})"); };
    EXPECT_EQ(TestServer::Player::Count(700, ping), 600) << "messages per player";
}

/// All of this is visible to the other members.
TEST(Accounts, ChatTextsAndJoinRequestsAreLimited)
{
    TestServer server;
    TestServer::Player captain(server, 1), applicant(server, 2);
    const std::string clan = captain.Ask("POST", "/v2/group", {{"name", "Wolves"}}).json["id"];
    const std::string history = "/v2/channel/3." + clan + "..?limit=100&forward=false";
    const auto say = [&](const std::string& text) { return captain.Say(clan, text); };
    EXPECT_EQ(TestServer::Player::Count(500, say), 10) << "10 texts in 10 seconds";
    int said = 0;
    for (int turn = 0; turn < 40; ++turn) {
        server.now += 10;
        said += TestServer::Player::Count(10, say);
    }
    EXPECT_EQ(said, 400) << "there is no longer-term limit";
    EXPECT_EQ(server.database.Row("SELECT count(*) AS count FROM message WHERE code = 0")["count"], 50)
        << "keeps the newest 50";
    server.now += 10;
    EXPECT_TRUE(say("again"));

    const auto ask = [&](const std::string&) {
        return !applicant.Ask("POST", "/v2/group/" + clan + "/join").IsError();
    };
    EXPECT_EQ(TestServer::Player::Count(120, ask), 120) << "repeated requests succeed without effect";
    EXPECT_NE(captain.lastMessage.find(R"({\"type\": 10})"), std::string::npos);
    EXPECT_EQ(captain.Ask("GET", history).json["messages"][0]["content"], R"({"message":"again"})")
        << "join requests are not stored";
    const auto askAnew = [&](const std::string& time) {
        applicant.Ask("POST", "/v2/group/" + clan + "/leave");
        return ask(time);
    };
    EXPECT_EQ(TestServer::Player::Count(50, askAnew), 4);
}

TEST(Accounts, MembershipEventsDoNotDisplaceTexts)
{
    TestServer server;
    TestServer::Player captain(server, 1);
    const std::string clan = captain.Ask("POST", "/v2/group", {{"name", "Wolves"}, {"open", true}}).json["id"];
    EXPECT_TRUE(captain.Say(clan, "Ahoy!"));
    for (int device = 2; device < 52; ++device) {
        TestServer::Player other(server, device);
        for (const char* act : {"/join", "/leave"})
            other.Ask("POST", "/v2/group/" + clan + act);
    }
    const Json kept = captain.Ask("GET", "/v2/channel/3." + clan + "..?limit=100").json["messages"];
    EXPECT_EQ(kept.size(), 51u);
    EXPECT_EQ(kept[0]["content"], R"({"message":"Ahoy!"})");
}

TEST(Accounts, DeletedAccountInvalidatesToken)
{
    TestServer server;
    TestServer::Player captain(server, 1), other(server, 2);
    const std::string clan = captain.Ask("POST", "/v2/group", {{"name", "Wolves"}, {"open", true}}).json["id"];
    other.Ask("POST", "/v2/group/" + clan + "/join");
    EXPECT_TRUE(other.Say(clan, "Where I live"));
    other.Ask("POST", "/v2/group/" + clan + "/leave");
    EXPECT_EQ(other.Ask("POST", "/v2/rpc/delete_account", "{}").status, 200);
    EXPECT_TRUE(captain.Ask("GET", "/v2/channel/3." + clan + "..").json.empty())
        << "texts are deleted with the account";
    EXPECT_EQ(other.Ask("POST", "/v2/group/" + clan + "/join").status, 401);
    EXPECT_EQ(captain.Ask("GET", "/v2/group/" + clan + "/user").json["group_users"].size(), 1u);
    EXPECT_FALSE(server.instance.Enter(1, {"GET", "/ws", other.authorization}, [](const auto&) {}));
    EXPECT_EQ(server.LogIn(2, ""), 200) << "the device gets a new account";
}

TEST(Accounts, TokenExpires)
{
    TestServer server;
    TestServer::Player player(server, 1);
    server.now += 99'999;
    EXPECT_EQ(player.Ask("GET", "/v2/account").status, 200);
    server.now += 1;
    EXPECT_EQ(player.Ask("GET", "/v2/account").status, 401);
}

TEST(Accounts, StorageIsLimited)
{
    TestServer server;
    TestServer::Player player(server, 1);
    const std::string user = player.Ask("GET", "/v2/account").json["user"]["id"];
    const auto keep = [&](const std::string& key, std::size_t size = 0) {
        const Json object = {{"collection", "c"}, {"key", key}, {"value", Json{{"x", std::string(size, 'x')}}.dump()}};
        return !player.Ask("PUT", "/v2/storage", {{"objects", Json::array({object})}}).IsError();
    };
    EXPECT_EQ(TestServer::Player::Count(30, keep), 4);
    EXPECT_TRUE(keep("0", 40'000)) << "existing objects can grow";
    EXPECT_FALSE(keep("1", 40'000)) << "64 kB per player";
    EXPECT_TRUE(keep("0", 50'000));
    const Json place = {{"collection", "c"}, {"key", "0"}, {"user_id", user}};
    EXPECT_FALSE(player.Ask("POST", "/v2/storage", {{"object_ids", Json(4, place)}}).IsError());
    EXPECT_TRUE(player.Ask("POST", "/v2/storage", {{"object_ids", Json(8000, place)}}).IsError())
        << "the same object many times";
    const Json object = {{"collection", "c"}, {"key", "0"}, {"value", "{}"}};
    EXPECT_TRUE(player.Ask("PUT", "/v2/storage", {{"objects", Json(8000, object)}}).IsError());

    TestServer::Player other(server, 2);
    const std::string otherId = other.Ask("GET", "/v2/account").json["user"]["id"];
    const auto grow = [&](const std::string& name) {
        const Json update = {{"gameId", "g"}, {"userId", otherId}, {"updates", {{name, std::string(1000, 'x')}}}};
        return !other.Ask("POST", "/v2/rpc/update_user_Data", update.dump()).IsError();
    };
    EXPECT_EQ(TestServer::Player::Count(100, grow), 65) << "1 kB each";
    const auto link = [&](const std::string& device) {
        return !player.Ask("POST", "/v2/account/link/device", {{"id", "another-device-" + device}}).IsError();
    };
    EXPECT_EQ(TestServer::Player::Count(30, link), 19) << "20 devices per player";
    const auto enter = [&](const std::string& number) {
        return server.instance.Enter(std::stoi(number), {"GET", "/ws", player.authorization}, [](const auto&) {});
    };
    EXPECT_EQ(TestServer::Player::Count(120, enter), 100);
    const auto found = [&](const std::string& name) {
        return !player.Ask("POST", "/v2/group", {{"name", name}}).IsError();
    };
    EXPECT_EQ(TestServer::Player::Count(30, found), 1);
}

TEST(Accounts, SuggestActiveClansWithFreePlaces)
{
    TestServer server;
    std::vector<std::string> clans;
    for (int device = 1; device <= 4; ++device, ++server.now)
        clans.push_back(TestServer::Player(server, device)
                            .Ask("POST", "/v2/group",
                                 {{"name", "korvane_" + std::to_string(device)}, {"max_count", device == 4 ? 1 : 50}})
                            .json["id"]);
    EXPECT_TRUE(TestServer::Player(server, 2).Say(clans[1], "Ahoy!"));
    const auto names = [&](const std::string& search) {
        std::string names;
        const Json found = TestServer::Player(server, 5).Ask("GET", "/v2/group?limit=2&name=" + search).json;
        for (const Json& clan : found.value("groups", Json::array()))
            names += clan["name"].get<std::string>().back();
        return names;
    };
    EXPECT_EQ(names("korvane_%25"), "23");
    EXPECT_EQ(names("KORVANE%25"), "12") << "search results are ordered by name";
    EXPECT_EQ(names(std::string(300, '%')), "") << "long patterns are expensive";
}

/// Players can send 128 kB in one request, and all others wait for it.
TEST(Accounts, LargeObjectsAreParsedInLinearTime)
{
    const auto seconds = [](int members) {
        Json object;
        for (int member = 0; member < members; ++member)
            object[std::to_string(member)] = 1;
        const std::string text = object.dump();
        const std::clock_t start = std::clock();
        Parse(text);
        return double(std::clock() - start) / CLOCKS_PER_SEC;
    };
    EXPECT_LT(seconds(40'000), 200 * seconds(1000));
}
