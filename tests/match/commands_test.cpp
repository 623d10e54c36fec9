#include "match/commands.h"

#include "headless_game.h"
#include "weapons/weapon_bar.h"

#include <gtest/gtest.h>

namespace {

/// No systems run here, so tests can check the components that a command has created.
struct CommandsTest : testing::Test {
    HeadlessDevice device;
    realtime::Rooms rooms{[] { return 0.; }};
    App app{device, realtime::LinkTo(rooms), Random(1)};
};

TEST_F(CommandsTest, DoNothingOutsideMatch)
{
    AimAt(app, {});
    NextPattern(app);
    QuitMatch(app);
    EXPECT_EQ(app.game.Size() + app.core.Size(), 0u);
}

} // namespace
