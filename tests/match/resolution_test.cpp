#include "match/match_game.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct ResolutionTest : testing::Test, MatchGame {
    template <class Ship>
    std::vector<int> Sunk()
    {
        std::vector<int> ids;
        for (const Entity ship : app.game.With<Ship, Destroyed>())
            ids.push_back(ship.template Get<ShipId>().value);
        return ids;
    }

    std::vector<TileAnimationType> feels;
    const Subscription heard =
        app.game.OnAdded<PlayFeel>([this](const PlayFeel& feel) { feels.push_back(feel.value); });
};

TEST_F(ResolutionTest, ShotIsJudgedByItsBoardWhoeverHasTheTurn)
{
    using enum TileAnimationType;
    GiveTurn(2, 3);
    Receive(1, {0, 1, 2});
    Frame();
    EXPECT_THAT(feels, ElementsAre(Miss, HitOpponent, HitOpponent));
    EXPECT_THAT(Sunk<OtherPlayerShip>(), ElementsAre(0));
    EXPECT_THAT(Sunk<SelfPlayerShip>(), IsEmpty());

    feels.clear();
    GiveTurn(1, 3);
    Receive(2, {8, 9, 10});
    Frame();
    EXPECT_THAT(feels, ElementsAre(HitSelf, HitSelf, HitSelf));
    EXPECT_THAT(Sunk<SelfPlayerShip>(), ElementsAre(1));
}

TEST_F(ResolutionTest, OneShotMaySinkTwoShips)
{
    Receive(2, {0, 8, 9});
    Frame();
    EXPECT_THAT(Sunk<SelfPlayerShip>(), IsEmpty());
    Receive(2, {1, 10});
    Frame();
    EXPECT_THAT(Sunk<SelfPlayerShip>(), ElementsAre(0, 1));
}

TEST_F(ResolutionTest, SecondShotAtATileShowsNothing)
{
    Receive(1, {0, 63});
    Frame();
    feels.clear();
    Receive(1, {0, 63});
    Frame();
    EXPECT_THAT(feels, IsEmpty());
}

TEST_F(ResolutionTest, SideWithoutShipsLosesAndTheFirstVerdictStands)
{
    for (const ShipPosition& ship : fleet) {
        EXPECT_FALSE(app.game.Has<CandidateLoser>());
        Receive(1, TilesOf(ship));
        Frame();
    }
    for (const ShipPosition& ship : fleet)
        Receive(2, TilesOf(ship));
    app.game.Create().Add<PlayerQuiteGame>(1);
    Frame();
    EXPECT_EQ(app.game.Holder<CandidateLoser>(), PlayerWith(2));
    EXPECT_EQ(app.game.Holder<CandidateWinner>(), PlayerWith(1));
}

} // namespace
