#include "bot/evaluation.h"

#include "platform/random.h"

#include <algorithm>

namespace {

constexpr float TooGood = 0.8f;

/// The key of the usable weapon whose shots cover the most tiles; of equals, the first. Empty when none is usable.
std::string LargestWeapon(const std::vector<EvaluationResult>& results, const std::set<std::string>& usable)
{
    const EvaluationResult* largest = nullptr;
    for (const EvaluationResult& result : results)
        if (result.weaponKey != GameConfig::Default && usable.contains(result.weaponKey) &&
            (!largest || result.position.size() > largest->position.size()))
            largest = &result;
    return largest ? largest->weaponKey : "";
}

} // namespace

float Evaluate(const std::vector<int>& position, const TileWeights& weights, const TileSet& ships,
               const TileSet& preferred)
{
    if (position.empty())
        return 0;
    float sum = 0;
    for (const int tile : position)
        if (ships[tile])
            sum += preferred[tile] ? weights.preferredShip : weights.ship;
        else
            sum += preferred[tile] ? weights.preferredWater : weights.water;
    const float mean = sum / position.size();
    return std::clamp((mean - weights.none) / (weights.preferredShip - weights.none), 0.f, 1.f);
}

TileSet ParityTiles()
{
    TileSet tiles;
    for (int tile = 0; tile < GameConfig::TileCount; tile += 2)
        tiles.set(tile);
    return tiles;
}

TileSet NeighbourTiles(const TileSet& tiles)
{
    TileSet neighbours;
    for (int tile = 0; tile < GameConfig::TileCount; ++tile) {
        if (!tiles[tile])
            continue;
        const auto [row, column] = IDToIndex(tile);
        for (const BoardIndex next :
             {BoardIndex{row - 1, column}, {row, column - 1}, {row, column + 1}, {row + 1, column}})
            if (InRange(next))
                neighbours.set(IndexToID(next));
    }
    return neighbours;
}

const EvaluationResult* PickEvaluationResult(const std::vector<EvaluationResult>& results,
                                             const std::set<std::string>& usable, Random& random)
{
    const auto pick = [&](auto isWanted) {
        std::vector<const EvaluationResult*> wanted;
        for (const EvaluationResult& result : results)
            if (isWanted(result))
                wanted.push_back(&result);
        return random.Pick(wanted);
    };
    const std::string weapon = LargestWeapon(results, usable);
    if (const auto* special =
            pick([&](const auto& result) { return result.weaponKey == weapon && result.score < TooGood; }))
        return special;
    if (const auto* plain = pick([](const auto& result) { return result.weaponKey == GameConfig::Default; }))
        return plain;
    return pick([](const auto&) { return true; });
}
