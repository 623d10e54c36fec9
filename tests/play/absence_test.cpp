#include "play/agreement.h"
#include "play/unreliable_device.h"

#include <fmt/format.h>

namespace {

using enum UnreliableDevice::End;

struct UnreliableMatch {
    explicit UnreliableMatch(std::uint32_t seed) : one(server, seed), two(server, seed + 1000) {}

    bool IsOver() const { return one.IsDone() && two.IsDone(); }

    void Frame()
    {
        server.now += HeadlessGame::frame;
        server.rooms.Update();
        one.Frame();
        two.Frame();
    }

    realtime::TestServer server;
    UnreliableDevice one, two;
};

/// Disturbs both players several times, from the search on. Returns a log of the events.
std::string Play(UnreliableMatch& match, Random random)
{
    std::string log;
    const double start = match.server.now;
    double next = start + 60 * random.Unit() * random.Unit();
    for (int interruptions = 1 + random.Below(4); !match.IsOver() && match.server.now < start + 1500; match.Frame()) {
        const bool isFirst = random.Below(2);
        UnreliableDevice& device = isFirst ? match.one : match.two;
        if (interruptions == 0 || match.server.now < next || device.IsInterrupted())
            continue;
        const int interruption = random.Below(6);
        const double seconds = (random.Below(5) ? 20 : 100) * random.Unit();
        log += fmt::format("{:.2f}: player {} in trouble {} for {:.2f} s\n", match.server.now - start, isFirst ? 1 : 2,
                           interruption, seconds);
        device.Interrupt(UnreliableDevice::Interruption(interruption), seconds);
        next = match.server.now + 30 * random.Unit();
        --interruptions;
    }
    return log;
}

TEST(AbsenceTest, EveryMatchEndsDespiteInterruptions)
{
    constexpr double longestWait = 76; // time limit for the other player to return, after the disconnection was noticed
    int decided = 0;
    for (std::uint32_t seed = 0; seed < 300; ++seed) {
        UnreliableMatch match(seed);
        UnreliableDevice &one = match.one, &two = match.two;
        SCOPED_TRACE(fmt::format("{}\n{}", seed, Play(match, Random(seed + 77))));
        EXPECT_TRUE(match.IsOver());
        EXPECT_LT(std::max(one.longestWait, two.longestWait), longestWait);
        if (one.IsAgainstTheBot() || two.IsAgainstTheBot())
            continue;
        EXPECT_FALSE(one.end == two.end && (one.end == Won || one.end == Lost));
        if ((one.end == Won && two.end == Lost) || (one.end == Lost && two.end == Won)) {
            Context &first = one.player->app.game, &second = two.player->app.game;
            if (first.Has<MatchFinished>() && second.Has<MatchFinished>()) // unless one lost while away
                ExpectAgreement(first, second);
            ++decided;
        }
    }
    EXPECT_GT(decided, 150) << "most matches have a winner";
}

} // namespace
