#pragma once

#include "board/geometry.h"
#include "board/weapon_patterns.h"
#include "bot/records.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>

class Random;

/// The player's board, as the bot looks at it.
struct BotSight {
    TileSet destroyed;
    TileSet unresolved; ///< hits on ships that still float
    TileSet ships;      ///< all of them. Only a choosy bot hits better for knowing where they lie, others hit less well
};

/// A weapon that the bot may fire now.
struct BotArm {
    std::string key;
    std::shared_ptr<const WeaponPatterns> patterns;
};

/// The bot's next shot, or none when every tile was shot at.
/// `sharpness` is the chance that it remembers where it has hit, and takes a special weapon: the largest, wherever that
/// would not hit too well. Otherwise it fires the default weapon anywhere. Below 0 it is the chance of a certain miss.
/// When it is `choosy`, special weapons wait for a middling shot, and the default weapon fires at ships alone.
std::optional<EvaluationResult> ChooseShot(const BotSight& sight, std::vector<BotArm> arms, float difficulty,
                                           float sharpness, Random& random, bool choosy = false);

/// Where a pattern can lie, by the share of its tiles that were not shot at yet: the best centres come first.
std::map<float, std::vector<int>, std::greater<>> RankPlacements(const data::Pattern& pattern,
                                                                 const TileSet& destroyed);
