#pragma once

#include "board/geometry.h"
#include "board/weapon_patterns.h"
#include "bot/records.h"

#include <memory>
#include <optional>

class Random;

/// The player's board as seen by the bot.
struct BotKnowledge {
    TileSet destroyed;
    TileSet unresolved;            ///< hits on ships that are still afloat
    TileSet ships;                 ///< all ship tiles; used for luck and scores
    TileSet possible = ~TileSet(); ///< tiles where a human player would expect ships
};

/// The tiles that ships of these lengths can cover without touching `gone` tiles. If there are `hits`, only positions
/// that cover one of them count.
TileSet PossibleTiles(const std::vector<int>& lengths, const TileSet& hits, const TileSet& gone);

/// A weapon that the bot can fire now.
struct AvailableWeapon {
    std::string key;
    std::shared_ptr<const WeaponPatterns> patterns;
};

/// Chooses the bot's next shot, or returns nothing if all tiles have been shot at.
///
/// While a damaged ship is afloat, the bot continues next to its hits, preferably in line with two of them. Otherwise
/// it searches: the search hits a ship if `luck` is positive. If `luck` is negative, the bot misses, even next to its
/// hits, as long as a human player could plausibly miss there. It uses the largest special weapon, unless that would
/// hit too many tiles. If `choosy`, it saves special weapons for average shots, and fires the default weapon only at
/// ships.
std::optional<EvaluationResult> ChooseShot(const BotKnowledge& knowledge, const std::vector<AvailableWeapon>& weapons,
                                           float difficulty, int luck, Random& random, bool choosy = false);
