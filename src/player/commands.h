#pragma once

#include <string_view>

class App;

// What a player does to the settings.

/// Every switch clicks and is felt.
void CheckBoxSound(App& app);
/// "en" or "fa". False, and unchanged, for any other, and before the settings are there.
bool LanguageToggle(App& app, std::string_view language);
