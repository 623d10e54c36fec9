#include "bot/evaluation.h"

#include "platform/random.h"

#include <gtest/gtest.h>

namespace {

TileSet Tiles(std::initializer_list<int> ids)
{
    TileSet tiles;
    for (const int id : ids)
        tiles.set(id);
    return tiles;
}

TEST(Evaluate, RatesTheMeanOfTheTiles)
{
    struct Case {
        const char* name;
        TileWeights weights;
        std::vector<int> position;
        float score;
    };
    const TileSet ships = Tiles({8, 9}), preferred = ParityTiles();
    const Case cases[] = {
        {"a ship", RandomWeights, {9}, 1},
        {"water", RandomWeights, {10}, 0.1646f},
        {"one of two", RandomWeights, {9, 10}, 0.5823f},
        {"a ship in a preferred column", CheckerBoardWeights, {8}, 1},
        {"in another column", CheckerBoardWeights, {9}, 0.7260f},
        {"water in a preferred column", CheckerBoardWeights, {10}, 0.1569f},
        {"in another column", CheckerBoardWeights, {11}, 0.0703f},
        {"a ship beside the line", FindLineWeights, {9}, 0.6297f},
        {"water on the line", FindLineWeights, {10}, 0.1863f},
        {"nothing", RandomWeights, {}, 0},
    };
    for (const Case& test : cases)
        EXPECT_NEAR(Evaluate(test.position, test.weights, ships, preferred), test.score, 0.0001f) << test.name;
}

TEST(NeighbourTiles, StayOnTheBoard)
{
    EXPECT_EQ(NeighbourTiles(Tiles({7})), Tiles({6, 15}));
    EXPECT_EQ(NeighbourTiles(Tiles({27, 28})), Tiles({19, 20, 26, 27, 28, 29, 35, 36}));
}

TEST(PickEvaluationResult, TakesTheLargestUsableWeaponWhereItHitsLittle)
{
    const auto shot = [](int center, std::string key, int size, float score) {
        return EvaluationResult{center, 0, std::vector<int>(size, center), score, std::move(key)};
    };
    const std::vector<EvaluationResult> all{
        shot(1, "trio", 3, 0.1f), shot(2, "trio", 3, 0.79f), shot(3, "trio", 3, 0.8f),    shot(4, "torpedo", 3, 0.2f),
        shot(5, "bomb", 4, 0.9f), shot(6, "Default", 1, 1),  shot(7, "Default", 1, 0.1f),
    };
    struct Case {
        const char* name;
        std::vector<EvaluationResult> results;
        std::set<std::string> usable;
        std::set<int> picked; ///< in many tries
    };
    const Case cases[] = {
        {"the first of two as large", all, {"trio", "torpedo", "Default"}, {1, 2}},
        {"the only one", all, {"torpedo", "Default"}, {4}},
        {"when the largest would hit too well, no smaller one", all, {"bomb", "trio", "Default"}, {6, 7}},
        {"none is usable", all, {"Default"}, {6, 7}},
        {"anything rather than nothing", {all[4]}, {}, {5}},
    };
    Random random(1);
    for (const Case& test : cases) {
        std::set<int> picked;
        for (int i = 0; i < 100; ++i)
            picked.insert(PickEvaluationResult(test.results, test.usable, random)->center);
        EXPECT_EQ(picked, test.picked) << test.name;
    }
    EXPECT_FALSE(PickEvaluationResult({}, {}, random));
}

} // namespace
