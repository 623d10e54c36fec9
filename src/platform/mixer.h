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

/// A sound as it is heard: `Mixer::rate` samples a second, a stereo one interleaved.
struct Recording {
    std::vector<std::int16_t> samples;
    int channels = 1;
    std::string file{}; ///< of music, in place of samples: decoded as a whole it would fill 27 MB
};

class VorbisReader;

/// Turns what the game asks for into one stream of sound. Loops have no gap, a sound with variations never repeats the
/// last one heard, and music gives way to speech and to the great moments. All of it may be called from any thread.
class Mixer final : public Sound {
public:
    static constexpr int rate = 48000;

    explicit Mixer(Random random = Random()) : random(random) {}

    /// Named as its file: "coin_02" is a variation of "coin", "shot_hit_02" one of "shot_hit_01".
    /// A loop that was asked for before it came starts now.
    void Add(std::string_view name, Recording recording);

    void PlaySound(std::string_view name) override;
    void StopPlaying(std::string_view name) override;
    void MuteBus(SoundBus bus) override { Mute(bus, true); }
    void UnmuteBus(SoundBus bus) override { Mute(bus, false); }

    /// Adds to what a person says, mono. Pieces that come unevenly are heard without gaps, those that come too late not
    /// at all.
    void Speak(std::span<const std::int16_t> samples);

    /// The next moment, in stereo.
    void Mix(std::span<std::int16_t> output);

private:
    /// A loudness that glides to where it is sent. A jump would be heard as a click.
    class Gain {
    public:
        void Glide(float to, float seconds);
        float Next();
        bool IsSilent() const { return now == 0; }

    private:
        float now = 1, aim = 1, step = 0;
    };

    struct Character;

    struct Group {
        const Character* character;
        std::deque<Recording> variations; ///< voices point into it
        int last = -1;
    };

    struct Voice {
        const Group* group;
        const Recording* recording;
        std::span<const std::int16_t> samples = recording->samples; ///< of music, the part that is heard now
        std::size_t position = 0;
        Gain gain{};
        bool ending = false;
        std::shared_ptr<VorbisReader> reader{}; ///< of music

        /// Adds its next moment to both ears.
        void Sing(std::array<float, 2>& ears, float loudness);
        /// To what follows in a loop: after its end, its beginning.
        void GoOn();
        bool IsOver() const;
    };

    static const Character& CharacterOf(std::string_view group);
    void Start(Group& group);
    void Mute(SoundBus bus, bool muted);
    void GiveWay();

    std::mutex mutex;
    Random random;
    std::map<std::string, Group, std::less<>> groups;
    std::set<std::string, std::less<>> awaited; ///< loops to start when they come
    std::vector<Voice> voices;
    std::deque<std::int16_t> speech; ///< still to be heard
    std::array<Gain, 2> buses;       ///< by `SoundBus`
    Gain way;                        ///< that music gives
    bool givesWay = false;
};
