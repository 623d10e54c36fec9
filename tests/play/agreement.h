#pragma once

#include "board/lookup.h"
#include "board/side.h"
#include "match/components.h"

#include <gtest/gtest.h>

/// What a device knows about a player's side at the end of a match.
struct Outcome {
    TileSet shot;
    std::vector<int> sunk;

    bool operator==(const Outcome&) const = default;
};

template <class Side>
Outcome OutcomeOf(Context& game)
{
    Outcome outcome{.shot = DestroyedTiles<typename Side::Tile>(game)};
    for (int ship = 0; ship < GameConfig::ShipCount; ++ship)
        if (GetShip<typename Side::Ship>(game, ship).template Has<Destroyed>())
            outcome.sunk.push_back(ship);
    return outcome;
}

/// Checks that both devices agree after a match.
inline void ExpectAgreement(Context& first, Context& second)
{
    EXPECT_EQ(OutcomeOf<SelfSide>(first), OutcomeOf<OtherSide>(second));
    EXPECT_EQ(OutcomeOf<OtherSide>(first), OutcomeOf<SelfSide>(second));
    EXPECT_EQ(first.Has<Winner>(), second.Has<Loser>());
    EXPECT_EQ(second.Has<Winner>(), first.Has<Loser>());
    EXPECT_NE(first.Has<Winner>(), second.Has<Winner>());
}
