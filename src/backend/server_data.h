#pragma once

#include "backend/procedures.h"
#include "backend/retrying_fetch.h"

class Session;

/// Data that the accounts server stores for the game and the player. Each part is fetched once per run, as soon as the
/// server is reachable.
class ServerData {
public:
    /// `session` must outlive this object.
    ServerData(Session& session, std::function<void(const TextMap&)> applyTitleData);

    const TextMap& UserData() const { return userData; }
    const NumberMap& Statistics() const { return statistics; }

    /// Call every frame.
    void Update(double seconds);
    /// Skips the delay before the next attempt.
    void TryNow();

private:
    template <class Map>
    Callback<Map> WhenFetched(RetryingFetch& fetch, std::function<void(const Map&)> take);

    Session& session;
    std::function<void(const TextMap&)> applyTitleData;
    TextMap userData;
    NumberMap statistics;
    RetryingFetch title, user, numbers;
};
