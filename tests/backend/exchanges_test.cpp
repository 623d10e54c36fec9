#include "backend/base64.h"
#include "backend/operations.h"
#include "backend/procedures.h"
#include "backend/session.h"
#include "platform/headless.h"

#include <fmt/format.h>
#include <fstream>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <regex>

namespace {

using nlohmann::json;

/// A recorded request of the game and the server's response.
struct Exchange {
    std::string request; ///< "GET /v2/account"
    std::string body;
    int status = 200;
    std::string answer;
};

std::vector<Exchange> Recorded()
{
    std::vector<Exchange> exchanges;
    std::ifstream file(KORVANE_ASSETS "/../tests/backend/exchanges.md");
    for (std::string line; std::getline(file, line);) {
        if (std::regex_match(line, std::regex("(GET|POST|PUT|DELETE) /v2.*")))
            exchanges.push_back({line});
        else if (std::regex_match(line, std::regex("200 .*")) && !exchanges.empty())
            exchanges.back().answer = line.substr(4);
        else if (!exchanges.empty() && exchanges.back().answer.empty() && (line[0] == '{' || line[0] == '"'))
            exchanges.back().body = line;
    }
    return exchanges;
}

const std::string sara = "a0000000-0000-4000-8000-000000000001", omid = "a0000000-0000-4000-8000-000000000002",
                  clan = "c0000000-0000-4000-8000-000000000001", board = "korvane_weekly";

/// Triggers a request. `done` receives whether the response was understood.
using Act = std::function<void(Session&, std::function<void(bool)> done)>;

std::map<std::string, Act> Acts()
{
    const auto told = [](auto done) { return [done](const auto& answer) { done(bool(answer)); }; };
    const std::string profile = fmt::format(
        R"({{"id":"{0}","DisplayName":"سارا","UserName":"{0}","AvatarItemKey":"avatar0","borderItemKey":"frame0",)"
        R"("MetaData":{{"Level":"4","TitleKey":"title0"}}}})",
        sara);
    const auto onMember = [&](MemberAct act) -> Act {
        return [=](Session& s, auto done) { ActOnMember(s, clan, omid, act, told(done)); };
    };
    const std::string group = "/v2/group/" + clan, member = "?user_ids=" + omid;
    return {
        {"GET /v2/account",
         [=](Session& s, auto done) { FetchAccount(s, [done](const auto& user) { done(user && user->id == sara); }); }},
        {"PUT /v2/account",
         [=](Session& s, auto done) {
             ChangeAccount(s, {"korvane_" + sara, "سارا", profile}, told(done));
         }},
        {"POST /v2/account/link/device",
         [=](Session& s, auto done) { LinkDevice(s, "korvane_d0000009-0000-4000-8000-000000000009", told(done)); }},
        {"GET /v2/user?ids=" + sara + "&ids=a0000000-0000-4000-8000-00000000000f",
         [=](Session& s, auto done) {
             FetchUsers(s, {sara, "a0000000-0000-4000-8000-00000000000f"},
                        [=](const auto& users) { done(users && users->at(0).avatarUrl == profile); });
         }},
        {"POST /v2/rpc/get_title_data",
         [=](Session& s, auto done) {
             FetchTitleData(s, [done](const auto& data) { done(data && data->at("DollarExchangeRate") == "60000"); });
         }},
        {"POST /v2/rpc/get_user_Data", [=](Session& s, auto done) { FetchUserData(s, told(done)); }},
        {"POST /v2/rpc/update_user_Data",
         [=](Session& s, auto done) {
             UpdateUserData(s, {{"tutorial", "done"}}, told(done));
         }},
        {"POST /v2/rpc/get_user_statistics",
         [=](Session& s, auto done) {
             FetchStatistics(s, [done](const auto& all) { done(all && all->at("weekly") == 1240); });
         }},
        {"POST /v2/rpc/update_user_statistics",
         [=](Session& s, auto done) {
             UpdateStatistics(s, {{"weekly", 1240}}, told(done));
         }},
        {"POST /v2/rpc/update_group_metadata",
         [=](Session& s, auto done) { SetGroupMetadata(s, clan, R"({"requiredLevel":"4"})", told(done)); }},
        {"POST /v2/storage", [=](Session& s, auto done) { FetchFile(s, "config", "ES3File", told(done)); }},
        {"PUT /v2/storage",
         [=](Session& s, auto done) { StoreFile(s, "config", "ES3File", R"({"data":"H4sIAAAAAAAA"})", told(done)); }},
        {"GET /v2/leaderboard/korvane_weekly/owner/" + sara + "?limit=1",
         [=](Session& s, auto done) {
             FetchRecord(s, board, sara, [done](const auto& records) { done(records && records->empty()); });
         }},
        {"GET /v2/leaderboard/korvane_weekly/owner/" + omid + "?limit=1",
         [=](Session& s, auto done) {
             FetchRecord(s, board, omid, [done](const auto& records) { done(records && records->at(0).rank == 2); });
         }},
        {"POST /v2/leaderboard/korvane_weekly",
         [=](Session& s, auto done) {
             WriteScore(s, board, 1240, [done](const auto& record) { done(record && record->score == 1240); });
         }},
        {"GET /v2/leaderboard/korvane_weekly?limit=2",
         [=](Session& s, auto done) {
             FetchRanking(s, board, 2, {}, [done](const auto& all) { done(all && all->records.size() == 2); });
         }},
        {"GET /v2/leaderboard/korvane_weekly?limit=1&owner_ids=" + omid +
             "&owner_ids=a0000000-0000-4000-8000-000000000003",
         [=](Session& s, auto done) {
             FetchRanking(s, board, 1, {omid, "a0000000-0000-4000-8000-000000000003"},
                          [done](const auto& all) { done(all && all->ownerRecords.at(0).score == 980); });
         }},
        {"POST /v2/group",
         [=](Session& s, auto done) {
             CreateGroup(s, {"korvane_Wolves", "", "3", "07", false, 50},
                         [done](const auto& made) { done(made && made->id == clan && !made->open); });
         }},
        {"GET /v2/group?name=korvane_wolves%25&limit=10",
         [=](Session& s, auto done) {
             FindGroups(s, "korvane_wolves", 10, [done](const auto& found) {
                 done(found && json::parse(found->at(0).metadata) == json{{"requiredLevel", "4"}});
             });
         }},
        {"GET /v2/user/" + omid + "/group?limit=100",
         [=](Session& s, auto done) {
             ListGroups(s, omid, [done](const auto& own) { done(own && own->at(0).state == 3); });
         }},
        {"GET " + group + "/user?limit=100",
         [=](Session& s, auto done) {
             ListMembers(s, clan, [done](const auto& all) { done(all && all->at(0).user.online); });
         }},
        {"POST " + group + "/join", [=](Session& s, auto done) { JoinGroup(s, clan, told(done)); }},
        {"POST " + group + "/leave", [=](Session& s, auto done) { LeaveGroup(s, clan, told(done)); }},
        {"DELETE " + group, [=](Session& s, auto done) { DissolveGroup(s, clan, told(done)); }},
        {"POST " + group + "/add" + member, onMember(MemberAct::Accept)},
        {"POST " + group + "/kick" + member, onMember(MemberAct::Kick)},
        {"POST " + group + "/promote" + member, onMember(MemberAct::Promote)},
        {"POST " + group + "/demote" + member, onMember(MemberAct::Demote)},
        {"GET /v2/channel/3." + clan + "..?limit=1&forward=false",
         [=](Session& s, auto done) {
             ListMessages(s, "3." + clan + "..", 1,
                          [done](const auto& all) { done(all && all->at(0).senderId == sara); });
         }},
    };
}

} // namespace

TEST(Exchanges, RequestsMatchRecordingAndResponsesAreUnderstood)
{
    MemoryPreferences secrets;
    ManualHttp http;
    Session session({"", "key"}, "korvane_d0000001-0000-4000-8000-000000000001", http, secrets, {});
    session.Update(0);
    const std::string token = "head." + ToBase64(R"({"uid":")" + sara + R"("})") + ".seal";

    const auto acts = Acts();
    std::size_t compared = 0;
    for (const Exchange& exchange : Recorded()) {
        SCOPED_TRACE(exchange.request);
        if (exchange.request.starts_with("POST /v2/account/session/refresh"))
            continue; // logging in does not depend on the recorded response
        int understood = -1;
        if (const auto act = acts.find(exchange.request); act != acts.end())
            act->second(session, [&](bool isGood) { understood = isGood; });
        else
            EXPECT_TRUE(exchange.request.starts_with("POST /v2/account/authenticate"))
                << "no act triggers this request";
        const Http::Request asked = http.pending.at(0).request;
        EXPECT_EQ(std::regex_replace(asked.method + " " + asked.url, std::regex("\\?&"), "?"), exchange.request);
        if (exchange.body.empty())
            EXPECT_EQ(asked.json, "");
        else
            EXPECT_EQ(json::parse(asked.json), json::parse(exchange.body));
        http.Reply(200,
                   std::regex_replace(exchange.answer.empty() ? "{}" : exchange.answer, std::regex("<token>"), token));
        EXPECT_NE(understood, 0);
        ++compared;
    }
    EXPECT_GT(compared, acts.size());
}
