#include "platform/mixer.h"

#include "platform/vorbis.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

using testing::Each;
using testing::ElementsAre;

namespace {

/// Sounds are identified by their volume.
struct MixerTest : testing::Test {
    Mixer mixer{Random(1)};

    void Add(std::string_view name, std::int16_t loudness, float seconds = 0.01f)
    {
        mixer.Add(name, {std::vector(static_cast<std::size_t>(seconds * Mixer::rate), loudness)});
    }

    /// Returns the left channel after this time.
    int HeardAfter(float seconds)
    {
        std::vector<std::int16_t> moment(2);
        for (int i = 0; i < seconds * Mixer::rate; i += 480) {
            moment.resize(960);
            mixer.Mix(moment);
        }
        return moment[moment.size() - 2];
    }
    int HeardNow() { return HeardAfter(1.f / Mixer::rate); }
};

} // namespace

TEST_F(MixerTest, LoopsHaveNoGap)
{
    mixer.Add("matchMaking", {{1, 10, 2, 20, 3, 30}, 2});
    mixer.PlaySound("matchMaking");
    std::vector<std::int16_t> heard(10);
    mixer.Mix(heard);
    mixer.PlaySound("matchMaking"); // is already playing
    std::vector<std::int16_t> more(6);
    mixer.Mix(more);
    EXPECT_THAT(heard, ElementsAre(1, 10, 2, 20, 3, 30, 1, 10, 2, 20));
    EXPECT_THAT(more, ElementsAre(3, 30, 1, 10, 2, 20));
}

TEST_F(MixerTest, DecodedMusicHasNoGap)
{
    std::ifstream file(KORVANE_ASSETS "/sound/matchMaking.ogg", std::ios::binary);
    const std::string content(std::istreambuf_iterator<char>(file), {});
    const Recording whole = DecodeVorbis(content);
    ASSERT_EQ(whole.channels, 1);
    mixer.Add("matchMaking", {{}, 1, content});
    mixer.PlaySound("matchMaking");
    std::vector<std::int16_t> heard(whole.samples.size() * 5); // two and a half times, in both ears
    mixer.Mix(heard);
    for (std::size_t i = 0; i < heard.size(); ++i)
        ASSERT_EQ(heard[i], whole.samples[i / 2 % whole.samples.size()]) << i;
}

TEST_F(MixerTest, EffectsAddUpAndEnd)
{
    Add("click", 100);
    Add("coin", 2000);
    mixer.PlaySound("click");
    mixer.PlaySound("click");
    mixer.PlaySound("coin");
    mixer.PlaySound("no such sound");
    EXPECT_EQ(HeardNow(), 2200);
    EXPECT_EQ(HeardAfter(0.02f), 0);
}

TEST_F(MixerTest, CoincidingLoudSoundsDoNotClip)
{
    Add("shot_hit_01", -25000, 1);
    Add("shot_miss_01", -16000);
    mixer.PlaySound("shot_hit_01");
    EXPECT_EQ(HeardNow(), -25000);
    mixer.PlaySound("shot_miss_01");
    EXPECT_THAT(HeardNow(), testing::AllOf(testing::Lt(-32000), testing::Gt(-32767)));
}

TEST_F(MixerTest, DropsLateSpeech)
{
    const std::vector<std::int16_t> piece(Mixer::rate * 60 / 1000, 1000);
    for (int i = 0; i < 20; ++i) // the connection was interrupted
        mixer.Speak(piece);
    EXPECT_EQ(HeardAfter(0.18f), 1000);
    EXPECT_EQ(HeardAfter(0.05f), 0);
    mixer.Speak(piece);
    EXPECT_EQ(HeardAfter(0.1f), 1000);
}

TEST_F(MixerTest, NeverRepeatsVariation)
{
    Add("shot_hit_01", 1);
    Add("shot_hit_02", 2);
    Add("shot_hit_03", 3);
    std::array<int, 4> times{};
    int last = 0;
    for (int i = 0; i < 300; ++i) {
        mixer.PlaySound("shot_hit_01");
        const int heard = HeardNow();
        ASSERT_NE(heard, last);
        ++times.at(heard);
        last = heard;
        HeardAfter(0.02f);
    }
    EXPECT_THAT(times, ElementsAre(0, testing::Gt(60), testing::Gt(60), testing::Gt(60)));
}

TEST_F(MixerTest, StartsRequestedLoopWhenLoaded)
{
    mixer.PlaySound("mus_menu");
    mixer.PlaySound("matchMaking");
    mixer.StopPlaying("matchMaking");
    mixer.PlaySound("click"); // a late click would be confusing
    for (const char* name : {"mus_menu", "matchMaking", "click"})
        Add(name, name == std::string("mus_menu") ? 1000 : 1);
    EXPECT_EQ(HeardNow(), 1000);
}

TEST_F(MixerTest, StoppedLoopsFadeOutAndCanRestart)
{
    mixer.Add("mus_menu", {std::vector<std::int16_t>(Mixer::rate, 1000)});
    mixer.PlaySound("mus_menu");
    HeardNow();
    mixer.StopPlaying("mus_menu");
    EXPECT_NEAR(HeardAfter(0.25f), 500, 50);
    mixer.PlaySound("mus_menu");
    EXPECT_NEAR(HeardNow(), 1500, 50);
    EXPECT_EQ(HeardAfter(0.5f), 1000);
}

TEST_F(MixerTest, MutedBusContinuesSilently)
{
    mixer.Add("mus_menu", {std::vector<std::int16_t>(Mixer::rate, 1000)});
    Add("coin", 10, 60);
    mixer.PlaySound("mus_menu");
    mixer.PlaySound("coin");
    mixer.MuteBus(SoundBus::Music);
    EXPECT_EQ(HeardAfter(0.1f), 10);
    mixer.MuteBus(SoundBus::SFX);
    mixer.UnmuteBus(SoundBus::Music);
    EXPECT_EQ(HeardAfter(0.1f), 1000);
}

TEST_F(MixerTest, MusicIsLoweredForSinkingShip)
{
    Add("mus_inGame", 8000, 10);
    Add("ShipDeath", 1, 2);
    mixer.PlaySound("mus_inGame");
    EXPECT_EQ(HeardNow(), 4000);
    mixer.PlaySound("ShipDeath");
    EXPECT_EQ(HeardAfter(0.11f), 1001);
    EXPECT_EQ(HeardAfter(1.8f), 1001);
    EXPECT_NEAR(HeardAfter(0.6f), 2500, 100);
    EXPECT_EQ(HeardAfter(0.6f), 4000);

    mixer.MuteBus(SoundBus::SFX);
    HeardAfter(0.1f);
    mixer.PlaySound("ShipDeath");
    EXPECT_EQ(HeardAfter(1), 4000) << "muted sounds do not lower the music";
}

TEST(Sounds, CanAllBeDecoded)
{
    int count = 0;
    for (const auto& entry : std::filesystem::directory_iterator(KORVANE_ASSETS "/sound")) {
        std::ifstream file(entry.path(), std::ios::binary);
        const Recording recording = DecodeVorbis(std::string(std::istreambuf_iterator(file), {}));
        EXPECT_GT(recording.samples.size(), Mixer::rate / 100) << entry.path();
        ++count;
    }
    EXPECT_GT(count, 30);
    EXPECT_THROW(DecodeVorbis("no sound"), std::runtime_error);
}
