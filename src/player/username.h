#pragma once

#include <cstdint>
#include <string>
#include <string_view>

class App;

constexpr int minimumUsernameLength = 3;
constexpr int maximumUsernameLength = 16;

/// The name that somebody has, as others may read it. Empty when it is none.
std::string ReadUsername(std::string_view text);

/// In coins. The first new name is free.
std::int64_t RenamePrice(const App& app);
/// Gives the player another name, and takes its price. What is no name, or too dear, is refused, and nothing changes. A
/// line break, as a pasted text may have, becomes a space.
bool SetPlayerUsername(App& app, std::string_view text);
