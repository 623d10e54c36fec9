#include "match/commands.h"

#include "headless_game.h"
#include "weapons/weapon_bar.h"

#include <gtest/gtest.h>

namespace {

/// Nothing runs, so what a command asks for stays as it was asked.
struct CommandsTest : testing::Test {
    HeadlessDevice device;
    realtime::Rooms rooms{[] { return 0.; }};
    App app{device, realtime::LinkTo(rooms), Random(1)};
};

TEST_F(CommandsTest, WhatHasNothingToActOnDoesNothing)
{
    AimAt(app, {});
    NextPattern(app);
    QuitMatch(app);
    EXPECT_EQ(app.game.Size() + app.core.Size(), 0u);
}

} // namespace
