#include "backend/news.h"

#include "app/app.h"
#include "backend/components.h"
#include "backend/news_socket.h"
#include "backend/session.h"
#include "clans/components.h"

namespace {

struct Tell {
    void operator()(const Connected&) const { core.Create().Set<Connected>(); }
    void operator()(const ChatJoined& chat) const { core.Create().Add<ChatJoined>(chat.channel); }
    void operator()(const ChatRefused& chat) const { core.Create().Add<ChatRefused>(chat.groupId, chat.reason); }
    void operator()(const NakamaChannelMessage& message) const
    {
        core.Create().Add<NakamaRecievedChannelMessage>(message);
    }
    void operator()(const NakamaNotification& notification) const
    {
        core.Create().Add<NakamaNotificationRecieved>(notification);
    }

    Context& core;
};

} // namespace

void HearAccountsServer(App& app, float seconds)
{
    app.session.Update(seconds);
    for (const News& news : app.newsSocket.Update(seconds))
        std::visit(Tell{app.core}, news);
}
