#pragma once

#include "online/realtime/client.h"
#include "platform/hooks.h"

class Intercom;
class LifeCycleService;

/// Push-to-talk voice chat between the players of a match, through the room. Players hear the opponent from the start
/// and can mute them. To speak, a player must first allow the use of the microphone. The microphone is only open while
/// the button is held and a person can hear it. Against the bot, the controls look the same but do nothing.
class VoiceChat final : realtime::Listener {
public:
    enum class OwnVoice { Off, Asking, Listening, Ready, Talking };
    enum class TheirVoice { Silent, Speaking, Muted };

    /// All arguments must outlive this object.
    VoiceChat(realtime::Client& client, LifeCycleService& lifeCycle, Intercom& intercom);
    ~VoiceChat() override;

    /// Requests the microphone. If there is none, or the player denies permission, the player can only listen.
    void EnableVoiceChat();
    /// Turns off both speaking and listening.
    void DisableVoiceChat();

    void PushToStartTalking();
    /// Also called automatically when the game is paused, the match ends or voice chat is disabled, because the button
    /// is not released then.
    void StopTalking();

    /// The opponent stays muted if either player leaves and returns to the match.
    void ToggleMute();

    /// Call every frame.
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
    bool isWanted = false; ///< whether the player has enabled the microphone
    bool isDisabled = false;
    bool isTalking = false;
    bool isMicrophoneOpen = false;
    std::string room; ///< the current or last one; the board is still shown after the player has left it
    std::string mutedRoom;
    double heardUntil = 0; ///< on the room's clock
    Hook pausing, speaking;
};
