#pragma once

#include "platform/random.h"
#include "platform/sound.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <set>
#include <span>
#include <string>
#include <vector>

/// A decoded sound at `Mixer::rate` samples per second. Stereo samples are interleaved.
struct Recording {
    std::vector<std::int16_t> samples;
    int channels = 1;
    std::string file{}; ///< Ogg Vorbis data of music, instead of `samples`: decoded music would take 27 MB
};

class VorbisReader;

/// Mixes the game's sounds into one stream. Loops have no gap, a sound with variations never repeats the last one, and
/// music is lowered for speech and important sounds. All functions are thread-safe.
class Mixer final : public Sound {
public:
    static constexpr int rate = 48000;

    explicit Mixer(Random random = Random()) : random(random) {}

    /// The name is that of the file: "coin_02" is a variation of "coin", "shot_hit_02" of "shot_hit_01". Starts the
    /// sound if it is a loop that was requested before it was loaded.
    void Add(std::string_view name, Recording recording);

    void PlaySound(std::string_view name) override;
    void StopPlaying(std::string_view name) override;
    void MuteBus(SoundBus bus) override { Mute(bus, true); }
    void UnmuteBus(SoundBus bus) override { Mute(bus, false); }

    /// Adds mono speech samples. Irregular arrival does not cause gaps; samples that are too late are dropped.
    void Speak(std::span<const std::int16_t> samples);

    /// Produces the next samples, in stereo.
    void Mix(std::span<std::int16_t> output);

private:
    /// A volume that changes gradually, because a sudden change is audible as a click.
    class Gain {
    public:
        void FadeTo(float to, float seconds);
        float Next();
        bool IsSilent() const { return now == 0; }

    private:
        float now = 1, target = 1, step = 0;
    };

    struct Settings;

    struct Group {
        const Settings* settings;
        std::deque<Recording> variations; ///< a deque, because voices point to its elements
        int last = -1;
    };

    struct Voice {
        const Group* group;
        const Recording* recording;
        std::span<const std::int16_t> samples = recording->samples; ///< for music, the part decoded last
        std::size_t position = 0;
        Gain gain{};
        bool ending = false;
        std::shared_ptr<VorbisReader> reader{}; ///< decodes music while it plays

        /// Adds the next sample to both channels.
        void AddNext(std::array<float, 2>& sample, float loudness);
        /// Continues a loop with its next part, or with its beginning after the end.
        void ContinueLoop();
        bool IsOver() const;
    };

    static const Settings& SettingsOf(std::string_view group);
    void Start(Group& group);
    void Mute(SoundBus bus, bool muted);
    void UpdateMusicVolume();

    std::mutex mutex;
    Random random;
    std::map<std::string, Group, std::less<>> groups;
    std::set<std::string, std::less<>> awaited; ///< requested loops that are not loaded yet
    std::vector<Voice> voices;
    std::deque<std::int16_t> speech; ///< samples not played yet
    std::array<Gain, 2> busVolumes;  ///< by `SoundBus`
    Gain musicVolume;                ///< lowered for speech and important sounds
    bool isMusicLowered = false;
};
