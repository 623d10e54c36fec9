#include "platform/mixer.h"

#include "platform/vorbis.h"

#include <algorithm>
#include <cmath>

struct Mixer::Character {
    std::string_view group;
    SoundBus bus;
    bool loops;
    bool isGreat; ///< music is lowered while it plays
    float volume;
};

namespace {

// In seconds.
constexpr float effectEnd = 0.02f;
constexpr float loopEnd = 0.5f;
constexpr float muting = 0.05f;
constexpr float givingWay = 0.1f;
constexpr float comingBack = 1;

constexpr float loudnessBesideGreatSounds = 0.25f;

// Speech buffers, in samples.
constexpr std::size_t head = Mixer::rate * 80 / 1000; ///< buffered before playback starts
constexpr std::size_t longestWait = Mixer::rate * 210 / 1000;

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

const Mixer::Character& Mixer::CharacterOf(std::string_view group)
{
    static constexpr Character effect{"", SoundBus::SFX, false, false, 1};
    static constexpr std::array others{
        Character{"mus_menu", SoundBus::Music, true, false, 1},
        Character{"mus_inGame", SoundBus::Music, true, false, 0.5f},
        Character{"matchMaking", SoundBus::SFX, true, false, 1},
        Character{"ShipDeath", SoundBus::SFX, false, true, 1},
        Character{"match_found", SoundBus::SFX, false, true, 1},
        Character{"level_up", SoundBus::SFX, false, true, 1},
        Character{"victory", SoundBus::SFX, false, true, 1},
        Character{"defeat", SoundBus::SFX, false, true, 1},
    };
    const auto found = std::ranges::find(others, group, &Character::group);
    return found == others.end() ? effect : *found;
}

void Mixer::Gain::Glide(float to, float seconds)
{
    aim = to;
    step = std::abs(aim - now) / (seconds * rate);
}

float Mixer::Gain::Next()
{
    now = now < aim ? std::min(now + step, aim) : std::max(now - step, aim);
    return now;
}

void Mixer::Add(std::string_view name, Recording recording)
{
    const std::scoped_lock lock(mutex);
    const std::string_view group = GroupOf(name);
    Group& added = groups.try_emplace(std::string(group), Group{&CharacterOf(group)}).first->second;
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
    else if (CharacterOf(group).loops)
        awaited.emplace(group);
}

void Mixer::Start(Group& group)
{
    const auto plays = [&](const Voice& voice) { return voice.group == &group && !voice.ending; };
    if (group.character->loops && std::ranges::any_of(voices, plays))
        return;

    const int count = static_cast<int>(group.variations.size());
    const bool mayRepeat = count == 1 || group.last < 0;
    int next = random.Below(mayRepeat ? count : count - 1);
    if (!mayRepeat && next >= group.last)
        ++next;
    group.last = next;
    voices.push_back({&group, &group.variations[next]});
    if (group.character->loops)
        voices.back().GoOn();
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
        voice.gain.Glide(0, voice.group->character->loops ? loopEnd : effectEnd);
    }
}

void Mixer::Mute(SoundBus bus, bool muted)
{
    const std::scoped_lock lock(mutex);
    buses[static_cast<int>(bus)].Glide(muted ? 0 : 1, muting);
}

void Mixer::Speak(std::span<const std::int16_t> samples)
{
    const std::scoped_lock lock(mutex);
    if (speech.empty())
        speech.resize(head);
    if (speech.size() + samples.size() <= longestWait)
        speech.insert(speech.end(), samples.begin(), samples.end());
}

void Mixer::Mix(std::span<std::int16_t> output)
{
    const std::scoped_lock lock(mutex);
    GiveWay();
    for (std::size_t i = 0; i + 1 < output.size(); i += 2) {
        const float effects = buses[static_cast<int>(SoundBus::SFX)].Next();
        const float music = buses[static_cast<int>(SoundBus::Music)].Next() * way.Next();
        std::array<float, 2> ears{};
        if (!speech.empty()) {
            ears.fill(speech.front());
            speech.pop_front();
        }
        for (Voice& voice : voices)
            voice.Sing(ears, voice.group->character->bus == SoundBus::Music ? music : effects);
        for (int ear = 0; ear < 2; ++ear)
            output[i + ear] = static_cast<std::int16_t>(SoftClip(ears[ear]));
    }
    std::erase_if(voices, [](const Voice& voice) { return voice.IsOver(); });
}

void Mixer::GiveWay()
{
    const bool isGreatMoment = !buses[static_cast<int>(SoundBus::SFX)].IsSilent() &&
        std::ranges::any_of(voices, [](const Voice& voice) { return voice.group->character->isGreat; });
    const bool isDue = isGreatMoment || !speech.empty();
    if (isDue == givesWay)
        return;
    givesWay = isDue;
    way.Glide(givesWay ? loudnessBesideGreatSounds : 1, givesWay ? givingWay : comingBack);
}

void Mixer::Voice::Sing(std::array<float, 2>& ears, float loudness)
{
    if (IsOver())
        return;
    const std::size_t channels = recording->channels;
    loudness *= gain.Next() * group->character->volume;
    ears[0] += loudness * samples[position];
    ears[1] += loudness * samples[position + channels - 1];
    position += channels;
    if (group->character->loops && position >= samples.size())
        GoOn();
}

void Mixer::Voice::GoOn()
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
