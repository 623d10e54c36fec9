#pragma once

/// The trophies that lead to one reward of an island.
struct TrophyData {
    int islandId = 0;
    int itemId_inIsland = 0; ///< from 0
    int minValue = 0;
    int value = 0;    ///< how many it takes from there
    int maxValue = 0; ///< where it is earned
};

namespace data {

/// One stretch of the experience bar's animation.
struct LevelUpAnimationCache {
    int maxXP = 0;     ///< the length of the bar
    int remapZero = 0; ///< where it starts; -1 for where the bar stands
    int remapOne = 0;  ///< where it ends
};

} // namespace data
