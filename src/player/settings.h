#pragma once

#include <string_view>
#include <vector>

class App;

// The switches among the player's settings, by the names that the screens have for them. Each acts at once, and again
// at every start of the game.

/// Those that this device has a use for, in their order on the screen.
std::vector<std::string_view> Switches(const App& app);
bool IsSwitchOn(const App& app, std::string_view name);
/// Clicks and is felt. An unknown name changes nothing.
void TurnSwitch(App& app, std::string_view name, bool on);

/// "en" or "fa". Nothing changes for any other, nor before the settings are there.
void ChooseLanguage(App& app, std::string_view language);
