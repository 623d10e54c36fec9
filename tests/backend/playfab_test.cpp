#include "backend/playfab.h"

#include "app/build.h"
#include "app/components.h"
#include "app/life_cycle_service.h"
#include "backend/components.h"
#include "headless_game.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <algorithm>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct PlayfabPlayer {
    /// Unanswered requests with their session tickets.
    std::vector<std::string> Open() const
    {
        std::vector<std::string> open;
        for (const auto& [request, done] : http.pending)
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
    std::string rate, pushToken;
    Playfab playfab{{"TITLE", "https://second"},
                    {"device-0001", "a phone", pushToken},
                    http,
                    [this](const TextMap& titleData) { rate = titleData.at("DollarExchangeRate"); }};
};

TEST(PlayfabTest, LoginReturnsAllData)
{
    for (const int known : {buildId, buildId - 1}) {
        PlayfabPlayer player;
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

TEST(PlayfabTest, RegistersDeviceWhenLoginAndTokenAreAvailable)
{
    for (const bool isTokenFirst : {true, false}) {
        PlayfabPlayer player;
        player.playfab.Update(0);
        if (isTokenFirst)
            player.pushToken = "push";
        player.LogIn(buildId);
        player.pushToken = "push";
        player.playfab.Update(0);
        player.playfab.Update(0);
        EXPECT_THAT(player.Open(), ElementsAre("AndroidDevicePushNotificationRegistration ticket"));
    }
}

TEST(PlayfabTest, RetriesAfterFailure)
{
    PlayfabPlayer player;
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

TEST(PlayfabTest, InvalidPartOfLoginDoesNotAffectOthers)
{
    PlayfabPlayer player;
    player.playfab.Update(0);
    player.http.Reply(200, R"({"data":{"SessionTicket":"ticket","PlayFabId":7,"EntityToken":null,"InfoResultPayload":{
        "UserInventory":null,"TitleData":{"DollarExchangeRate":"60000"},"PlayerStatistics":[{"Value":"x"}]}}})");
    EXPECT_TRUE(player.playfab.Login());
    EXPECT_EQ(player.rate, "60000");
}

/// A whole game for which only PlayFab responds.
TEST(PlayfabTest, PauseDuringLoginLosesNothing)
{
    HeadlessDevice device;
    realtime::Rooms rooms([] { return 0.; });
    App app(device, realtime::LinkTo(rooms), Random(1), {{}, {"TITLE", "https://second"}});
    GameController game(app, AllFeature(app));
    const auto reply = [&](const std::string& to, const std::string& data) {
        const auto asked = std::ranges::find_if(device.http->pending,
                                                [&](const auto& pending) { return pending.request.url.ends_with(to); });
        ASSERT_NE(asked, device.http->pending.end()) << to;
        const Http::Done done = asked->done;
        done({200, R"({"data":)" + data + "}"});
    };
    game.Frame(0);
    app.core.Set<ResetGameContext>();
    app.lifeCycle.PauseAction();
    game.Frame(0);
    reply("LoginWithAndroidDeviceID",
          R"({"SessionTicket":"ticket","InfoResultPayload":{"TitleData":{"DollarExchangeRate":"60000"}}})");
    app.lifeCycle.ResumeAction();
    game.Frame(0);
    EXPECT_EQ(app.core.Get<DollarExchangeRate>().value, 60000);
    reply("UpdatePlayerStatistics", "{}");

    device.notifications.pushToken = "push";
    game.Frame(0);
    reply("AndroidDevicePushNotificationRegistration", "{}");
}

} // namespace
