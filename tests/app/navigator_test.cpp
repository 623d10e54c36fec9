#include "app/navigator.h"

#include <gmock/gmock.h>
#include <string>
#include <vector>

namespace {

TEST(NavigatorTest, ASignalActsOnlyOnItsOwnScreens)
{
    std::vector<std::string> shown;
    Navigator navigator([&](ScreenName now, ScreenName) { shown.emplace_back(now.name); });
    const std::pair<const char*, const char*> signals[] = {{"GamePlay", "Start"}, // too early
                                                           {"Loading", "Finished"},
                                                           {"GamePlay", "Start"},
                                                           {"GamePlay", "Start"},
                                                           {"BuyBooster", "Pass"},
                                                           {"Back", "Back"},
                                                           {"BuyBooster", "Pass"},
                                                           {"Weapon", "ShowBoardSetUp"},
                                                           {"Loading", "Search"},
                                                           {"Loading", "CancelMatchmaking"},
                                                           {"Loading", "CancelMatchmaking"},
                                                           {"FindingMatch", "MatchFound"}, // late
                                                           {"Loading", "Search"},
                                                           {"FindingMatch", "MatchFound"},
                                                           {"MatchFound", "GoToGameBoard"},
                                                           {"GameBoard", "Winner"},
                                                           {"GameBoard", "Loser"},
                                                           {"GamePlay", "Start"},
                                                           {"Back", "Back"}};
    for (const auto& [category, name] : signals)
        navigator.Send(category, name);
    EXPECT_THAT(shown,
                testing::ElementsAre("Main", "Boosters", "ChooseWeapons", "Boosters", "ChooseWeapons", "BoardSetUp",
                                     "MatchMaking", "BoardSetUp", "MatchMaking", "MatchFound", "GameBoard", "Victory",
                                     "Boosters", "Main"));
}

TEST(NavigatorTest, AResultWaitsForTheBoard)
{
    Navigator navigator([](ScreenName, ScreenName) {});
    for (const auto& [category, name] : {std::pair{"Loading", "Finished"},
                                         {"GamePlay", "Start"},
                                         {"BuyBooster", "Pass"},
                                         {"Weapon", "ShowBoardSetUp"},
                                         {"Loading", "Search"},
                                         {"FindingMatch", "MatchFound"},
                                         {"GameBoard", "Loser"}})
        navigator.Send(category, name);
    EXPECT_EQ(navigator.Current(), screens::MatchFound);
    navigator.Send("MatchFound", "GoToGameBoard");
    EXPECT_EQ(navigator.Current(), screens::Defeat);
}

TEST(NavigatorTest, TheMenusScreensOpenFromEachOtherAndBackLeadsOut)
{
    std::vector<std::string> shown, told;
    Navigator navigator([&](ScreenName now, ScreenName) { shown.emplace_back(now.name); },
                        [&](std::string_view message) { told.emplace_back(message); });
    const std::pair<const char*, const char*> signals[] = {{"Landing", "Shop"}, // not while the game loads
                                                           {"Loading", "Finished"},
                                                           {"Landing", "Weapons"},
                                                           {"Landing", "Clans"},
                                                           {"Landing", "CreateClan"},
                                                           {"Landing", "ShowNotEnoughCoin"}, // above the screen
                                                           {"Back", "Back"},
                                                           {"Back", "Back"},
                                                           {"Back", "Back"},
                                                           {"Back", "Back"}};
    for (const auto& [category, name] : signals)
        navigator.Send(category, name);
    EXPECT_THAT(shown, testing::ElementsAre("Main", "Weapons", "Clans", "CreateClan", "Clans", "Weapons", "Main"));
    EXPECT_THAT(told, testing::ElementsAre("notEnoughCoins"));
}

} // namespace
