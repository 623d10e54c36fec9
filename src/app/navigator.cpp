#include "app/navigator.h"

#include <algorithm>
#include <initializer_list>
#include <span>
#include <spdlog/spdlog.h>

namespace {

using namespace screens;

struct Route {
    ScreenName signal;
    std::initializer_list<ScreenName> from;
    ScreenName to;
};

const Route routes[] = {
    {{"Loading", "Finished"}, {Loading}, MainMenu},
    {{"GamePlay", "Start"}, {MainMenu, Victory, Defeat}, Boosters},
    {{"BuyBooster", "Pass"}, {Boosters}, ChooseWeapons},
    {{"Weapon", "ShowBoardSetUp"}, {ChooseWeapons}, BoardSetUp},
    {{"Landing", "Menu"}, {Boosters, ChooseWeapons, BoardSetUp, Victory, Defeat}, MainMenu},
    {{"Back", "Back"}, {BoardSetUp}, ChooseWeapons},
    {{"Back", "Back"}, {ChooseWeapons}, Boosters},
    {{"Back", "Back"}, {Boosters}, MainMenu},
    {{"Back", "Back"}, {CreateClan}, Clans},
};

/// Screens that can be opened from each other. The first five are tabs.
constexpr ScreenName ofMenu[] = {MainMenu, Shop,         Fleet, Armoury,    Settings,
                                 Profile,  Leaderboards, Clans, CreateClan, MyClan};
constexpr std::span tabs = std::span(ofMenu).first<5>();

constexpr ScreenName back{"Back", "Back"};

} // namespace

void Navigator::Send(std::string_view category, std::string_view name)
{
    const ScreenName signal{category, name};
    const auto leads = [&](const Route& route) {
        return route.signal == signal && std::ranges::count(route.from, current) > 0;
    };
    const auto screen = std::ranges::find(ofMenu, signal);
    const bool inMenu = std::ranges::count(ofMenu, current) > 0;

    if (const auto route = std::ranges::find_if(routes, leads); route != std::end(routes))
        Show(route->to);
    else if (inMenu && screen != std::end(ofMenu))
        Show(*screen);
    else if (inMenu && signal == back && current != MainMenu)
        Show(std::ranges::count(tabs, current) ? MainMenu : tab);
    else
        spdlog::debug("Ignored signal ({}, {}): not valid on screen {}", category, name, current.name);
}

void Navigator::Follow(ScreenName screen)
{
    if (screen != current)
        Show(screen);
}

void Navigator::Show(ScreenName screen)
{
    current = screen;
    spdlog::debug("Screen: {}", current.name);
    if (std::ranges::count(tabs, current))
        tab = current;
    shown(current);
}
