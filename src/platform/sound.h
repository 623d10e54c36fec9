#pragma once

#include <string_view>

enum class SoundBus { SFX, Music };

/// Plays sounds by name. A name refers to a group of variations, which defines the volume, the bus, whether the sound
/// loops, and whether it lowers the music. Unknown names are ignored.
class Sound {
public:
    virtual ~Sound() = default;

    /// Starts a sound in addition to those already playing. Does nothing if it is a loop that is already playing.
    virtual void PlaySound(std::string_view name) = 0;
    virtual void StopPlaying(std::string_view name) = 0;
    /// Restarts the sound instead of playing it twice.
    void Play(std::string_view name)
    {
        StopPlaying(name);
        PlaySound(name);
    }

    /// Sounds on a muted bus continue silently.
    virtual void MuteBus(SoundBus bus) = 0;
    virtual void UnmuteBus(SoundBus bus) = 0;
};
