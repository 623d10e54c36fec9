#pragma once

#include <string>
#include <vector>

/// A shot that the bot thinks about.
struct EvaluationResult {
    int center = 0;            ///< tile of the pattern's centre
    int patternKey = 0;        ///< the pattern's place among its weapon's
    std::vector<int> position; ///< tiles it would hit
    float score = 0;           ///< 0 to 1
    std::string weaponKey;
};
