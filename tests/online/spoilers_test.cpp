#include "app/navigator.h"
#include "board/commands.h"
#include "match/components.h"
#include "online/network/remote_rooms.h"
#include "online/photon_configs.h"
#include "online/realtime/client.h"
#include "play/captain.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <list>

namespace {

/// Enters every room it finds and goes again: from an address of its own, or each time under another name.
class Spoiler {
public:
    Spoiler(realtime::TestServer& server, int number, bool changesName)
        : server(server), number(number), changesName(changesName)
    {
    }

    void Act()
    {
        if (!visit || (changesName && hasMet)) {
            const std::string name = "spoiler " + std::to_string(number) + "-" + std::to_string(changesName * ++names);
            visit.reset();
            visit = std::make_unique<realtime::Visit>(
                server.rooms, server.keys,
                [this](const std::string& text) { hasMet = hasMet || text.starts_with("[\"JoinedRoom"); },
                realtime::Visit::Way{changesName ? "their address" : "", ""});
            Say(realtime::Hello{name, "key"});
        }
        if (std::exchange(hasMet, false))
            Say(realtime::Request(realtime::request::LeaveRoom{true}));
        Say(realtime::Request(realtime::request::JoinRandomRoom{{{"0", "False"}}, 2}));
    }

private:
    void Say(const realtime::ClientMessage& message) { visit->Take(ToText(message)); }

    realtime::TestServer& server;
    int number;
    bool changesName;
    int names = 0;
    bool hasMet = false;
    std::unique_ptr<realtime::Visit> visit;
};

TEST(SpoilersTest, TwoPeopleMeetInSpiteOfThem)
{
    for (const bool changesName : {false, true}) {
        SCOPED_TRACE(changesName);
        realtime::TestServer server;
        std::list<Captain> people;
        for (const std::uint32_t seed : {1, 2}) {
            Captain& captain =
                people.emplace_back(realtime::LinkTo({"", "key"}, std::make_unique<realtime::TestSocket>(server),
                                                     [&] { return server.now; }),
                                    seed);
            captain.app.photonConfigs.fakeOnlineTimeSpanPerSecond = PhotonConfigs::waitForAPerson;
            captain.Search();
        }
        std::list<Spoiler> spoilers;
        for (int number = 0; number < 25; ++number)
            spoilers.emplace_back(server, number, changesName);

        const auto isPlaying = [](Captain& captain) {
            return captain.app.game.Has<MatchStarted>() && captain.app.game.Holder<Turn>() &&
                !captain.app.realtime.IsOffline();
        };
        const double start = server.now;
        for (double next = start; !std::ranges::all_of(people, isPlaying) && server.now < start + 300;) {
            server.now += HeadlessGame::frame;
            server.rooms.Update();
            for (Captain& captain : people) {
                captain.Frame();
                if (captain.app.navigator.Current() == screens::BoardSetUp)
                    StartSearch(captain.app);
            }
            if (server.now < next)
                continue;
            next += 0.5;
            for (Spoiler& spoiler : spoilers)
                spoiler.Act();
        }
        EXPECT_LT(server.now - start, 60);
    }
}

} // namespace
