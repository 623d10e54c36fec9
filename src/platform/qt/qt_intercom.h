#pragma once

#include "platform/intercom.h"
#include "platform/speech.h"

#include <memory>
#include <optional>

class Mixer;
class QAudioSource;

/// The device's microphone. Received speech is played through the game's mixer. Without a microphone, permission is
/// refused.
class QtIntercom final : public Intercom {
public:
    /// `loudspeaker` must outlive this object.
    explicit QtIntercom(Mixer& loudspeaker);
    ~QtIntercom() override;

    /// Desktops do not ask the user, so a request is granted immediately.
    Permission MicrophonePermission() const override { return permission; }
    void AskPermission() override;

    void OpenMicrophone(bool open) override;
    void Play(const std::string& packet) override;

private:
    Mixer& loudspeaker;
    Permission permission = Permission::Refused;
    std::optional<SpeechEncoder> encoder; ///< exists while the microphone is open
    SpeechDecoder decoder;
    std::unique_ptr<QAudioSource> microphone;
};
