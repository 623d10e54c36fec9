#include "match/commands.h"
#include "weapons/weapon_bar.h"

#include "board/components.h"
#include "headless_game.h"
#include "match/components.h"
#include "weapons/components.h"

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

TEST_F(CommandsTest, APlayerAimsTheCurrentWeapon)
{
    const Entity weapon = app.game.Create();
    weapon.Set<CurrentWeapon>();
    AimAt(app, {1, 2});
    AimAt(app, {3, 4});
    EXPECT_EQ(weapon.Get<MoveWeaponByPosition>().value, (Vector{3, 4}));
}

} // namespace
