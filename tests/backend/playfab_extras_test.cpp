#include "backend/playfab_extras.h"

#include "app/build.h"
#include "app/data_files.h"
#include "economy/catalog.h"
#include "platform/headless.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

TEST(PlayfabExtras, GiftsAreClaimedOnceAndFoundInTheCatalog)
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

TEST(PlayfabExtras, ADeletedGroupIsForgottenWithAllItsMembers)
{
    ManualHttp http;
    const std::string pushToken;
    Playfab playfab({"TITLE", "https://second"}, {"device-0001", "a phone", pushToken}, http, [](const TextMap&) {});
    PlayfabGroups groups(playfab);
    groups.Create("Wolves", "sara");
    http.Reply(200, R"({"data":{"Group":{"Id":"w"},"GroupName":"Wolves"}})");
    groups.Invite("w", "omid");
    http.Reply(200, R"({"data":{}})");
    http.Reply(200, R"({"data":{}})");
    groups.members.emplace("omid", "foxes");
    groups.Delete("w");
    http.Reply(200, R"({"data":{}})");
    EXPECT_THAT(groups.members, testing::ElementsAre(std::pair<std::string, std::string>("omid", "foxes")));
    EXPECT_TRUE(groups.names.empty());
}

TEST(PlayfabExtras, FiguresAreSentOnceAndTheNewestOfThem)
{
    ManualHttp http;
    const std::string pushToken;
    Playfab playfab({"TITLE", "https://second"}, {"device-0001", "a phone", pushToken}, http, [](const TextMap&) {});
    PlayfabStatistics figures(playfab);
    const auto send = [&] {
        figures.Send();
        return http.questions.empty() ? "" : http.questions[0].request.json;
    };
    figures.Set("wins", 3);
    figures.Set("level", 4);
    EXPECT_EQ(send(), "") << "nobody is logged in";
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

TEST(PlayfabExtras, ANumberKeepsSixDigitsOnItsWay)
{
    for (const double number : {1., 0.5, 9.999999, 1234567., 0.000123456, 99999.95})
        EXPECT_NEAR(Decode(Encode(number)) / number, 1, 5e-6) << number;
}
