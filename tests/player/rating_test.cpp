#include "player/rating.h"

#include "headless_game.h"
#include "player/components.h"

#include <gtest/gtest.h>

TEST(RatingTest, AsksUntilPlayerHasRated)
{
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessGame game(rooms);
    const auto isAskedAfter = [&](int matches) {
        game.app.core.Replace<PlayerPlayedMatchCounter>(matches);
        return IsTimeToRate(game.app);
    };
    EXPECT_FALSE(isAskedAfter(3));
    EXPECT_TRUE(isAskedAfter(4));
    NoteRating(game.app, RatingAnswer::Closed);
    EXPECT_TRUE(isAskedAfter(10));
    NoteRating(game.app, RatingAnswer::InStore);
    EXPECT_FALSE(isAskedAfter(20));
    NoteRating(game.app, RatingAnswer::InForm);
    EXPECT_TRUE(isAskedAfter(20)) << "only the last answer counts";
}
