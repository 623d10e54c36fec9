#pragma once

#include <functional>
#include <string>
#include <string_view>

/// A screen, a pop-up or a signal between them.
struct ScreenName {
    std::string_view category, name;

    bool operator==(const ScreenName&) const = default;
};

namespace screens {
constexpr ScreenName Loading{"Loading", "Loading"};
constexpr ScreenName MainMenu{"Landing", "Main"};
constexpr ScreenName BoardSetUp{"GamePlay", "BoardSetUp"};
constexpr ScreenName MatchMaking{"GamePlay", "MatchMaking"};
constexpr ScreenName MatchFound{"GamePlay", "MatchFound"};
constexpr ScreenName GameBoard{"GamePlay", "GameBoard"};
constexpr ScreenName Victory{"GamePlay", "Victory"};
constexpr ScreenName Defeat{"GamePlay", "Defeat"};
} // namespace screens

/// Which screen is shown. The game sends signals; each acts only on the screens it belongs to, because many arrive
/// late, twice, or after the player has gone elsewhere.
class Navigator {
public:
    /// `shown` hears of every screen that appears, and which one it replaced.
    using Shown = std::function<void(ScreenName now, ScreenName before)>;

    explicit Navigator(Shown shown) : shown(std::move(shown)) {}

    void Send(std::string_view category, std::string_view name);
    ScreenName Current() const { return current; }

private:
    void Show(ScreenName screen);

    Shown shown;
    ScreenName current = screens::Loading;
    ScreenName kept{}; ///< a result that came before the board was shown
};
