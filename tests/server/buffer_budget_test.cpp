#include "buffer_budget.h"

#include <gmock/gmock.h>

#include <list>

TEST(BufferBudgetTest, ClosesLargestUsersWhenFull)
{
    BufferBudget budget(100);
    std::vector<int> closed;
    std::list<BufferBudget::Share> shares;
    const auto open = [&](int number) -> BufferBudget::Share& {
        return shares.emplace_back(budget, [&closed, number] { closed.push_back(number); });
    };
    BufferBudget::Share &greedy = open(1), &modest = open(2), &fair = open(3), &late = open(4);
    modest.SetUsage(1);
    fair.SetUsage(25);
    greedy.SetUsage(74);
    EXPECT_THAT(closed, testing::IsEmpty()) << "the limit itself is allowed";
    late.SetUsage(1);
    EXPECT_THAT(closed, testing::ElementsAre(1));

    greedy.SetUsage(1000); // data that still arrives before the connection ends
    late.SetUsage(74);
    fair.SetUsage(0);
    shares.pop_front();
    fair.SetUsage(25);
    EXPECT_THAT(closed, testing::ElementsAre(1)) << "its space was released once";
    fair.SetUsage(26);
    EXPECT_THAT(closed, testing::ElementsAre(1, 4));
}
