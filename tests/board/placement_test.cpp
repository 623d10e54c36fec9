#include "board/placement.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::Pair;

TEST(PlacementsOf, RequiresWholePatternOnBoard)
{
    const std::pair<data::Pattern, std::size_t> cases[] = {
        {{{0, 0}}, 64},
        {{{0, 0}, {0, 1}}, 56},
        {{{-1, -1}, {-1, 0}, {-1, 1}, {0, -1}, {0, 0}, {0, 1}, {1, -1}, {1, 0}, {1, 1}}, 36},
        {{{0, -3}, {0, 4}}, 8},
        {{{0, 0}, {0, 8}}, 0},
    };
    for (const auto& [pattern, places] : cases)
        EXPECT_EQ(PlacementsOf(pattern).size(), places) << pattern.size();
}

TEST(PlacementsOf, ListsTilesInPatternOrder)
{
    const auto places = PlacementsOf({{1, 0}, {-6, 7}});

    EXPECT_THAT(places, ElementsAre(Pair(48, ElementsAre(56, 7))));
}

} // namespace
