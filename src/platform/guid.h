#pragma once

#include <string>

/// Creates a globally unique id such as "0f8fad5b-d9cb-469f-a165-70867728950e". Uses the system's random numbers,
/// because the game's `Random` would repeat ids for the same seed.
std::string NewGuid();
