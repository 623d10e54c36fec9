#include "app/navigator.h"
#include "match/match_flow.h"
#include "online/network/messages.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/client.h"
#include "play/agreement.h"
#include "play/captain.h"

#include <nlohmann/json.hpp>

using namespace realtime;

namespace {

/// A game connected to the rooms of a server.
struct RemoteCaptain {
    RemoteCaptain(TestServer& server, std::uint32_t seed)
        : socket(new TestSocket(server)),
          captain(LinkTo({"", "key " + std::to_string(seed)}, std::unique_ptr<WebSocket>(socket),
                         [&server] { return server.now; }),
                  seed)
    {
    }

    void Frame()
    {
        captain.Act();
        captain.Frame();
        hasPlayed |= captain.app.matchFlow.stage == MatchFlow::Stage::InMatch;
    }

    bool IsDone() { return captain.app.game.Has<Winner>() || captain.app.game.Has<Loser>() || IsCalledOff(); }
    /// A malicious opponent can call off the match, which returns the player to the fleet screen.
    bool IsCalledOff() { return hasPlayed && captain.app.navigator.Current() == screens::BoardSetUp; }

    TestSocket* socket;
    Captain captain;
    bool hasPlayed = false;
};

/// Two people in a match.
struct RemoteMatch {
    explicit RemoteMatch(std::uint32_t seed) : one(server, seed), two(server, seed + 1000)
    {
        one.captain.Search();
        Frame();
        two.captain.Search();
    }

    void Frame()
    {
        server.now += HeadlessGame::frame;
        server.rooms.Update();
        one.Frame();
        two.Frame();
    }

    /// Plays until there is a result. Calls `each` between frames.
    void Play(const std::function<void()>& each = [] {})
    {
        for (const double start = server.now; !(one.IsDone() && two.IsDone()) && server.now < start + 1200; each())
            Frame();
    }

    TestServer server;
    RemoteCaptain one, two;
};

/// Sends valid messages that have been modified.
class Liar {
public:
    Liar(std::uint32_t seed, std::vector<std::string> truths, std::vector<std::string> words)
        : chance(seed), truths(std::move(truths)), words(std::move(words))
    {
    }

    std::string Say()
    {
        std::string text = chance.Pick(truths);
        if (chance.Below(4) == 0) {
            for (int times = chance.Below(4); times >= 0; --times)
                text.at(chance.Below(text.size())) = static_cast<char>(chance.Below(256));
            return text;
        }
        auto json = nlohmann::json::parse(text);
        Bend(json);
        return json.dump();
    }

    /// Only returns texts that pass the parser, so that just their values can do harm.
    std::string Convince(const auto& parse)
    {
        for (;;)
            if (std::string text = Say(); parse(text))
                return text;
    }

private:
    /// Replaces a random nested value. Strings can contain JSON as well.
    void Bend(nlohmann::json& value)
    {
        if (value.is_structured() && !value.empty() && chance.Below(8) != 0)
            return Bend(*std::next(value.begin(), chance.Below(value.size())));
        if (value.is_string() && chance.Below(2) == 0) {
            auto inner = nlohmann::json::parse(value.get<std::string>(), nullptr, false);
            if (!inner.is_discarded()) {
                Bend(inner);
                value = inner.dump();
                return;
            }
        }
        static const nlohmann::json others[]{nullptr,
                                             true,
                                             -1,
                                             0,
                                             1,
                                             2,
                                             3,
                                             64,
                                             1e300,
                                             4294967296,
                                             "",
                                             "1",
                                             "2",
                                             "True",
                                             "13",
                                             "[64]",
                                             "[-1]",
                                             nlohmann::json::array(),
                                             nlohmann::json::object()};
        value = chance.Below(3) == 0 ? nlohmann::json(chance.Pick(words)) : chance.Pick(others);
    }

    Random chance;
    std::vector<std::string> truths, words;
};

struct HostileInputTest : testing::Test {
    HostileInputTest() { earlier.Play(); }

    RemoteMatch earlier{7}; ///< The source of valid messages.
};

TEST_F(HostileInputTest, StrangersCannotDisturbMatch)
{
    RemoteMatch match(8);
    for (int frame = 0; frame < 60; ++frame)
        match.Frame();
    const Room* room = match.one.captain.app.realtime.CurrentRoom();
    ASSERT_TRUE(room);
    Liar liar(1, earlier.one.socket->sent,
              {room->name, match.one.captain.app.realtime.UserId(), match.two.captain.app.realtime.UserId()});

    std::unique_ptr<ClientSession> stranger;
    int visits = 0;
    match.Play([&] {
        if (!stranger || stranger->IsOver()) {
            stranger =
                std::make_unique<ClientSession>(match.server.rooms, match.server.keys, [](const std::string&) {});
            if (++visits % 4)
                stranger->Handle(ToText(Hello{"stranger " + std::to_string(visits), "key"}));
        }
        stranger->Handle(liar.Say());
    });
    EXPECT_GT(visits, 100);
    ExpectAgreement(match.one.captain.app.game, match.two.captain.app.game);
    for (const RemoteCaptain* player : {&match.one, &match.two})
        for (const std::string& text : player->socket->heard)
            EXPECT_EQ(text.find("Closed"), text.npos);
}

TEST_F(HostileInputTest, SurvivesMaliciousOpponent)
{
    for (std::uint32_t seed = 0; seed < 12; ++seed) {
        SCOPED_TRACE(seed);
        TestServer server;
        RemoteCaptain player(server, seed);
        player.captain.Search();
        const auto play = [&](double seconds, const std::function<void()>& each) {
            for (const double end = server.now + seconds; server.now < end && !player.IsDone(); each()) {
                server.now += HeadlessGame::frame;
                server.rooms.Update();
                player.Frame();
            }
        };
        play(1, [] {});
        auto opponent = std::make_unique<ClientSession>(server.rooms, server.keys, [](const std::string&) {});
        opponent->Handle(ToText(Hello{"liar", "key"}));
        opponent->Handle(ToText(Request(request::JoinRandomRoom{{{"0", "False"}}, 2})));
        ASSERT_EQ(player.captain.app.realtime.CurrentRoom()->players.size(), 1u);
        for (const std::string& truth : earlier.two.socket->sent)
            if (truth.find("IsHuman") != truth.npos)
                opponent->Handle(truth); // without a fleet, the match would not begin

        Liar liar(seed, earlier.two.socket->sent, {"liar", player.captain.app.realtime.UserId()});
        play(60, [&] {
            const std::string lie = liar.Convince(ParseClientMessage);
            if (!lie.starts_with("[\"Hello") && !lie.starts_with("[\"LeaveRoom"))
                opponent->Handle(lie);
        });
        EXPECT_FALSE(opponent->IsOver());
        opponent.reset();
        play(300, [] {});
        EXPECT_TRUE(player.captain.app.game.Has<Winner>()) << "the opponent's messages cannot make a player lose";
    }
}

TEST_F(HostileInputTest, SurvivesMaliciousServer)
{
    for (std::uint32_t seed = 0; seed < 12; ++seed) {
        SCOPED_TRACE(seed);
        RemoteMatch match(seed);
        Liar liar(seed, earlier.two.socket->heard, {match.one.captain.app.realtime.UserId()});
        int frame = 0;
        match.Play([&] {
            if (++frame < 3000 && frame % 20 == 0)
                match.two.socket->arrived.push_back(liar.Convince(ParseServerMessage));
        });
        EXPECT_TRUE(match.one.IsDone() && match.two.IsDone());
    }
}

} // namespace
