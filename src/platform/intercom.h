#pragma once

#include "platform/hooks.h"

#include <string>

/// Microphone and loudspeaker for voice chat. Speech is transferred in short compressed packets.
class Intercom {
public:
    enum class Permission { Refused, Asked, Granted };

    virtual ~Intercom() = default;

    /// Permission to use the microphone; `Refused` until it is requested.
    virtual Permission MicrophonePermission() const = 0;
    virtual void AskPermission() = 0;

    virtual void OpenMicrophone(bool open) = 0;
    /// Drops packets that arrive too late.
    virtual void Play(const std::string& packet) = 0;

    Hooks<const std::string&> onSpoken; ///< receives each packet from the microphone, on the main thread
};
