#include "app/life_cycle_service.h"
#include "board/fleet.h"
#include "board/lookup.h"
#include "match/components.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/client.h"
#include "play/test_player.h"
#include "player/saved_keys.h"

#include <gtest/gtest.h>

namespace {

using namespace GameConfig;

/// Anna's shots in a match, and everything that her device received before the result.
struct Observations {
    TileSet shotAt;
    std::string received;
};

/// Removes the random name of the room.
std::string TextBeforeResult(const std::vector<std::string>& messages, const std::string& room)
{
    std::string text;
    for (std::string message : messages) {
        if (message.find(R"("14","True")") != message.npos)
            break;
        if (const std::size_t name = message.find(room); name != message.npos)
            message.erase(name, room.size());
        text += message;
    }
    return text;
}

/// Anna shoots at random, so that she loses, and leaves the match from time to time.
Observations Play(std::uint32_t seed, const Fleet& fleet)
{
    realtime::TestServer server;
    auto* socket = new realtime::TestSocket(server);
    TestPlayer anna(realtime::LinkTo({"", "key"}, std::unique_ptr<WebSocket>(socket), [&] { return server.now; }),
                    seed);
    TestPlayer omid(server.rooms, seed + 1000);
    anna.device.preferences.Set(SavedKeys::RoomUserId, "anna");
    omid.device.preferences.Set(SavedKeys::RoomUserId, "omid");
    anna.ignoresHits = omid.usesWeapons = true;
    anna.Search();
    for (int frame = 0; !anna.app.game.Has<MatchFinished>() && frame < 60'000; ++frame) {
        server.now += HeadlessGame::frame;
        if (frame == 60) {
            omid.Search();
            omid.app.game.With<PublishedFleet>().front().Replace<PublishedFleet>(ToShipData(fleet, true));
        }
        if (frame % 1000 == 999) {
            anna.app.lifeCycle.PauseAction();
            anna.app.lifeCycle.ResumeAction();
        }
        for (TestPlayer* player : {&anna, &omid}) {
            player->Act();
            player->Frame();
        }
    }
    return {DestroyedTiles<OtherPlayerTile>(anna.app.game),
            TextBeforeResult(socket->received, anna.app.realtime.CurrentRoom()->name)};
}

/// What the rules reveal about a fleet: each sunk ship and all hits.
std::vector<TileSet> Answers(const Fleet& fleet, const TileSet& shotAt)
{
    std::vector<TileSet> answers(ShipCount + 1);
    for (int ship = 0; ship < ShipCount; ++ship) {
        const TileSet tiles = ToSet(TilesOf(fleet[ship])), hits = tiles & shotAt;
        if (hits == tiles)
            answers[ship] = tiles;
        answers.back() |= hits;
    }
    return answers;
}

/// Moves the ships in a way that these shots cannot detect.
Fleet Disguise(Fleet fleet, const TileSet& shotAt, Random& random)
{
    const auto answers = Answers(fleet, shotAt);
    for (int attempt = 0; attempt < 300; ++attempt) {
        Fleet other = fleet;
        if (random.Below(2))
            std::swap(other[1], other[2]); // they have the same length
        const int ship = random.Below(ShipCount);
        TileSet taken;
        for (int neighbour = 0; neighbour < ShipCount; ++neighbour)
            if (neighbour != ship)
                taken |= ToSet(TilesOf(other[neighbour]));
        other[ship] = RandomPosition(random, shipKinds[ship].length, Orientation(random.Below(2)), taken);
        if (Answers(other, shotAt) == answers)
            fleet = other;
    }
    return fleet;
}

TEST(HiddenFleetsTest, UnsunkShipsAreNeverRevealed)
{
    int disguised = 0;
    for (std::uint32_t seed = 0; seed < 10; ++seed) {
        SCOPED_TRACE(seed);
        Random random(seed);
        const Fleet fleet = RandomFleet(random);
        const Observations match = Play(seed, fleet);
        EXPECT_GT(match.shotAt.count(), 20u);
        const Fleet other = Disguise(fleet, match.shotAt, random);
        EXPECT_EQ(match.received, Play(seed, other).received);
        disguised += other != fleet;
    }
    EXPECT_GT(disguised, 5);
}

} // namespace
