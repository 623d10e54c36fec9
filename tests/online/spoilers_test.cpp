#include "app/navigator.h"
#include "app/room_settings.h"
#include "board/commands.h"
#include "match/commands.h"
#include "match/components.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/client.h"
#include "play/captain.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <list>

namespace {

/// How somebody enters every room he finds, to no purpose.
struct Habit {
    const char* name;
    const char* address; ///< Of them all; empty when each has one of his own.
    bool changesName;    ///< Each time.
    int seconds;         ///< For which he stays, without a fleet.
};

class Spoiler {
public:
    Spoiler(realtime::TestServer& server, int number, const Habit& habit) : server(server), number(number), habit(habit)
    {
    }

    void Act()
    {
        if (hasMet && server.now < metAt + habit.seconds)
            return Say(realtime::Ping{});
        if (!visit || (habit.changesName && hasMet)) {
            const std::string name =
                "spoiler " + std::to_string(number) + "-" + std::to_string(habit.changesName * ++names);
            visit.reset();
            visit = std::make_unique<realtime::Visit>(
                server.rooms, server.keys,
                [this](const std::string& text) {
                    if (!text.starts_with("[\"JoinedRoom"))
                        return;
                    hasMet = true;
                    metAt = this->server.now;
                },
                realtime::Visit::Way{habit.address, ""});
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
    Habit habit;
    int names = 0;
    bool hasMet = false;
    double metAt = 0;
    std::unique_ptr<realtime::Visit> visit;
};

TEST(SpoilersTest, TwoPeopleMeetInSpiteOfThem)
{
    constexpr Habit habits[] = {{"leaves at once", "", false, 0},
                                {"leaves at once, and comes as another", "here", true, 0},
                                {"shows no fleet", "here", true, 20},
                                {"shows no fleet, wherever he comes from", "", false, 20}};
    for (const Habit& habit : habits) {
        SCOPED_TRACE(habit.name);
        realtime::TestServer server;
        std::list<Captain> people;
        for (const std::uint32_t seed : {1, 2}) {
            Captain& captain =
                people.emplace_back(realtime::LinkTo({"", "key"}, std::make_unique<realtime::TestSocket>(server),
                                                     [&] { return server.now; }),
                                    seed);
            captain.app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
            captain.Search();
        }
        std::list<Spoiler> spoilers;
        for (int number = 0; number < 25; ++number)
            spoilers.emplace_back(server, number, habit);

        const auto isPlaying = [](Captain& captain) {
            return captain.app.game.Holder<Turn>() && !captain.app.realtime.IsOffline();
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

TEST(SpoilersTest, WhoGivesUpAtOnceIsToBlameAndNotTheWinner)
{
    for (const bool winnerLeavesFirst : {false, true}) {
        realtime::TestServer server;
        Captain winner(server.rooms, 1), loser(server.rooms, 2);
        const auto pass = [&](const auto& isDone) {
            for (int frame = 0; frame < 600 && !isDone(); ++frame) {
                server.now += HeadlessGame::frame;
                winner.Frame();
                loser.Frame();
            }
        };
        winner.Search();
        loser.Search();
        pass([&] { return winner.app.game.Has<RoomMatch>() && loser.app.game.Has<RoomMatch>(); });
        QuitMatch(loser.app);
        pass([&] { return winner.app.game.Has<Winner>(); });
        ASSERT_TRUE(winner.app.game.Has<Winner>());

        const auto findsSomebody = [&](Captain& player) {
            server.rooms.tally = {};
            player.app.realtime.JoinRandomRoom({{"0", "False"}});
            return server.rooms.tally.refusals.empty();
        };
        for (Captain* player : {winnerLeavesFirst ? &winner : &loser, winnerLeavesFirst ? &loser : &winner})
            player->app.realtime.LeaveRoom(true);
        EXPECT_TRUE(findsSomebody(winner));
        EXPECT_FALSE(findsSomebody(loser));
    }
}

} // namespace
