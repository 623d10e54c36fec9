#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The plain values in a room's properties. What another device wrote is checked here: a text that this game would not
// have written gives nothing. Fleets, shots and turns are records of the board.

std::optional<int> ParsePlayerId(std::string_view text);

std::string ToJson(const std::vector<int>& tiles);
std::optional<std::vector<int>> ParseTiles(std::string_view text);

/// Turns left by weapon key.
std::string ToJson(const std::map<std::string, int>& coolDowns);
std::optional<std::map<std::string, int>> ParseCoolDowns(std::string_view text);
