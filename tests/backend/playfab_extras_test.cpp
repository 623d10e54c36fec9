#include "backend/playfab_extras.h"

#include "app/build.h"
#include "app/data_files.h"
#include "economy/catalog.h"
#include "platform/headless.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace {

struct PlayfabExtras : testing::Test {
    ManualHttp http;
    std::string pushToken;
    Playfab playfab{{"TITLE", "https://second"}, {"device-0001", "a phone", pushToken}, http, [](const TextMap&) {}};
};

} // namespace

TEST_F(PlayfabExtras, SendsExpectedRequests)
{
    const Callback<std::string> nothing = [](const auto&) {};
    PlayfabGroups groups(playfab);
    const struct {
        std::function<void()> ask;
        const char* pending;
    } cases[] = {
        {[&] { GetCatalogItems(playfab, "2", nothing); }, R"(Client/GetCatalogItems {"CatalogVersion":"2"})"},
        {[&] { GetStoreItems(playfab, "store", "2", nothing); },
         R"(Client/GetStoreItems {"CatalogVersion":"2","StoreId":"store"})"},
        {[&] { GetUserInventory(playfab, nothing); }, "Client/GetUserInventory {}"},
        {[&] { PurchaseItem(playfab, "chest", "GM", 5, nothing); },
         R"(Client/PurchaseItem {"ItemId":"chest","Price":5,"VirtualCurrency":"GM"})"},
        {[&] { ConsumeItem(playfab, "i7", 2, nothing); },
         R"(Client/ConsumeItem {"ConsumeCount":2,"ItemInstanceId":"i7"})"},
        {[&] { ClaimSupportMessage(playfab, {.item = {.id = "i7"}}, nothing); },
         R"(Client/ExecuteCloudScript {"FunctionName":"UpdateItemInstanceCustomData","FunctionParameter":)"
         R"({"ItemInstance":"i7","NewValue":"Claimed","PlayFabId":"","ToUpgrade":"ItemSupport"}})"},
        {[&] { groups.Apply("w", "omid"); }, R"(Group/ApplyToGroup {"Entity":{"Id":"omid"},"Group":{"Id":"w"}})"},
    };
    for (const auto& [ask, pending] : cases) {
        ask();
        const Http::Request request = http.pending.at(0).request;
        EXPECT_EQ(request.url.substr(std::string("https://second/").size()) + " " + request.json, pending);
        http.Reply(500);
    }
}

TEST_F(PlayfabExtras, GiftsAreFoundInCatalogAndClaimedOnce)
{
    const std::string gift = "Granted via Game Manager";
    const std::vector<PlayfabItem> inventory = {
        {"1", "avatar1", "", gift, {{"own", ""}}}, {"2", "xPBooster", "", gift, {{"q", "3"}}},
        {"3", "of a later version", "", gift, {}}, {"4", "avatar2", "", gift, {{"ItemSupport", "Claimed"}}},
        {"5", "avatar2", "", "bought", {}},        {"6", "avatar2", "Badge", gift, {}},
    };
    const Catalog catalog = ReadCatalog(DataFiles());
    const auto messages = FindSupportMessages(catalog, inventory);
    ASSERT_EQ(messages.size(), 3u);
    EXPECT_TRUE(messages[0].isOwn);
    EXPECT_EQ(messages[1].quantity, 3);
    EXPECT_FALSE(messages[2].transaction || messages[2].definition);
}

TEST_F(PlayfabExtras, DeletingGroupForgetsMembers)
{
    PlayfabGroups groups(playfab);
    groups.Create("Wolves", "sara");
    http.Reply(200, R"({"data":{"Group":{"Id":"w"},"GroupName":"Wolves"}})");
    for (const char* guest : {"omid", "reza"}) {
        groups.Invite("w", guest);
        http.Reply(200, R"({"data":{}})");
        http.Reply(200, R"({"data":{}})");
    }
    groups.List("omid");
    http.Reply(200, R"({"data":{"Groups":[{"Group":{"Id":"foxes"},"GroupName":"Foxes"}]}})");
    EXPECT_EQ(groups.names["foxes"], "Foxes");
    groups.Kick("foxes", "reza"); // a member of another group
    http.Reply(200, R"({"data":{}})");
    groups.Kick("w", "reza");
    http.Reply(200, R"({"data":{}})");
    EXPECT_EQ(groups.members.size(), 3u);
    groups.Delete("w");
    http.Reply(200, R"({"data":{}})");
    EXPECT_THAT(groups.members, testing::ElementsAre(std::pair<std::string, std::string>("omid", "foxes")));
    EXPECT_FALSE(groups.names.contains("w"));
}

TEST_F(PlayfabExtras, SendsLatestStatisticsOnce)
{
    PlayfabStatistics figures(playfab);
    const auto send = [&] {
        figures.Send();
        return http.pending.empty() ? "" : http.pending[0].request.json;
    };
    figures.Set("wins", 3);
    figures.Set("level", 4);
    EXPECT_EQ(send(), "") << "before the login";
    playfab.Update(0);
    http.Reply(200,
               fmt::format(R"({{"data":{{"SessionTicket":"ticket","InfoResultPayload":{{"PlayerStatistics":[
        {{"StatisticName":"AppVersion","Value":{}}},{{"StatisticName":"level","Value":4}}]}}}}}})",
                           buildId));
    const std::string three = R"({"Statistics":[{"StatisticName":"wins","Value":3}]})";
    EXPECT_EQ(send(), three);
    http.Reply(503);
    EXPECT_EQ(send(), three);
    figures.Set("wins", 5);
    EXPECT_EQ(send(), three) << "one at a time";
    http.Reply(0);
    EXPECT_EQ(send(), R"({"Statistics":[{"StatisticName":"wins","Value":5}]})");
    http.Reply(200, R"({"data":{}})");
    figures.Set("wins", 5);
    EXPECT_EQ(send(), "");
}

TEST_F(PlayfabExtras, EncodesSixSignificantDigits)
{
    for (const double number : {1., 0.5, 9.999999, 1234567., 0.000123456, 99999.95})
        EXPECT_NEAR(Decode(Encode(number)) / number, 1, 5e-6) << number;
}
