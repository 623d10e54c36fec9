#pragma once

#include "board/geometry.h"
#include "board/weapon_patterns.h"
#include "bot/records.h"

#include <memory>
#include <optional>

class Random;

/// The player's board, as the bot looks at it.
struct BotSight {
    TileSet destroyed;
    TileSet unresolved;            ///< hits on ships that still float
    TileSet ships;                 ///< all of them, for its luck and for the scores
    TileSet possible = ~TileSet(); ///< where a person in its place would look for them
};

/// Where ships of these lengths may lie: beside the `gone` tiles, and, as long as there are `hits`, over one of them.
TileSet PossibleTiles(const std::vector<int>& lengths, const TileSet& hits, const TileSet& gone);

/// A weapon that the bot may fire now.
struct BotArm {
    std::string key;
    std::shared_ptr<const WeaponPatterns> patterns;
};

/// The bot's next shot, or none when every tile was shot at. While a ship that it has hit floats, it goes on there, in
/// line with two hits first. Otherwise it searches: above 0 `luck` lets the search hit. Below 0 it misses, also beside
/// its hits, as long as there is a miss that a person could make.
/// It takes the largest special weapon, wherever that would not hit too well.
/// When it is `choosy`, special weapons wait for a middling shot, and the default weapon fires at ships alone.
std::optional<EvaluationResult> ChooseShot(const BotSight& sight, const std::vector<BotArm>& arms, float difficulty,
                                           int luck, Random& random, bool choosy = false);
