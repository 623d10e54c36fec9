#pragma once

#include <string_view>

class App;

constexpr int minimumUsernameLength = 3;
constexpr int maximumUsernameLength = 16;

bool IsUsername(std::string_view name);

/// Gives the player another name. A name of illegal length is refused, and nothing changes.
bool SetPlayerUsername(App& app, std::string_view name);
