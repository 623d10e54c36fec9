#pragma once

#include <string>

/// A name that no other device will ever give: 36 characters like "0f8fad5b-d9cb-469f-a165-70867728950e".
/// Drawn from the system and not from the game's `Random`, whose few seeds would repeat it.
std::string NewGuid();
