#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Encoding of simple room properties. Values from other devices are validated: the parsers return nothing for anything
// that this game would not write. For fleets, shots and turns see board/wire.h.

std::optional<int> ParsePlayerId(std::string_view text);

std::string ToJson(const std::vector<int>& tiles);
std::optional<std::vector<int>> ParseTiles(std::string_view text);

/// Remaining turns by weapon key.
std::string ToJson(const std::map<std::string, int>& coolDowns);
std::optional<std::map<std::string, int>> ParseCoolDowns(std::string_view text);
