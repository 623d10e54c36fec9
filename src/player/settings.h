#pragma once

#include <string_view>
#include <vector>

class App;

// The on/off settings of the player, identified by the names used in QML. Changes take effect immediately and are
// saved.

/// The settings that this device supports, in display order.
std::vector<std::string_view> Switches(const App& app);
bool IsSwitchOn(const App& app, std::string_view name);
/// Also plays the button feedback. Ignores unknown names.
void TurnSwitch(App& app, std::string_view name, bool on);

/// `language` is "en" or "fa". Ignored for other values, and before the settings are loaded.
void ChooseLanguage(App& app, std::string_view language);
