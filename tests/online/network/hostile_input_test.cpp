#include "app/navigator.h"
#include "match/match_flow.h"
#include "online/network/messages.h"
#include "online/network/remote_rooms.h"
#include "online/realtime/client.h"
#include "play/agreement.h"
#include "play/test_player.h"

#include <nlohmann/json.hpp>

using namespace realtime;

namespace {

/// A game connected to the rooms of a server.
struct RemoteDevice {
    RemoteDevice(TestServer& server, std::uint32_t seed)
        : socket(new TestSocket(server)),
          player(LinkTo({"", "key " + std::to_string(seed)}, std::unique_ptr<WebSocket>(socket),
                        [&server] { return server.now; }),
                 seed)
    {
    }

    void Frame()
    {
        player.Act();
        player.Frame();
        hasPlayed |= player.app.matchFlow.stage == MatchFlow::Stage::InMatch;
    }

    bool IsDone() { return player.app.game.Has<Winner>() || player.app.game.Has<Loser>() || IsCalledOff(); }
    /// A malicious opponent can call off the match, which returns the player to the fleet screen.
    bool IsCalledOff() { return hasPlayed && player.app.navigator.Current() == screens::BoardSetUp; }

    TestSocket* socket;
    TestPlayer player;
    bool hasPlayed = false;
};

/// Two people in a match.
struct RemoteMatch {
    explicit RemoteMatch(std::uint32_t seed) : one(server, seed), two(server, seed + 1000)
    {
        one.player.Search();
        Frame();
        two.player.Search();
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
    RemoteDevice one, two;
};

/// Sends valid messages that have been modified.
class MessageFuzzer {
public:
    MessageFuzzer(std::uint32_t seed, std::vector<std::string> samples, std::vector<std::string> words)
        : chance(seed), samples(std::move(samples)), words(std::move(words))
    {
    }

    std::string Next()
    {
        std::string text = chance.Pick(samples);
        if (chance.Below(4) == 0) {
            for (int times = chance.Below(4); times >= 0; --times)
                text.at(chance.Below(text.size())) = static_cast<char>(chance.Below(256));
            return text;
        }
        auto json = nlohmann::json::parse(text);
        ReplaceValue(json);
        return json.dump();
    }

    /// Only returns texts that pass the parser, so that just their values can do harm.
    std::string NextValid(const auto& parse)
    {
        for (;;)
            if (std::string text = Next(); parse(text))
                return text;
    }

private:
    /// Replaces a random nested value. Strings can contain JSON as well.
    void ReplaceValue(nlohmann::json& value)
    {
        if (value.is_structured() && !value.empty() && chance.Below(8) != 0)
            return ReplaceValue(*std::next(value.begin(), chance.Below(value.size())));
        if (value.is_string() && chance.Below(2) == 0) {
            auto inner = nlohmann::json::parse(value.get<std::string>(), nullptr, false);
            if (!inner.is_discarded()) {
                ReplaceValue(inner);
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
    std::vector<std::string> samples, words;
};

struct HostileInputTest : testing::Test {
    HostileInputTest() { recorded.Play(); }

    RemoteMatch recorded{7}; ///< The source of valid messages.
};

TEST_F(HostileInputTest, StrangersCannotDisturbMatch)
{
    RemoteMatch match(8);
    for (int frame = 0; frame < 60; ++frame)
        match.Frame();
    const Room* room = match.one.player.app.realtime.CurrentRoom();
    ASSERT_TRUE(room);
    MessageFuzzer fuzzer(1, recorded.one.socket->sent,
                         {room->name, match.one.player.app.realtime.UserId(), match.two.player.app.realtime.UserId()});

    std::unique_ptr<ClientSession> intruder;
    int connections = 0;
    match.Play([&] {
        if (!intruder || intruder->IsOver()) {
            intruder =
                std::make_unique<ClientSession>(match.server.rooms, match.server.keys, [](const std::string&) {});
            if (++connections % 4)
                intruder->Handle(ToText(Hello{"stranger " + std::to_string(connections), "key"}));
        }
        intruder->Handle(fuzzer.Next());
    });
    EXPECT_GT(connections, 100);
    ExpectAgreement(match.one.player.app.game, match.two.player.app.game);
    for (const RemoteDevice* device : {&match.one, &match.two})
        for (const std::string& text : device->socket->received)
            EXPECT_EQ(text.find("Closed"), text.npos);
}

TEST_F(HostileInputTest, SurvivesMaliciousOpponent)
{
    for (std::uint32_t seed = 0; seed < 12; ++seed) {
        SCOPED_TRACE(seed);
        TestServer server;
        RemoteDevice device(server, seed);
        device.player.Search();
        const auto play = [&](double seconds, const std::function<void()>& each) {
            for (const double end = server.now + seconds; server.now < end && !device.IsDone(); each()) {
                server.now += HeadlessGame::frame;
                server.rooms.Update();
                device.Frame();
            }
        };
        play(1, [] {});
        auto opponent = std::make_unique<ClientSession>(server.rooms, server.keys, [](const std::string&) {});
        opponent->Handle(ToText(Hello{"liar", "key"}));
        opponent->Handle(ToText(Request(request::JoinRandomRoom{{{"0", "False"}}, 2})));
        ASSERT_EQ(device.player.app.realtime.CurrentRoom()->players.size(), 1u);
        for (const std::string& sample : recorded.two.socket->sent)
            if (sample.find("IsHuman") != sample.npos)
                opponent->Handle(sample); // without a fleet, the match would not begin

        MessageFuzzer fuzzer(seed, recorded.two.socket->sent, {"liar", device.player.app.realtime.UserId()});
        play(60, [&] {
            const std::string message = fuzzer.NextValid(ParseClientMessage);
            if (!message.starts_with("[\"Hello") && !message.starts_with("[\"LeaveRoom"))
                opponent->Handle(message);
        });
        EXPECT_FALSE(opponent->IsOver());
        opponent.reset();
        play(300, [] {});
        EXPECT_TRUE(device.player.app.game.Has<Winner>()) << "the opponent's messages cannot make a player lose";
    }
}

TEST_F(HostileInputTest, SurvivesMaliciousServer)
{
    for (std::uint32_t seed = 0; seed < 12; ++seed) {
        SCOPED_TRACE(seed);
        RemoteMatch match(seed);
        MessageFuzzer fuzzer(seed, recorded.two.socket->received, {match.one.player.app.realtime.UserId()});
        int frame = 0;
        match.Play([&] {
            if (++frame < 3000 && frame % 20 == 0)
                match.two.socket->arrived.push_back(fuzzer.NextValid(ParseServerMessage));
        });
        EXPECT_TRUE(match.one.IsDone() && match.two.IsDone());
    }
}

} // namespace
