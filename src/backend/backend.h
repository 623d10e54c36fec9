#pragma once

#include "backend/cloud_copy.h"
#include "backend/leaderboards.h"
#include "backend/news_socket.h"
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

/// All that a game has to do with servers beyond a match.
class Backend {
public:
    /// Only what `device` gives is used at once.
    Backend(App& app, const Device& device, const Servers& servers, SaveStore& save, Packs& packs);
    ~Backend();

    /// Hands over what has been answered and told since the last frame; the latter as `ServerNews`.
    void Update(float seconds);
    /// Ends all waits between tries: the network is back, the application was resumed, or the player asks.
    void TryNow();

private:
    void SendWhatWaits();

    App& app;
    std::unique_ptr<Http> http;

public:
    Session session;
    NewsSocket newsSocket;
    ServerData data;
    Profiles profiles;
    Scores scores;
    Leaderboards leaderboards;
    Playfab playfab;

private:
    std::optional<CloudCopy> cloudCopy;
};
