#pragma once

#include <string>
#include <string_view>

class Preferences;

// Several games may share one accounts server. So what they name there (logins, users, clans, boards) begins with the
// game's id.

constexpr std::string_view gameId = "korvane";

/// Not for a name that has the prefix already.
std::string PrefixGameId(std::string_view name);
/// A name without the prefix stays as it is.
std::string UnprefixGameId(std::string_view name);
bool IsPrefixGameId(std::string_view name);

/// By what the servers know this device. Whoever knows it is the player: it is kept in `secrets`, and goes into no log.
/// `own` is the device's identifier, which the first start takes over; "n/a" where there is none.
std::string DeviceId(Preferences& secrets, std::string_view own);
