#pragma once

#include "platform/intercom.h"
#include "platform/speech.h"

#include <memory>
#include <optional>

class Mixer;
class QAudioSource;

/// The device's own microphone; who speaks is heard among the game's other sounds. Without a microphone it is refused.
class QtIntercom final : public Intercom {
public:
    /// The loudspeaker has to outlive it.
    explicit QtIntercom(Mixer& loudspeaker);
    ~QtIntercom() override;

    /// A desktop asks nobody: who wants to talk may.
    Permission MicrophonePermission() const override { return permission; }
    void AskPermission() override;

    void OpenMicrophone(bool open) override;
    void Play(const std::string& packet) override;

private:
    Mixer& loudspeaker;
    Permission permission = Permission::Refused;
    std::optional<SpeechEncoder> encoder; ///< of the present talk
    SpeechDecoder decoder;
    std::unique_ptr<QAudioSource> microphone;
};
