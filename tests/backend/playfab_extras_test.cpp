#include "backend/playfab_extras.h"

#include "app/data_files.h"
#include "economy/catalog.h"
#include "platform/headless.h"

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
    Playfab playfab({"TITLE", "https://second"}, "device-0001", http, [](const TextMap&) {});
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
