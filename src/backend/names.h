#pragma once

#include <string>
#include <string_view>

class Preferences;

// Several games can share an accounts server, so the names of logins, users, clans and leaderboards start with the
// game's id.

constexpr std::string_view gameId = "korvane";

/// Adds the prefix. The name must not have it yet.
std::string PrefixGameId(std::string_view name);
/// Removes the prefix, if any.
std::string UnprefixGameId(std::string_view name);
bool IsPrefixGameId(std::string_view name);

/// The id with which this device logs in. Anyone who knows it can use the account, so it is stored in `secrets` and
/// must never be logged. `own` is the device's own identifier, used on the first start, or "n/a" if there is none.
std::string DeviceId(Preferences& secrets, std::string_view own);
