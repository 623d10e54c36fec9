#pragma once

#include "board/geometry.h"
#include "bot/records.h"
#include "weapons/records.h"

#include <memory>
#include <optional>

class Random;

/// The player's board, as the bot looks at it.
struct BotSight {
    TileSet destroyed;
    TileSet unresolved; ///< hits on ships that still float
    TileSet ships;      ///< all of them. It knows where they lie to hit less well than it could, never better
};

/// A weapon that the bot may fire now.
struct BotArm {
    std::string key;
    std::shared_ptr<const WeaponPatterns> patterns;
};

/// The bot's next shot, or none when every tile was shot at.
/// `sharpness` is the chance that it remembers where it has hit, and takes a special weapon: the largest, wherever that
/// would not hit too well. Otherwise it fires the default weapon anywhere. Below 0 it is the chance of a certain miss.
std::optional<EvaluationResult> ChooseShot(const BotSight& sight, std::vector<BotArm> arms, float difficulty,
                                           float sharpness, Random& random);
