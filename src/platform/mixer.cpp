#include "platform/mixer.h"

#include "platform/vorbis.h"

#include <algorithm>
#include <cmath>
#include <utility>

struct Mixer::Settings {
    std::string_view group;
    SoundBus bus;
    bool loops;
    bool lowersMusic; ///< while it plays
    float volume;
};

namespace {

// In seconds.
constexpr float effectFadeOut = 0.02f;
constexpr float loopFadeOut = 0.5f;
constexpr float muteFade = 0.05f;
constexpr float musicFadeDown = 0.1f;
constexpr float musicFadeUp = 1;

constexpr float loweredMusicVolume = 0.25f;

// Speech buffers, in samples.
constexpr std::size_t speechDelay = Mixer::rate * 80 / 1000; ///< buffered before playback starts
constexpr std::size_t longestSpeechDelay = Mixer::rate * 210 / 1000;

/// Strips the variation number from a name.
std::string_view GroupOf(std::string_view name)
{
    const auto isDigit = [](char letter) { return letter >= '0' && letter <= '9'; };
    const std::size_t size = name.size();
    const bool isNumbered = size > 3 && name[size - 3] == '_' && isDigit(name[size - 2]) && isDigit(name[size - 1]);
    return isNumbered ? name.substr(0, size - 3) : name;
}

/// Limits the peaks of coinciding loud sounds gradually, because hard clipping is audible.
float SoftClip(float sample)
{
    constexpr float loud = 26000, room = 32767 - loud;
    const float beyond = std::abs(sample) - loud;
    return beyond <= 0 ? sample : std::copysign(loud + room * std::tanh(beyond / room), sample);
}

} // namespace

const Mixer::Settings& Mixer::SettingsOf(std::string_view group)
{
    static constexpr Settings effect{"", SoundBus::SFX, false, false, 1};
    static constexpr std::array others{
        Settings{"mus_menu", SoundBus::Music, true, false, 1},
        Settings{"mus_inGame", SoundBus::Music, true, false, 0.5f},
        Settings{"matchMaking", SoundBus::SFX, true, false, 1},
        Settings{"ShipDeath", SoundBus::SFX, false, true, 1},
        Settings{"match_found", SoundBus::SFX, false, true, 1},
        Settings{"level_up", SoundBus::SFX, false, true, 1},
        Settings{"victory", SoundBus::SFX, false, true, 1},
        Settings{"defeat", SoundBus::SFX, false, true, 1},
    };
    const auto found = std::ranges::find(others, group, &Settings::group);
    return found == others.end() ? effect : *found;
}

void Mixer::Gain::FadeTo(float to, float seconds)
{
    target = to;
    step = std::abs(target - now) / (seconds * rate);
}

float Mixer::Gain::Next()
{
    now = now < target ? std::min(now + step, target) : std::max(now - step, target);
    return now;
}

void Mixer::Add(std::string_view name, Recording recording)
{
    const std::scoped_lock lock(mutex);
    const std::string_view group = GroupOf(name);
    Group& added = groups.try_emplace(std::string(group), Group{&SettingsOf(group)}).first->second;
    added.variations.push_back(std::move(recording));
    if (awaited.erase(std::string(group)))
        Start(added);
}

void Mixer::PlaySound(std::string_view name)
{
    const std::scoped_lock lock(mutex);
    const std::string_view group = GroupOf(name);
    if (const auto found = groups.find(group); found != groups.end())
        Start(found->second);
    else if (SettingsOf(group).loops)
        awaited.emplace(group);
}

void Mixer::Start(Group& group)
{
    const auto plays = [&](const Voice& voice) { return voice.group == &group && !voice.ending; };
    if (group.settings->loops && std::ranges::any_of(voices, plays))
        return;

    const int count = static_cast<int>(group.variations.size());
    const bool mayRepeat = count == 1 || group.last < 0;
    int next = random.Below(mayRepeat ? count : count - 1);
    if (!mayRepeat && next >= group.last)
        ++next;
    group.last = next;
    voices.push_back({&group, &group.variations[next]});
    if (group.settings->loops)
        voices.back().ContinueLoop();
}

void Mixer::StopPlaying(std::string_view name)
{
    const std::scoped_lock lock(mutex);
    const std::string_view group = GroupOf(name);
    awaited.erase(std::string(group));
    const auto found = groups.find(group);
    for (Voice& voice : voices) {
        if (found == groups.end() || voice.group != &found->second || voice.ending)
            continue;
        voice.ending = true;
        voice.gain.FadeTo(0, voice.group->settings->loops ? loopFadeOut : effectFadeOut);
    }
}

void Mixer::Mute(SoundBus bus, bool muted)
{
    const std::scoped_lock lock(mutex);
    busVolumes[static_cast<int>(bus)].FadeTo(muted ? 0 : 1, muteFade);
}

void Mixer::Speak(std::span<const std::int16_t> samples)
{
    const std::scoped_lock lock(mutex);
    if (speech.empty())
        speech.resize(speechDelay);
    if (speech.size() + samples.size() <= longestSpeechDelay)
        speech.insert(speech.end(), samples.begin(), samples.end());
}

void Mixer::Mix(std::span<std::int16_t> output)
{
    const std::scoped_lock lock(mutex);
    UpdateMusicVolume();
    for (std::size_t i = 0; i + 1 < output.size(); i += 2) {
        const float effects = busVolumes[static_cast<int>(SoundBus::SFX)].Next();
        const float music = busVolumes[static_cast<int>(SoundBus::Music)].Next() * musicVolume.Next();
        std::array<float, 2> sample{};
        if (!speech.empty()) {
            sample.fill(speech.front());
            speech.pop_front();
        }
        for (Voice& voice : voices)
            voice.AddNext(sample, voice.group->settings->bus == SoundBus::Music ? music : effects);
        for (int channel = 0; channel < 2; ++channel)
            output[i + channel] = static_cast<std::int16_t>(SoftClip(sample[channel]));
    }
    std::erase_if(voices, [](const Voice& voice) { return voice.IsOver(); });
}

void Mixer::UpdateMusicVolume()
{
    const bool hasEffects = !busVolumes[static_cast<int>(SoundBus::SFX)].IsSilent();
    const bool isLowered = !speech.empty() ||
        (hasEffects && std::ranges::any_of(voices, [](const Voice& one) { return one.group->settings->lowersMusic; }));
    if (std::exchange(isMusicLowered, isLowered) != isLowered)
        musicVolume.FadeTo(isLowered ? loweredMusicVolume : 1, isLowered ? musicFadeDown : musicFadeUp);
}

void Mixer::Voice::AddNext(std::array<float, 2>& sample, float loudness)
{
    if (IsOver())
        return;
    const std::size_t channels = recording->channels;
    loudness *= gain.Next() * group->settings->volume;
    sample[0] += loudness * samples[position];
    sample[1] += loudness * samples[position + channels - 1];
    position += channels;
    if (group->settings->loops && position >= samples.size())
        ContinueLoop();
}

void Mixer::Voice::ContinueLoop()
{
    position = 0;
    if (recording->file.empty())
        return;
    if (reader)
        samples = reader->Next();
    if (samples.empty()) {
        reader = std::make_shared<VorbisReader>(recording->file);
        samples = reader->Next();
    }
}

bool Mixer::Voice::IsOver() const { return position >= samples.size() || (ending && gain.IsSilent()); }
