#include "app/navigator.h"

#include <algorithm>
#include <initializer_list>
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
    {{"GamePlay", "Start"}, {MainMenu, Victory, Defeat}, BoardSetUp},
    {{"Loading", "Search"}, {BoardSetUp}, MatchMaking},
    {{"Loading", "CancelMatchmaking"}, {MatchMaking, MatchFound, GameBoard}, BoardSetUp},
    {{"FindingMatch", "MatchFound"}, {MatchMaking}, MatchFound},
    {{"FindingMatch", "BackToMainMenu"}, {MatchMaking}, MainMenu},
    {{"MatchFound", "GoToGameBoard"}, {MatchFound}, GameBoard},
    {{"GameBoard", "Winner"}, {GameBoard}, Victory},
    {{"GameBoard", "Loser"}, {GameBoard}, Defeat},
    {{"GameBoard", "BackToMainMenu"}, {GameBoard}, MainMenu},
    {{"Reconnect", "Loading"}, {MainMenu}, GameBoard},
    {{"Reconnect", "Failed"}, {MatchMaking, MatchFound, GameBoard}, MainMenu},
    {{"Reconnect", "ShowMainMenu"}, {BoardSetUp, MatchMaking, MatchFound, GameBoard}, MainMenu},
    {{"Landing", "Menu"}, {BoardSetUp, Victory, Defeat}, MainMenu},
    {{"Back", "Back"}, {BoardSetUp}, MainMenu},
};

bool IsResult(ScreenName signal)
{
    return signal == ScreenName{"GameBoard", "Winner"} || signal == ScreenName{"GameBoard", "Loser"};
}

} // namespace

void Navigator::Send(std::string_view category, std::string_view name)
{
    const ScreenName signal{category, name};
    const auto route = std::ranges::find(routes, signal, &Route::signal);
    if (route == std::end(routes))
        return; // only some screens' own notices listen to it
    if (std::ranges::find(route->from, current) != route->from.end())
        Show(route->to);
    else if (IsResult(signal) && (current == MatchMaking || current == MatchFound))
        kept = route->signal;
    else
        spdlog::debug("The signal ({}, {}) does not belong to the screen {}", category, name, current.name);
}

void Navigator::Show(ScreenName screen)
{
    const ScreenName before = std::exchange(current, screen);
    shown(current, before);
    if (current == MatchFound)
        return;
    const ScreenName result = std::exchange(kept, {});
    if (current == GameBoard && !result.name.empty())
        Send(result.category, result.name);
}
