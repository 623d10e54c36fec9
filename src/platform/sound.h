#pragma once

#include <string_view>

enum class SoundBus { SFX, Music };

/// Plays sounds by name. Each name stands for a group of variations; whether it loops, how loud it is, its bus, and
/// whether music gives way to it belong to the group. A name without a group is silence, never an error.
class Sound {
public:
    virtual ~Sound() = default;

    /// A loop that plays already plays on; any other sound joins what is heard.
    virtual void PlaySound(std::string_view name) = 0;
    virtual void StopPlaying(std::string_view name) = 0;
    /// From its start, instead of on top of itself.
    void Play(std::string_view name)
    {
        StopPlaying(name);
        PlaySound(name);
    }

    /// A muted bus plays on unheard.
    virtual void MuteBus(SoundBus bus) = 0;
    virtual void UnmuteBus(SoundBus bus) = 0;
};
