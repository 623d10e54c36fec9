#include "online/voice_chat.h"

#include "app/life_cycle_service.h"
#include "backend/base64.h"
#include "match/match_facts.h"
#include "online/room_event_codes.h"
#include "platform/intercom.h"

#include <algorithm>

namespace {

constexpr std::size_t longestText = 1024; ///< of a packet; normal speech needs a fifth of this
constexpr double speakingTimeout = .3;    ///< a player counts as speaking until this many seconds after the last packet

} // namespace

VoiceChat::VoiceChat(realtime::Client& client, LifeCycleService& lifeCycle, Intercom& intercom)
    : client(client),
      intercom(intercom),
      pausing(lifeCycle.onApplicationPause.Add([this] { StopTalking(); })),
      speaking(intercom.onSpoken.Add([this](const std::string& packet) {
          if (isMicrophoneOpen)
              this->client.SendEvent(RoomEventCodes::Voice, ToBase64(packet));
      }))
{
    client.Add(*this);
}

VoiceChat::~VoiceChat()
{
    StopTalking();
    client.Remove(*this);
}

void VoiceChat::EnableVoiceChat()
{
    isWanted = true;
    isDisabled = false;
    if (!CanTalk())
        intercom.AskPermission();
}

void VoiceChat::DisableVoiceChat()
{
    isWanted = false;
    isDisabled = true;
    StopTalking();
}

void VoiceChat::PushToStartTalking()
{
    isTalking = true;
    Update();
}

void VoiceChat::StopTalking()
{
    isTalking = false;
    Update();
}

void VoiceChat::ToggleMute()
{
    if (!isDisabled)
        mutedRoom = mutedRoom == room ? "" : room;
}

void VoiceChat::Update()
{
    isTalking = isTalking && CanTalk() && client.IsInRoom() && !ReadMatch(client.CurrentRoom()->properties).isOver;
    const bool needsMicrophone = isTalking && HasListener();
    if (needsMicrophone != isMicrophoneOpen)
        intercom.OpenMicrophone(isMicrophoneOpen = needsMicrophone);
}

VoiceChat::OwnVoice VoiceChat::Own() const
{
    if (!isWanted)
        return OwnVoice::Off;
    if (CanTalk())
        return isTalking ? OwnVoice::Talking : OwnVoice::Ready;
    const bool isAsking = intercom.MicrophonePermission() == Intercom::Permission::Asked;
    return isAsking ? OwnVoice::Asking : OwnVoice::Listening;
}

VoiceChat::TheirVoice VoiceChat::Their() const
{
    if (isDisabled || room == mutedRoom)
        return TheirVoice::Muted;
    return client.ServerTime() < heardUntil ? TheirVoice::Speaking : TheirVoice::Silent;
}

void VoiceChat::JoinedRoom()
{
    room = client.CurrentRoom()->name;
    heardUntil = 0; // another server has a different clock
    if (client.IsOffline())
        mutedRoom.clear(); // all local rooms have the same name
}

/// Events only come from the other player.
void VoiceChat::EventReceived(std::uint8_t code, const std::string& text)
{
    if (code != RoomEventCodes::Voice || text.size() > longestText || Their() == TheirVoice::Muted)
        return;
    heardUntil = client.ServerTime() + speakingTimeout;
    intercom.Play(FromBase64(text));
}

bool VoiceChat::CanTalk() const { return isWanted && intercom.MicrophonePermission() == Intercom::Permission::Granted; }

bool VoiceChat::HasListener() const
{
    return std::ranges::any_of(client.CurrentRoom()->players,
                               [](const auto& player) { return !player.isLocal && !player.isInactive; });
}
