#pragma once

#include "online/realtime/client.h"
#include "platform/hooks.h"

class Intercom;
class LifeCycleService;

/// The players of a match talk to each other through its room, each while he holds a key. Everybody hears the other
/// from the start, until he mutes him; nobody is heard before he has asked for his microphone. It is open only while he
/// holds the key, and only while a person is there to hear it: against the computer the controls look the same and do
/// nothing.
class VoiceChat final : realtime::Listener {
public:
    enum class OwnVoice { Off, Asking, Listening, Ready, Talking };
    enum class TheirVoice { Silent, Speaking, Muted };

    /// All have to outlive it.
    VoiceChat(realtime::Client& client, LifeCycleService& lifeCycle, Intercom& intercom);
    ~VoiceChat() override;

    /// He wants to talk, too. Without a microphone, or when he does not allow it, he only listens.
    void EnableVoiceChat();
    /// Neither talks nor hears.
    void DisableVoiceChat();

    void PushToStartTalking();
    /// Also happens by itself when the game pauses, the match ends or the talk is switched off: no key is released
    /// then.
    void StopTalking();

    /// The opponent stays muted when either player comes back to the match.
    void ToggleMute();

    /// Once a frame.
    void Update();

    OwnVoice Own() const;
    TheirVoice Their() const;

private:
    void JoinedRoom() override;
    void EventReceived(std::uint8_t code, const std::string& text) override;

    bool CanTalk() const;
    bool HasListener() const;

    realtime::Client& client;
    Intercom& intercom;
    bool isWanted = false; ///< the player's microphone, by him
    bool isDeaf = false;
    bool isTalking = false;
    bool isMicrophoneOpen = false;
    std::string mutedRoom;
    double heardUntil = 0; ///< on the room's clock
    Hook pausing, speaking;
};
