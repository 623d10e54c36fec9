#pragma once

#include <functional>
#include <string>
#include <string_view>

/// Names a screen, a pop-up or a signal.
struct ScreenName {
    std::string_view category, name;

    auto operator<=>(const ScreenName&) const = default;
};

namespace screens {
constexpr ScreenName Loading{"Loading", "Loading"};
constexpr ScreenName MainMenu{"Landing", "Main"}; ///< with the battle tab open
constexpr ScreenName Boosters{"BuyBooster", "Boosters"};
constexpr ScreenName ChooseWeapons{"Weapon", "ChooseWeapons"};
constexpr ScreenName BoardSetUp{"GamePlay", "BoardSetUp"};
constexpr ScreenName MatchMaking{"GamePlay", "MatchMaking"};
constexpr ScreenName MatchFound{"GamePlay", "MatchFound"};
constexpr ScreenName GameBoard{"GamePlay", "GameBoard"};
constexpr ScreenName Victory{"GamePlay", "Victory"};
constexpr ScreenName Defeat{"GamePlay", "Defeat"};

// The other tabs of the menu, and the screens that open from the menu. Each name is also the signal that opens the
// screen from any of the others.
constexpr ScreenName Shop{"Landing", "Shop"};
constexpr ScreenName Fleet{"Landing", "Fleet"};
constexpr ScreenName Armoury{"Landing", "Weapons"};
constexpr ScreenName Settings{"Landing", "Settings"};
constexpr ScreenName Profile{"Landing", "Profile"};
constexpr ScreenName Leaderboards{"Landing", "Leaderboards"};
constexpr ScreenName Clans{"Landing", "Clans"};
constexpr ScreenName CreateClan{"Landing", "CreateClan"};
constexpr ScreenName MyClan{"Landing", "MyClan"};
} // namespace screens

/// Decides which screen is shown. In and around a match, `MatchFlow` selects the screen. Elsewhere, signals do; each is
/// only valid on certain screens, because signals can arrive late, twice, or after the player has moved on.
class Navigator {
public:
    /// Called with every new screen.
    using Shown = std::function<void(ScreenName now)>;

    explicit Navigator(Shown shown) : shown(std::move(shown)) {}

    void Send(std::string_view category, std::string_view name);
    /// Shows this screen, whatever the current one is.
    void Follow(ScreenName screen);
    ScreenName Current() const { return current; }
    /// The open tab of the menu, or the last one if the menu is closed.
    ScreenName Tab() const { return tab; }

private:
    void Show(ScreenName screen);

    Shown shown;
    ScreenName current = screens::Loading;
    ScreenName tab = screens::MainMenu;
};
