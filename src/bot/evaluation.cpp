#include "bot/evaluation.h"

#include "board/fleet.h"
#include "board/placement.h"
#include "platform/random.h"

#include <algorithm>

namespace {

/// The scores for which the bot fires a weapon, without the limits themselves.
struct ScoreLimits {
    float specialMin, specialMax, defaultMin;
};

constexpr ScoreLimits UsualLimits{.specialMin = -1, .specialMax = 0.8f, .defaultMin = -1};

/// Weights for scoring the tiles of a shot. Preferred tiles depend on the strategy.
struct TileWeights {
    float none; ///< lower end of the scale
    float ship, preferredShip;
    float water, preferredWater;
    ScoreLimits choosy;
};

constexpr TileWeights RandomWeights{.none = 0.055f,
                                    .ship = 0.772f,
                                    .preferredShip = 0.772f,
                                    .water = 0.173f,
                                    .preferredWater = 0.173f,
                                    .choosy = {0.2f, 0.5f, 0.3f}};
constexpr TileWeights CheckerBoardWeights{.none = 0.033f,
                                          .ship = 0.343f,
                                          .preferredShip = 0.46f,
                                          .water = 0.063f,
                                          .preferredWater = 0.1f,
                                          .choosy = {0.25f, 0.6f, 0.3f}};
constexpr TileWeights FindLineWeights{.none = 0.032f,
                                      .ship = 0.316f,
                                      .preferredShip = 0.483f,
                                      .water = 0.054f,
                                      .preferredWater = 0.116f,
                                      .choosy = {0.25f, 0.6f, 0.3f}};

/// Returns a score from 0 to 1. Only shots that hit nothing but ships on preferred tiles score 1.
float Evaluate(const std::vector<int>& position, const TileWeights& weights, const TileSet& ships,
               const TileSet& preferred)
{
    float sum = 0;
    for (const int tile : position)
        if (ships[tile])
            sum += preferred[tile] ? weights.preferredShip : weights.ship;
        else
            sum += preferred[tile] ? weights.preferredWater : weights.water;
    const float mean = sum / position.size();
    return std::clamp((mean - weights.none) / (weights.preferredShip - weights.none), 0.f, 1.f);
}

/// Every second column.
TileSet ParityTiles()
{
    TileSet tiles;
    for (int tile = 0; tile < GameConfig::TileCount; tile += 2)
        tiles.set(tile);
    return tiles;
}

/// Tiles where a damaged ship may continue: next to a hit or, with `inLine`, in line with two hits.
TileSet NeighbourTiles(const TileSet& hits, bool inLine)
{
    TileSet neighbours;
    for (int tile = 0; tile < GameConfig::TileCount; ++tile)
        for (const BoardIndex way : {BoardIndex{-1, 0}, {0, -1}, {0, 1}, {1, 0}}) {
            const auto isHit = [&](int steps) {
                const auto [row, column] = IDToIndex(tile);
                const BoardIndex there{row + steps * way.row, column + steps * way.column};
                return InRange(there) && hits[IndexToID(there)];
            };
            if (isHit(1) && (!inLine || isHit(2) || isHit(-1)))
                neighbours.set(tile);
        }
    return neighbours;
}

/// Returns all shots that cover a wanted tile and no tile that was already shot at.
std::vector<EvaluationResult> EvaluateShots(const BotKnowledge& knowledge, const std::vector<AvailableWeapon>& weapons,
                                            const TileWeights& weights, const TileSet& preferred, const TileSet& wanted)
{
    const auto coversOne = [](const std::vector<int>& position, const TileSet& tiles) {
        return std::ranges::any_of(position, [&](int tile) { return tiles[tile]; });
    };
    std::vector<EvaluationResult> results;
    for (const AvailableWeapon& weapon : weapons)
        for (int place = 0; const auto& pattern : weapon.patterns->All()) {
            for (auto& [center, position] : PlacementsOf(*pattern))
                if (coversOne(position, wanted) && !coversOne(position, knowledge.destroyed)) {
                    const float score = Evaluate(position, weights, knowledge.ships, preferred);
                    results.push_back({center, place, std::move(position), score, weapon.key});
                }
            ++place;
        }
    return results;
}

/// The special weapon whose shots cover the most tiles, or the first of several. Returns an empty string if there is
/// none.
std::string LargestWeapon(const std::vector<EvaluationResult>& results)
{
    const EvaluationResult* largest = nullptr;
    for (const EvaluationResult& result : results)
        if (result.weaponKey != GameConfig::Default && (!largest || result.position.size() > largest->position.size()))
            largest = &result;
    return largest ? largest->weaponKey : "";
}

std::optional<EvaluationResult> PickEvaluationResult(const std::vector<EvaluationResult>& results,
                                                     const ScoreLimits& limits, Random& random)
{
    const auto pick = [&](auto isWanted) {
        std::vector<const EvaluationResult*> wanted;
        for (const EvaluationResult& result : results)
            if (isWanted(result))
                wanted.push_back(&result);
        return random.Pick(wanted);
    };
    const std::string weapon = LargestWeapon(results);
    if (const auto* special = pick([&](const auto& result) {
            return result.weaponKey == weapon && result.score > limits.specialMin && result.score < limits.specialMax;
        }))
        return *special;
    if (const auto* plain = pick([&](const auto& result) {
            return result.weaponKey == GameConfig::Default && result.score > limits.defaultMin;
        }))
        return *plain;
    const auto* any = pick([](const auto&) { return true; });
    return any ? std::optional(*any) : std::nullopt;
}

} // namespace

TileSet PossibleTiles(const std::vector<int>& lengths, const TileSet& hits, const TileSet& gone)
{
    TileSet possible;
    for (const int length : lengths)
        for (const Orientation orientation : {Orientation::Horizontal, Orientation::Vertical})
            for (int head = 0; head < GameConfig::TileCount; ++head)
                if (const ShipPosition ship{IDToIndex(head), length, orientation}; CanSit(ship, gone))
                    if (const TileSet tiles = ToSet(TilesOf(ship)); hits.none() || (tiles & hits).any())
                        possible |= tiles;
    return possible;
}

std::optional<EvaluationResult> ChooseShot(const BotKnowledge& knowledge, const std::vector<AvailableWeapon>& weapons,
                                           float difficulty, int luck, Random& random, bool choosy)
{
    const auto choose = [&](const TileWeights& weights, const TileSet& preferred, const TileSet& wanted) {
        return PickEvaluationResult(EvaluateShots(knowledge, weapons, weights, preferred, wanted),
                                    choosy ? weights.choosy : UsualLimits, random);
    };
    const auto unlucky = [&](const TileSet& wanted) {
        const TileSet misses = wanted & ~knowledge.ships;
        return luck < 0 && (misses & ~knowledge.destroyed).any() ? misses : wanted;
    };
    for (const bool inLine : {true, false}) {
        const TileSet around = knowledge.possible & NeighbourTiles(knowledge.unresolved, inLine);
        if (auto shot = choose(FindLineWeights, around, unlucky(around)))
            return shot;
    }
    const TileSet wanted = luck > 0 ? knowledge.ships : unlucky(knowledge.possible);
    return difficulty > 0.5f ? choose(CheckerBoardWeights, ParityTiles(), wanted) : choose(RandomWeights, {}, wanted);
}
