#pragma once

#include "backend/records.h"

#include <string_view>

// A player's public profile travels as JSON, in the account's avatar_url.

/// The members' order and their spelling are part of the form.
std::string ProfileText(const PublicProfile& profile);

/// Letter case in the members' names does not matter. What is no profile becomes the guest's.
PublicProfile ParseProfile(std::string_view text);
