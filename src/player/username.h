#pragma once

#include <cstdint>
#include <string>
#include <string_view>

class App;

constexpr int minimumUsernameLength = 3;
constexpr int maximumUsernameLength = 16;

/// Returns the name in a form that is safe to display, or an empty string if it is not valid.
std::string ReadUsername(std::string_view text);

/// The price in coins. The first change is free.
std::int64_t RenamePrice(const App& app);
/// Renames the player and takes the price. Returns false and changes nothing if the name is invalid or too expensive.
/// Line breaks, which pasted text can contain, become spaces.
bool SetPlayerUsername(App& app, std::string_view text);
