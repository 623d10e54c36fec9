#include "ui/search_view.h"

#include "app/room_settings.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/client.h"
#include "play/test_player.h"

#include <gtest/gtest.h>

TEST(SearchViewTest, ReportsLostConnectionUntilReconnected)
{
    for (const auto lost : {WebSocket::State::Unresolved, WebSocket::State::Refused, WebSocket::State::Lost}) {
        SCOPED_TRACE(int(lost));
        realtime::TestServer server;
        auto* socket = new realtime::TestSocket(server);
        TestPlayer player(
            realtime::LinkTo({"", "key"}, std::unique_ptr<WebSocket>(socket), [&server] { return server.now; }));
        player.app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
        const SearchView view(player.app);
        const auto troubleAfter = [&](double seconds) {
            for (const double end = server.now + seconds; server.now < end; player.Frame())
                server.now += HeadlessGame::frame;
            return view.property("trouble").toInt();
        };
        player.Search();
        EXPECT_EQ(troubleAfter(0.5), SearchView::None);
        socket->reach = lost;
        socket->Close();
        EXPECT_EQ(troubleAfter(1), SearchView::NoConnection);
        socket->reach = WebSocket::State::Open;
        EXPECT_EQ(troubleAfter(2), SearchView::None);
        EXPECT_TRUE(player.app.realtime.IsInRoom());
    }
}
