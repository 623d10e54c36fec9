#pragma once

#include <string_view>

class App;

/// Throws the match away at once and asks for a fresh set-up board: between matches, and when the application is paused
/// during a search or a match. `why` is logged when a connection ends with it.
void ResetGame(App& app, std::string_view why);
