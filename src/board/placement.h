#pragma once

#include "board/weapon_patterns.h"

#include <utility>
#include <vector>

/// The tiles that a pattern covers around this centre, in the pattern's order. Fails when one lies beside the board.
std::vector<int> TilesUnder(const data::Pattern& pattern, int center);

/// Every centre at which the whole pattern lies on the board, in ascending order, each with the tiles it covers there.
std::vector<std::pair<int, std::vector<int>>> PlacementsOf(const data::Pattern& pattern);
