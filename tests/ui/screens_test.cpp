#include "ui/screens_view.h"

#include "app/navigator.h"
#include "headless_game.h"
#include "platform/files.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

TEST(ScreensViewTest, ReportsUnreadableSaveFile)
{
    const TemporaryFolder folder;
    realtime::Rooms rooms([] { return 0.; });
    for (const char* message : {"", "startsAnew"}) {
        HeadlessGame player(realtime::LinkTo(rooms), 1, folder.path / "save");
        player.app.navigator.Send("Loading", "Finished");
        EXPECT_EQ(ScreensView(player.app).Message(), message);
        ReplaceFile(folder.path / "save", "no save file");
    }
}
