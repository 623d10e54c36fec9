#include "app/app.h"
#include "backend/components.h"
#include "backend/news_socket.h"
#include "clans/clans.h"
#include "clans/components.h"
#include "clans/features.h"
#include "ecs/feature.h"

namespace {

void FollowsConnection_Connected_System(App& app, const Entities&) { app.clans.TakeConnection(); }

void EntersChat_ChatJoined_System(App& app, const Entities& chats)
{
    for (const Entity chat : chats)
        app.clans.TakeChat(chat.Get<ChatJoined>().channel);
}

void LosesChat_ChatRefused_System(App& app, const Entities& chats)
{
    for (const Entity chat : chats)
        app.clans.TakeRefusal(chat.Get<ChatRefused>().groupId);
}

void HearsMessages_System(App& app, const Entities& messages)
{
    for (const Entity message : messages)
        app.clans.TakeMessage(message.Get<NakamaRecievedChannelMessage>().value);
}

void HearsNotices_System(App& app, const Entities& notices)
{
    for (const Entity notice : notices)
        app.clans.TakeNotice(notice.Get<NakamaNotificationRecieved>().value);
}

void SettlesFounding_System(App& app, const Entities&) { app.clans.Start(); }

void AsksServer_System(App& app, const Entities&) { app.clans.Update(app.frameTime); }

} // namespace

Feature ClansFeature(App& app)
{
    return Feature(app)
        .AtStart<SettlesFounding_System>()
        .On<FollowsConnection_Connected_System>(app.core.Added<Connected>())
        .On<EntersChat_ChatJoined_System>(app.core.Added<ChatJoined>())
        .On<LosesChat_ChatRefused_System>(app.core.Added<ChatRefused>())
        .On<HearsMessages_System>(app.core.Added<NakamaRecievedChannelMessage>())
        .On<HearsNotices_System>(app.core.Added<NakamaNotificationRecieved>())
        .EveryFrame<AsksServer_System>();
}
