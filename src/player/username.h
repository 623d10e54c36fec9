#pragma once

#include <cstdint>
#include <string_view>

class App;

constexpr int minimumUsernameLength = 3;
constexpr int maximumUsernameLength = 16;

bool IsUsername(std::string_view name);

/// In coins. The first new name is free.
std::int64_t RenamePrice(const App& app);
/// Gives the player another name, and takes its price. A name of illegal length or too dear is refused, and nothing
/// changes. A line break, as a pasted text may have, becomes a space.
bool SetPlayerUsername(App& app, std::string_view text);
