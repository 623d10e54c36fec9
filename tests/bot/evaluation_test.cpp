#include "bot/evaluation.h"

#include "platform/random.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace {

TileSet Tiles(std::initializer_list<int> ids)
{
    TileSet tiles;
    for (const int id : ids)
        tiles.set(id);
    return tiles;
}

AvailableWeapon Arm(std::string key, std::vector<data::Pattern> patterns)
{
    return {std::move(key), std::make_shared<WeaponPatterns>(std::move(patterns))};
}

const AvailableWeapon plain = Arm(std::string(GameConfig::Default), {{{0, 0}}});
const AvailableWeapon pair = Arm("pair", {{{0, 0}, {0, 1}}}), otherPair = Arm("otherPair", {{{0, 0}, {1, 0}}});
const AvailableWeapon trio = Arm("trio", {{{0, 0}, {0, 1}, {0, 2}}, {{0, 0}, {1, 0}, {2, 0}}});

/// The centres chosen in many attempts, by weapon.
std::map<std::string, std::set<int>> Chosen(const BotKnowledge& knowledge, const std::vector<AvailableWeapon>& weapons,
                                            int luck = 0, float difficulty = 0.5f)
{
    Random random(1);
    std::map<std::string, std::set<int>> chosen;
    for (int i = 0; i < 2000; ++i)
        if (const auto shot = ChooseShot(knowledge, weapons, difficulty, luck, random))
            chosen[shot->weaponKey].insert(shot->center);
    return chosen;
}

using Shots = std::map<std::string, std::set<int>>;

TEST(ChooseShot, ContinuesNextToHits)
{
    const auto centres = [](const TileSet& hits, const TileSet& water) {
        return Chosen({.destroyed = hits | water, .unresolved = hits}, {plain})["Default"];
    };
    EXPECT_EQ(centres(Tiles({0, 36}), Tiles({1})), (std::set{8, 28, 35, 37, 44}));
    EXPECT_EQ(centres(Tiles({8, 9, 36}), {}), (std::set{10})) << "continues in line, without wrapping to the next row";
    EXPECT_EQ(centres(Tiles({18, 34, 36}), {}), (std::set{26, 35})) << "between two hits";
    EXPECT_EQ(centres(Tiles({8, 9}), Tiles({10})), (std::set{0, 1, 16, 17})) << "two adjacent ships";
    EXPECT_EQ(centres(Tiles({0}), Tiles({1, 8})).size(), 61u) << "no neighbour is left, so it searches anywhere";
    EXPECT_EQ(Chosen({.destroyed = ~TileSet()}, {plain}), Shots());
}

TEST(ChooseShot, SearchFollowsLuck)
{
    const BotKnowledge knowledge{.destroyed = ~Tiles({3, 4, 5, 6}), .ships = Tiles({4, 5})};
    EXPECT_EQ(Chosen(knowledge, {plain}, -1), (Shots{{"Default", {3, 6}}}));
    EXPECT_EQ(Chosen(knowledge, {plain}, 0), (Shots{{"Default", {3, 4, 5, 6}}}));
    EXPECT_EQ(Chosen(knowledge, {plain}, 2), (Shots{{"Default", {4, 5}}}));
    EXPECT_EQ(Chosen({.destroyed = ~Tiles({4}), .ships = Tiles({4})}, {plain}, -1), (Shots{{"Default", {4}}}));
}

TEST(ChooseShot, OnlyMissesOnPlausibleTiles)
{
    const struct {
        const char* name;
        std::vector<int> lengths;
        TileSet free, hits, ships;
        std::set<int> centres;
    } cases[] = {
        {"where the ship fits", {3}, Tiles({0, 1, 2, 8, 16, 40, 41, 63}), {}, Tiles({0, 1, 2}), {8, 16}},
        {"prefers the wrong side of a hit", {3}, Tiles({16, 17, 19, 20, 26}), Tiles({18}), Tiles({18, 19, 20}), {17}},
        {"hits if no miss is plausible", {3}, Tiles({19, 20, 26}), Tiles({18}), Tiles({18, 19, 20}), {19}},
        {"last possible position", {4, 2}, Tiles({0, 1, 2, 3, 63}), {}, Tiles({0, 1, 2, 3}), {0, 1, 2, 3}},
    };
    for (const auto& test : cases) {
        const TileSet possible = PossibleTiles(test.lengths, test.hits, ~test.free & ~test.hits);
        const BotKnowledge knowledge{~test.free, test.hits, test.ships, possible};
        EXPECT_EQ(Chosen(knowledge, {plain}, -1), (Shots{{"Default", test.centres}})) << test.name;
    }
}

TEST(ChooseShot, ScoresAverageOfTiles)
{
    const struct {
        const char* name;
        float difficulty;
        TileSet free;
        TileSet unresolved;
        float score;
    } cases[] = {
        {"a ship", 0.4f, Tiles({9}), {}, 1},
        {"water", 0.4f, Tiles({10}), {}, 0.1646f},
        {"half ship, half water", 0.4f, Tiles({9, 10}), {}, 0.5823f},
        {"a ship in a preferred column", 0.6f, Tiles({8}), {}, 1},
        {"in another column", 0.6f, Tiles({9}), {}, 0.7260f},
        {"water in a preferred column", 0.6f, Tiles({10}), {}, 0.1569f},
        {"in another column", 0.6f, Tiles({11}), {}, 0.0703f},
        {"a ship beside a hit", 0.5f, Tiles({9}), Tiles({17}), 1},
        {"water beside a hit", 0.5f, Tiles({10}), Tiles({18}), 0.1863f},
        {"two tiles of water beside a hit", 0.5f, Tiles({10, 11}), Tiles({18}), 0.1175f},
    };
    Random random(1);
    for (const auto& test : cases) {
        const BotKnowledge knowledge{.destroyed = ~test.free, .unresolved = test.unresolved, .ships = Tiles({8, 9})};
        EXPECT_NEAR(ChooseShot(knowledge, {plain, pair}, test.difficulty, 0, random)->score, test.score, 0.0001f)
            << test.name;
    }
}

TEST(ChooseShot, PrefersLargestWeaponUnlessScoreIsTooHigh)
{
    const struct {
        const char* name;
        std::vector<AvailableWeapon> weapons;
        BotKnowledge knowledge;
        Shots shots;
    } cases[] = {
        {"the largest weapon", {plain, pair, trio}, {.destroyed = ~Tiles({0, 1, 2, 3})}, {{"trio", {0, 1}}}},
        {"the first of two equally large weapons",
         {plain, otherPair, pair},
         {.destroyed = ~Tiles({0, 1, 8})},
         {{"otherPair", {0}}}},
        {"the largest weapon that fits", {plain, pair, trio}, {.destroyed = ~Tiles({0, 1, 8})}, {{"pair", {0}}}},
        {"does not hit ships only",
         {plain, trio},
         {.destroyed = ~Tiles({0, 1, 2, 3}), .ships = Tiles({0, 1, 2})},
         {{"trio", {1}}}},
        {"no smaller weapon instead",
         {plain, pair, trio},
         {.destroyed = ~Tiles({0, 1, 2, 32, 33}), .ships = Tiles({0, 1, 2})},
         {{"Default", {0, 1, 2, 32, 33}}}},
    };
    for (const auto& test : cases)
        for (const float difficulty : {0.4f, 0.6f})
            EXPECT_EQ(Chosen(test.knowledge, test.weapons, 0, difficulty), test.shots)
                << test.name << ", " << difficulty;
}

TEST(ChooseShot, ChoosyBotWaitsForRightScore)
{
    const BotKnowledge knowledge{.destroyed = ~Tiles({0, 1, 2, 8, 9, 10, 32}), .ships = Tiles({1, 2, 9, 10, 32})};
    const auto centres = [&](const std::vector<AvailableWeapon>& weapons, float difficulty) {
        Random random(1);
        Shots shots;
        for (int i = 0; i < 500; ++i) {
            const auto shot = *ChooseShot(knowledge, weapons, difficulty, 0, random, true);
            shots[shot.weaponKey].insert(shot.center);
        }
        return shots;
    };
    EXPECT_EQ(centres({plain}, 0.4f), (Shots{{"Default", {1, 2, 9, 10, 32}}})) << "prefers ships to water";
    EXPECT_EQ(centres({plain, pair}, 0.6f), (Shots{{"pair", {0, 8}}})) << "prefers partial hits";
    EXPECT_EQ(centres({plain, pair}, 0.4f), (Shots{{"Default", {1, 2, 9, 10, 32}}})) << "a partial hit scores too high";
}

} // namespace
