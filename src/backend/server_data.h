#pragma once

#include "backend/errand.h"
#include "backend/procedures.h"

class Session;

/// What the accounts server keeps for the game and for its player. Each part is fetched by itself, once in a run, as
/// soon as the server can be reached.
class ServerData {
public:
    /// `session` has to outlive it. `follow` is given the title data.
    ServerData(Session& session, std::function<void(const TextMap&)> follow);

    const TextMap& UserData() const { return userData; }
    const NumberMap& Statistics() const { return statistics; }

    /// To be called every frame.
    void Update(double seconds);
    /// Ends the wait between tries.
    void TryNow();

private:
    template <class Map>
    Then<Map> Ends(Errand& errand, std::function<void(const Map&)> take);

    Session& session;
    std::function<void(const TextMap&)> follow;
    TextMap userData;
    NumberMap statistics;
    Errand title, user, numbers;
};
