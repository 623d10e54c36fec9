#include "app/navigator.h"

#include <gmock/gmock.h>
#include <string>
#include <vector>

namespace {

TEST(NavigatorTest, SignalsOnlyActOnTheirScreens)
{
    std::vector<std::string> shown;
    Navigator navigator([&](ScreenName now) { shown.emplace_back(now.name); });
    const std::pair<const char*, const char*> signals[] = {
        {"GamePlay", "Start"}, // too early
        {"Loading", "Finished"}, {"GamePlay", "Start"},  {"GamePlay", "Start"},        {"BuyBooster", "Pass"},
        {"Back", "Back"},        {"BuyBooster", "Pass"}, {"Weapon", "ShowBoardSetUp"}, {"GamePlay", "Start"}}; // late
    for (const auto& [category, name] : signals)
        navigator.Send(category, name);
    for (const ScreenName screen : {screens::GameBoard, screens::GameBoard, screens::Victory})
        navigator.Follow(screen);
    navigator.Send("GamePlay", "Start");
    navigator.Send("Back", "Back");
    EXPECT_THAT(shown,
                testing::ElementsAre("Main", "Boosters", "ChooseWeapons", "Boosters", "ChooseWeapons", "BoardSetUp",
                                     "GameBoard", "Victory", "Boosters", "Main"));
}

TEST(NavigatorTest, MenuScreensOpenFromEachOtherAndBackLeaves)
{
    std::vector<std::string> shown;
    Navigator navigator([&](ScreenName now) { shown.emplace_back(now.name); });
    const std::pair<const char*, const char*> signals[] = {
        {"Landing", "Shop"}, // not while the game loads
        {"Loading", "Finished"}, {"Landing", "Weapons"}, {"Landing", "Clans"}, {"Landing", "CreateClan"},
        {"Back", "Back"},        {"Back", "Back"},       {"Back", "Back"},     {"Back", "Back"}};
    for (const auto& [category, name] : signals)
        navigator.Send(category, name);
    EXPECT_THAT(shown, testing::ElementsAre("Main", "Weapons", "Clans", "CreateClan", "Clans", "Weapons", "Main"));
}

} // namespace
