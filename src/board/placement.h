#pragma once

#include "board/weapon_patterns.h"

#include <utility>
#include <vector>

/// The tiles that a pattern covers around this centre, in the order of the pattern. Throws if one is outside the board.
std::vector<int> TilesUnder(const data::Pattern& pattern, int center);

/// Every centre at which the whole pattern is on the board, in ascending order, with the tiles covered there.
std::vector<std::pair<int, std::vector<int>>> PlacementsOf(const data::Pattern& pattern);
