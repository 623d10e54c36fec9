#include "ui/voice_view.h"

#include "app/app.h"
#include "app/components.h"
#include "online/voice_chat.h"

VoiceView::VoiceView(App& app) : Presenter(app)
{
    Read();
    OnAdded<DeltaTime>(app.game, [this] { Read(); });
}

void VoiceView::allow() { app.voiceChat.EnableVoiceChat(); }
void VoiceView::talk(bool on) { on ? app.voiceChat.PushToStartTalking() : app.voiceChat.StopTalking(); }
void VoiceView::mute() { app.voiceChat.ToggleMute(); }

void VoiceView::Read()
{
    constexpr const char* ownNames[] = {"off", "asking", "listening", "ready", "talking"};
    constexpr const char* theirNames[] = {"silent", "speaking", "muted"};
    const QLatin1String ownNow(ownNames[int(app.voiceChat.Own())]), theirNow(theirNames[int(app.voiceChat.Their())]);
    if (own == ownNow && theirs == theirNow)
        return;
    own = ownNow;
    theirs = theirNow;
    Q_EMIT changed();
}
