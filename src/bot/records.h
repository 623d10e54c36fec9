#pragma once

#include <string>
#include <vector>

/// A possible shot of the bot.
struct EvaluationResult {
    int center = 0;            ///< tile at the centre of the pattern
    int patternKey = 0;        ///< index of the pattern in its weapon
    std::vector<int> position; ///< covered tiles
    float score = 0;           ///< 0 to 1
    std::string weaponKey;
};
