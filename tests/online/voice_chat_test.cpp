#include "online/voice_chat.h"

#include "app/life_cycle_service.h"
#include "match/match_facts.h"
#include "online/realtime/device.h"
#include "online/room_event_codes.h"
#include "platform/headless.h"
#include "platform/mixer.h"
#include "platform/speech.h"

#include <cmath>
#include <numbers>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Own = VoiceChat::OwnVoice;
using Their = VoiceChat::TheirVoice;

struct VoiceClient {
    explicit VoiceClient(std::unique_ptr<realtime::Link> link, bool talks = true) : device(std::move(link))
    {
        if (talks)
            chat.EnableVoiceChat();
    }

    void Frame()
    {
        device.Frame();
        chat.Update();
    }

    MemoryPreferences preferences;
    LifeCycleService lifeCycle{preferences, "pause"};
    ManualIntercom intercom;
    realtime::Device device;
    VoiceChat chat{device.client, lifeCycle, intercom};
};

struct VoiceChatTest : realtime::RoomsTest {
    VoiceChatTest()
    {
        anna.device.client.Connect("anna");
        omid.device.client.Connect("omid");
        Frame();
        Meet({&anna.device, &omid.device});
    }

    void Frame()
    {
        anna.Frame();
        omid.Frame();
    }

    VoiceClient anna{realtime::LinkTo(rooms)}, omid{realtime::LinkTo(rooms)};
};

} // namespace

TEST_F(VoiceChatTest, OpponentHearsPlayerWhileButtonIsHeld)
{
    const std::string packet("\0\xff speech", 9);
    anna.intercom.onSpoken.Run("before");
    anna.chat.PushToStartTalking();
    anna.intercom.onSpoken.Run(packet);
    EXPECT_EQ(anna.chat.Own(), Own::Talking);
    anna.chat.StopTalking();
    anna.intercom.onSpoken.Run("after");
    Frame();
    EXPECT_THAT(omid.intercom.played, ElementsAre(packet));
    EXPECT_EQ(omid.chat.Their(), Their::Speaking);
    EXPECT_EQ(anna.chat.Their(), Their::Silent) << "only the opponent's voice counts";
    EXPECT_FALSE(anna.intercom.isOpen);
    now += 1;
    EXPECT_EQ(omid.chat.Their(), Their::Silent);
}

TEST_F(VoiceChatTest, SpeechHasLowLatencyWithoutGaps)
{
    constexpr int step = 10, length = 1000; // milliseconds
    SpeechEncoder encoder;
    SpeechDecoder decoder;
    Mixer loudspeaker;
    std::vector<std::int16_t> said(SpeechEncoder::rate * step / 1000), heard(2 * Mixer::rate * step / 1000);
    std::vector<int> loud; ///< times in milliseconds
    anna.chat.PushToStartTalking();
    for (int time = 0, sample = 0; time < length; time += step, now += step / 1000.) {
        for (std::int16_t& one : said)
            one = std::int16_t(8000 * std::sin(2 * std::numbers::pi * 300 * ++sample / SpeechEncoder::rate));
        for (const std::string& packet : encoder.Encode(said))
            anna.intercom.onSpoken.Run(packet);
        Frame();
        if (time % 250 != 0) // simulates late frames
            for (const std::string& packet : std::exchange(omid.intercom.played, {}))
                loudspeaker.Speak(decoder.Decode(packet));
        loudspeaker.Mix(heard);
        if (std::ranges::max(heard) > 2000)
            loud.push_back(time);
    }
    ASSERT_FALSE(loud.empty());
    EXPECT_LE(loud.front(), 160) << "the sound card adds the rest of 300 ms";
    EXPECT_EQ(std::ssize(loud), (length - loud.front()) / step);
}

TEST_F(VoiceChatTest, IgnoresMutedOpponentsAndOversizedPackets)
{
    omid.chat.ToggleMute();
    anna.device.client.SendEvent(RoomEventCodes::Voice, "YQ==");
    Frame();
    EXPECT_EQ(omid.chat.Their(), Their::Muted);
    omid.chat.ToggleMute();
    anna.device.client.SendEvent(RoomEventCodes::Voice, std::string(5000, 'a'));
    Frame();
    EXPECT_EQ(omid.chat.Their(), Their::Silent);
    omid.chat.DisableVoiceChat();
    anna.device.client.SendEvent(RoomEventCodes::Voice, "YQ==");
    Frame();
    EXPECT_THAT(omid.intercom.played, IsEmpty());
}

TEST_F(VoiceChatTest, MicrophoneClosesAutomatically)
{
    const struct {
        const char* when;
        std::function<void()> happens;
    } cases[] = {
        {"voice chat disabled", [&] { anna.chat.DisableVoiceChat(); }},
        {"game paused", [&] { anna.lifeCycle.PauseAction(); }},
        {"match ended",
         [&] {
             MatchFacts match;
             End(match, 1);
             omid.device.client.SetRoomProperties(Changes({}, match));
         }},
    };
    for (const auto& [when, happens] : cases) {
        anna.chat.EnableVoiceChat();
        anna.chat.PushToStartTalking();
        EXPECT_TRUE(anna.intercom.isOpen) << when;
        happens();
        Frame();
        EXPECT_FALSE(anna.intercom.isOpen) << when;
        EXPECT_NE(anna.chat.Own(), Own::Talking) << when;
    }
}

TEST_F(VoiceChatTest, MicrophoneIsOnlyOpenWithListener)
{
    anna.chat.PushToStartTalking();
    omid.device.client.LeaveRoom(true);
    Frame();
    EXPECT_FALSE(anna.intercom.isOpen);
    anna.device.client.LeaveRoom(false);
    Frame();
    EXPECT_EQ(anna.chat.Own(), Own::Ready);
}

TEST_F(VoiceChatTest, AgainstBotOnlyIndicatorsChange)
{
    VoiceClient alone(realtime::LinkTo(rooms));
    alone.device.client.StartOfflineMode("alone");
    alone.device.client.JoinRandomRoom({});
    alone.Frame();
    alone.chat.PushToStartTalking();
    EXPECT_EQ(alone.chat.Own(), Own::Talking);
    EXPECT_FALSE(alone.intercom.isOpen);
    alone.chat.ToggleMute();
    EXPECT_EQ(alone.chat.Their(), Their::Muted);
    alone.chat.ToggleMute();
    EXPECT_EQ(alone.chat.Their(), Their::Silent);
}

TEST_F(VoiceChatTest, PlayerWithoutMicrophoneCanListen)
{
    VoiceClient newcomer(realtime::LinkTo(rooms), false);
    newcomer.device.client.Connect("newcomer");
    anna.device.client.LeaveRoom(false);
    omid.device.client.LeaveRoom(false);
    newcomer.Frame();
    Frame();
    Meet({&newcomer.device, &omid.device});
    omid.device.client.SendEvent(RoomEventCodes::Voice, "YQ==");
    newcomer.Frame();
    EXPECT_THAT(newcomer.intercom.played, ElementsAre("a"));
    newcomer.chat.PushToStartTalking();
    newcomer.Frame();
    EXPECT_FALSE(newcomer.intercom.isOpen);
    EXPECT_EQ(newcomer.chat.Own(), Own::Off);
    newcomer.chat.ToggleMute();
    EXPECT_EQ(newcomer.chat.Their(), Their::Muted);
}

TEST_F(VoiceChatTest, TalkingRequiresPermission)
{
    anna.chat.DisableVoiceChat();
    anna.chat.ToggleMute();
    anna.intercom.permission = Intercom::Permission::Refused;
    anna.chat.EnableVoiceChat();
    EXPECT_EQ(anna.chat.Own(), Own::Asking);
    anna.chat.PushToStartTalking();
    EXPECT_FALSE(anna.intercom.isOpen);
    anna.intercom.permission = Intercom::Permission::Refused;
    EXPECT_EQ(anna.chat.Own(), Own::Listening);
    omid.device.client.SendEvent(RoomEventCodes::Voice, "YQ==");
    Frame();
    EXPECT_THAT(anna.intercom.played, ElementsAre("a")) << "players without a microphone can listen";
    now += 1;
    anna.intercom.permission = Intercom::Permission::Granted;
    EXPECT_EQ(anna.chat.Own(), Own::Ready);
    EXPECT_EQ(anna.chat.Their(), Their::Silent) << "the opponent is not muted";
}
