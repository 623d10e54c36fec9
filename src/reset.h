#pragma once

#include <string_view>

class App;

/// Immediately discards the match and deals a new fleet. Used between matches, and when the application is
/// paused during a search or a match. If this ends a connection, `why` is logged.
void ResetGame(App& app, std::string_view why);
