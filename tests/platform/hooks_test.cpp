#include "platform/hooks.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>

TEST(Hooks, RunInOrderUntilDestroyed)
{
    Hooks<int> hooks;
    std::vector<std::string> ran;
    Hook first = hooks.Add([&](int) {
        ran.push_back("first");
        throw std::runtime_error("only this one fails");
    });
    Hook second;
    second = hooks.Add([&](int) {
        ran.push_back("second");
        second = nullptr; // while it is running
    });
    Hook third = hooks.Add([&](int value) { ran.push_back(std::to_string(value)); });
    hooks.Run(3);
    first = hooks.Add([&](int) { ran.push_back("first, again"); }); // a new action is added at the end
    hooks.Run(4);
    EXPECT_THAT(ran, testing::ElementsAre("first", "second", "3", "4", "first, again"));
}
