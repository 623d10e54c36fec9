#pragma once

#include "backend/records.h"

#include <string_view>

// A player's public profile is stored as JSON in the account's avatar_url.

/// Field names and order must not change: other versions of the game rely on them.
std::string ProfileText(const PublicProfile& profile);

/// Field names are not case-sensitive. Returns a guest profile if the text is invalid.
PublicProfile ParseProfile(std::string_view text);
