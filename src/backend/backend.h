#pragma once

#include "backend/accounts_socket.h"
#include "backend/cloud_copy.h"
#include "backend/leaderboards.h"
#include "backend/playfab.h"
#include "backend/profiles.h"
#include "backend/scores.h"
#include "backend/server_data.h"
#include "backend/session.h"

class App;
class Http;
class Packs;
struct Device;
struct Servers;

/// The game's connections to its servers, except for matches.
class Backend {
public:
    /// `device` is used immediately; the other arguments are only stored.
    Backend(App& app, const Device& device, const Servers& servers, SaveStore& save, Packs& packs);
    ~Backend();

    /// Delivers responses and messages that have arrived since the last frame. Messages are added as `OnAccountsEvent`.
    void Update(float seconds);
    /// Retries all failed requests now: when the network is back, the application was resumed, or the player asks for
    /// it.
    void TryNow();

private:
    void SendPending();

    App& app;
    std::unique_ptr<Http> http;

public:
    Session session;
    AccountsSocket accountsSocket;
    ServerData data;
    Profiles profiles;
    Scores scores;
    Leaderboards leaderboards;
    Playfab playfab;

private:
    std::optional<CloudCopy> cloudCopy;
};
