#include "backend/playfab.h"

#include "app/build.h"
#include "platform/headless.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Titled {
    /// What was asked and is not answered yet, with the ticket.
    std::vector<std::string> Open() const
    {
        std::vector<std::string> open;
        for (const auto& [request, done] : http.questions)
            open.push_back(request.url.substr(request.url.rfind('/') + 1) + " " + request.authorization);
        return open;
    }

    void LogIn(int knownBuild)
    {
        http.Reply(200,
                   fmt::format(R"({{"code":200,"status":"OK","data":{{"SessionTicket":"ticket","PlayFabId":"7",
            "NewlyCreated":true,"EntityToken":{{"EntityToken":"x"}},"InfoResultPayload":{{
            "TitleData":{{"DollarExchangeRate":"60000"}},"AccountInfo":{{"TitleInfo":{{"DisplayName":"Sara"}}}},
            "PlayerStatistics":[{{"StatisticName":"AppVersion","Value":{},"Version":0}}]}}}}}})",
                               knownBuild));
    }

    ManualHttp http;
    std::string rate;
    Playfab playfab{{"TITLE", "https://second"}, "device-0001", http, [this](const TextMap& said) {
                        rate = said.at("DollarExchangeRate");
                    }};
};

TEST(PlayfabTest, OneLoginBringsEverything)
{
    for (const int known : {buildId, buildId - 1}) {
        Titled player;
        player.playfab.Update(0);
        player.playfab.Update(0);
        ASSERT_THAT(player.Open(), ElementsAre("LoginWithAndroidDeviceID "));
        player.LogIn(known);
        EXPECT_EQ(player.rate, "60000");
        EXPECT_EQ(player.playfab.Login()->displayName, "Sara");
        if (known == buildId)
            EXPECT_THAT(player.Open(), IsEmpty());
        else
            EXPECT_THAT(player.Open(), ElementsAre("UpdatePlayerStatistics ticket"));
    }
}

TEST(PlayfabTest, TheDeviceIsRegisteredWhicheverComesSecond)
{
    for (const bool isTokenFirst : {true, false}) {
        Titled player;
        player.playfab.Update(0);
        if (isTokenFirst)
            player.playfab.SetPushToken("push");
        player.LogIn(buildId);
        if (!isTokenFirst)
            player.playfab.SetPushToken("push");
        EXPECT_THAT(player.Open(), ElementsAre("AndroidDevicePushNotificationRegistration ticket"));
    }
}

TEST(PlayfabTest, TriesAgainAfterAFailure)
{
    Titled player;
    player.playfab.Update(0);
    player.http.Reply(0, "no network");
    player.playfab.Update(0.5);
    EXPECT_THAT(player.Open(), IsEmpty());
    player.playfab.Update(0.5);
    player.http.Reply(200, R"({"code":200,"status":"OK","data":{"SessionTicket":7}})");
    player.playfab.Update(2);
    player.LogIn(buildId);
    EXPECT_TRUE(player.playfab.Login());
}

} // namespace
