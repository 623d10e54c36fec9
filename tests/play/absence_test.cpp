#include "play/agreement.h"
#include "play/traveller.h"

#include <fmt/format.h>

namespace {

using enum Traveller::End;

struct Journey {
    explicit Journey(std::uint32_t seed) : one(server, seed), two(server, seed + 1000) {}

    bool IsOver() const { return one.IsDone() && two.IsDone(); }

    void Frame()
    {
        server.now += HeadlessGame::frame;
        server.rooms.Update();
        one.Frame();
        two.Frame();
    }

    realtime::TestServer server;
    Traveller one, two;
};

/// Disturbs both players several times, from the search on. Returns a log of the events.
std::string Play(Journey& journey, Random fate)
{
    std::string story;
    const double start = journey.server.now;
    double next = start + 60 * fate.Unit() * fate.Unit();
    for (int troubles = 1 + fate.Below(4); !journey.IsOver() && journey.server.now < start + 1500; journey.Frame()) {
        const bool strikesOne = fate.Below(2);
        Traveller& victim = strikesOne ? journey.one : journey.two;
        if (troubles == 0 || journey.server.now < next || victim.IsInTrouble())
            continue;
        const int trouble = fate.Below(6);
        const double seconds = (fate.Below(5) ? 20 : 100) * fate.Unit();
        story += fmt::format("{:.2f}: player {} in trouble {} for {:.2f} s\n", journey.server.now - start,
                             strikesOne ? 1 : 2, trouble, seconds);
        victim.Suffer(Traveller::Trouble(trouble), seconds);
        next = journey.server.now + 30 * fate.Unit();
        --troubles;
    }
    return story;
}

TEST(AbsenceTest, EveryMatchEndsDespiteInterruptions)
{
    constexpr double longestWait = 76; // time limit for the other player to return, after the disconnection was noticed
    int decided = 0;
    for (std::uint32_t seed = 0; seed < 300; ++seed) {
        Journey journey(seed);
        Traveller &one = journey.one, &two = journey.two;
        SCOPED_TRACE(fmt::format("{}\n{}", seed, Play(journey, Random(seed + 77))));
        EXPECT_TRUE(journey.IsOver());
        EXPECT_LT(std::max(one.longestWait, two.longestWait), longestWait);
        if (one.IsAgainstTheBot() || two.IsAgainstTheBot())
            continue;
        EXPECT_FALSE(one.end == two.end && (one.end == Won || one.end == Lost));
        if ((one.end == Won && two.end == Lost) || (one.end == Lost && two.end == Won)) {
            Context &first = one.captain->app.game, &second = two.captain->app.game;
            if (first.Has<MatchFinished>() && second.Has<MatchFinished>()) // unless one lost while away
                ExpectAgreement(first, second);
            ++decided;
        }
    }
    EXPECT_GT(decided, 150) << "most matches have a winner";
}

} // namespace
