#include "shared_space.h"

#include <gmock/gmock.h>

#include <list>

TEST(SharedSpaceTest, ClosesLargestUsersWhenFull)
{
    SharedSpace space(100);
    std::vector<int> closed;
    std::list<SharedSpace::Part> parts;
    const auto open = [&](int number) -> SharedSpace::Part& {
        return parts.emplace_back(space, [&closed, number] { closed.push_back(number); });
    };
    SharedSpace::Part &greedy = open(1), &modest = open(2), &fair = open(3), &late = open(4);
    modest.Hold(1);
    fair.Hold(25);
    greedy.Hold(74);
    EXPECT_THAT(closed, testing::IsEmpty()) << "the limit itself is allowed";
    late.Hold(1);
    EXPECT_THAT(closed, testing::ElementsAre(1));

    greedy.Hold(1000); // data that still arrives before the connection ends
    late.Hold(74);
    fair.Hold(0);
    parts.pop_front();
    fair.Hold(25);
    EXPECT_THAT(closed, testing::ElementsAre(1)) << "its space was released once";
    fair.Hold(26);
    EXPECT_THAT(closed, testing::ElementsAre(1, 4));
}
