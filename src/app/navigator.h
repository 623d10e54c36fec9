#pragma once

#include <functional>
#include <string>
#include <string_view>

/// A screen, a pop-up or a signal between them.
struct ScreenName {
    std::string_view category, name;

    auto operator<=>(const ScreenName&) const = default;
};

namespace screens {
constexpr ScreenName Loading{"Loading", "Loading"};
constexpr ScreenName MainMenu{"Landing", "Main"}; ///< with its battle tab
constexpr ScreenName Boosters{"BuyBooster", "Boosters"};
constexpr ScreenName ChooseWeapons{"Weapon", "ChooseWeapons"};
constexpr ScreenName BoardSetUp{"GamePlay", "BoardSetUp"};
constexpr ScreenName MatchMaking{"GamePlay", "MatchMaking"};
constexpr ScreenName MatchFound{"GamePlay", "MatchFound"};
constexpr ScreenName GameBoard{"GamePlay", "GameBoard"};
constexpr ScreenName Victory{"GamePlay", "Victory"};
constexpr ScreenName Defeat{"GamePlay", "Defeat"};

// The menu's other tabs, and what opens from the menu. Each is also the signal that leads there from any of them.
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

/// Which screen is shown. A match leads the player from screen to screen, see `Voyage`. Elsewhere he walks by signals;
/// each acts only on the screens it belongs to, because many arrive late, twice, or after he has gone elsewhere.
class Navigator {
public:
    /// `shown` hears of every screen that appears.
    using Shown = std::function<void(ScreenName now)>;

    explicit Navigator(Shown shown) : shown(std::move(shown)) {}

    void Send(std::string_view category, std::string_view name);
    /// To this screen, wherever the player is.
    void Follow(ScreenName screen);
    ScreenName Current() const { return current; }
    /// The menu's open tab, or the one that was open last.
    ScreenName Tab() const { return tab; }

private:
    void Show(ScreenName screen);

    Shown shown;
    ScreenName current = screens::Loading;
    ScreenName tab = screens::MainMenu;
};
