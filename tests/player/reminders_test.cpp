#include "headless_game.h"

#include "app/life_cycle_service.h"
#include "player/components.h"
#include "player/settings.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using namespace std::chrono;

struct RemindersTest : testing::Test {
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessGame game{rooms};
    App& app = game.app;
    std::vector<PendingNotifications::Pending>& pending = game.device.notifications.pending;
};

} // namespace

TEST_F(RemindersTest, AreScheduledWhilePlayerIsAway)
{
    game.device.texts.words[{"Notification", "Your free boosters are ready"}] = "بازگشتند";
    app.reminderLifeCycle.PauseAction();
    app.reminderLifeCycle.QuitAction();
    ASSERT_EQ(pending.size(), 3u) << "scheduled once, although the game was paused and closed";
    EXPECT_EQ(pending[0].notice.title, "بازگشتند");
    EXPECT_EQ(pending[1].time - pending[0].time, days(2));
    EXPECT_EQ(pending[2].time - pending[0].time, days(6));

    app.reminderLifeCycle.PauseAction();
    app.reminderLifeCycle.ResumeAction();
    EXPECT_TRUE(pending.empty());
}

TEST_F(RemindersTest, FollowSetting)
{
    game.Frame();
    app.reminderLifeCycle.PauseAction(); // some devices resume the game without an event
    TurnSwitch(app, "notifications", false);
    app.reminderLifeCycle.PauseAction();
    EXPECT_TRUE(pending.empty());

    TurnSwitch(app, "notifications", true);
    app.reminderLifeCycle.PauseAction();
    EXPECT_EQ(pending.size(), 3u);
}

TEST_F(RemindersTest, ArrivalCreatesEntity)
{
    game.device.notifications.onArrived.Run({.id = "a", .trigger = "Calendar", .isOpened = true});
    game.device.notifications.onArrived.Run({.id = "b", .trigger = "PushNotification", .data = {{"gift", "5"}}});
    const Entity local = app.core.Holder<LocalNotification>(), remote = app.core.Holder<RemoteNotification>();
    EXPECT_EQ(local.Get<LocalNotification>().value.id, "a");
    EXPECT_TRUE(local.Has<NotificationOpened>() && local.Has<AppForeground>());
    EXPECT_FALSE(remote.Has<NotificationOpened>());
    EXPECT_EQ(remote.Get<RemoteNotification>().value.data.at("gift"), "5");
}
