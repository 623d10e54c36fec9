#include "backend/backend.h"

#include "app/app.h"
#include "backend/components.h"
#include "backend/names.h"
#include "backend/title_data.h"
#include "economy/economy.h"
#include "platform/clock.h"
#include "platform/device.h"
#include "platform/http.h"
#include "platform/notifications.h"
#include "platform/web_socket.h"

Backend::Backend(App& app, const Device& device, const Servers& servers, SaveStore& save, Packs& packs)
    : app(app),
      http(device.newHttp()),
      session(servers.accounts, PrefixGameId(DeviceId(device.secrets, device.id)), *http, device.secrets,
              device.clock.Now()),
      accountsSocket(session, device.newWebSocket()),
      data(session, [&app](const TextMap& titleData) { ApplyTitleData(app, titleData); }),
      profiles(session, save),
      scores(session, save, device.clock),
      leaderboards(session, profiles, scores, device.clock, app.core),
      playfab(servers.playfab, {DeviceId(device.secrets, device.id), device.model, device.notifications.pushToken},
              *http, [&app](const TextMap& titleData) { ApplyTitleData(app, titleData); })
{
    if (servers.keepSaveFile && !device.saveFile.empty())
        cloudCopy.emplace(session, save, packs, device.saveFile);
}

Backend::~Backend() = default;

void Backend::Update(float seconds)
{
    session.Update(seconds);
    for (const AccountsEvent& event : accountsSocket.Update(seconds)) {
        app.core.Create().Add<OnAccountsEvent>(event);
        if (std::holds_alternative<Connected>(event))
            SendPending();
    }
    data.Update(seconds);
    profiles.Update(seconds);
    scores.Update(seconds, app.economy.Balance("leaderboardTrophy"));
    leaderboards.Update(seconds);
    playfab.Update(seconds);
    if (cloudCopy)
        cloudCopy->Update(seconds);
}

void Backend::TryNow()
{
    session.TryNow();
    accountsSocket.TryNow();
    playfab.TryNow();
    SendPending();
}

void Backend::SendPending()
{
    data.TryNow();
    profiles.TryNow();
    scores.TryNow();
    leaderboards.TryNow();
    if (cloudCopy)
        cloudCopy->TryNow();
}
