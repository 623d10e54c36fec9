#pragma once

#include "board/geometry.h"
#include "bot/records.h"

#include <set>
#include <string>
#include <vector>

class Random;

/// How the bot rates the tiles under a shot. It knows where the ships lie, and prefers some tiles to others.
struct TileWeights {
    float none; ///< the lower end of the scale
    float ship, preferredShip;
    float water, preferredWater;
};

inline constexpr TileWeights RandomWeights{
    .none = 0.055f, .ship = 0.772f, .preferredShip = 0.772f, .water = 0.173f, .preferredWater = 0.173f};
inline constexpr TileWeights CheckerBoardWeights{
    .none = 0.033f, .ship = 0.343f, .preferredShip = 0.46f, .water = 0.063f, .preferredWater = 0.1f};
inline constexpr TileWeights FindLineWeights{
    .none = 0.032f, .ship = 0.316f, .preferredShip = 0.483f, .water = 0.054f, .preferredWater = 0.116f};

/// From 0 to 1, where only preferred tiles with ships give 1.
float Evaluate(const std::vector<int>& position, const TileWeights& weights, const TileSet& ships,
               const TileSet& preferred);

/// Every other column.
TileSet ParityTiles();
/// The tiles above, below and beside these.
TileSet NeighbourTiles(const TileSet& tiles);

/// The shot to fire, or null when there is none to choose from. The largest of the usable weapons, given by key, has
/// its turn wherever it would not hit too well; a shot of the default weapon falls anywhere.
const EvaluationResult* PickEvaluationResult(const std::vector<EvaluationResult>& results,
                                             const std::set<std::string>& usable, Random& random);
