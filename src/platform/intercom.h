#pragma once

#include "platform/hooks.h"

#include <string>

/// Microphone and loudspeaker for a talk, in packets: short pieces of compressed speech.
class Intercom {
public:
    enum class Permission { Refused, Asked, Granted };

    virtual ~Intercom() = default;

    /// To use the microphone. It is refused until it has been asked for.
    virtual Permission MicrophonePermission() const = 0;
    virtual void AskPermission() = 0;

    virtual void OpenMicrophone(bool open) = 0;
    /// One that comes too late to be understood is dropped.
    virtual void Play(const std::string& packet) = 0;

    Hooks<const std::string&> onSpoken; ///< a packet from the microphone, on the main thread
};
