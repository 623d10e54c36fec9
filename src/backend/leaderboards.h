#pragma once

#include "backend/records.h"
#include "backend/retry.h"

class Clock;
class Context;
class Profiles;
class Scores;
class Session;

/// The leaderboard that a screen shows: the `ShownLeaderboard` of the Core context.
class Leaderboards {
public:
    /// All have to outlive it.
    Leaderboards(Session& session, Profiles& profiles, const Scores& scores, const Clock& clock, Context& core);

    /// A board is fetched unless it has just been, and anew after a score of the player's and after a reset. Its old
    /// rows stay until the new ones are there.
    void Show(const std::string& name);
    /// Nobody looks any more.
    void Hide() { shown = nullptr; }

    /// To be called every frame.
    void Update(double seconds);
    /// Ends the wait between tries.
    void TryNow();

private:
    struct Board {
        data::Leaderboard view;
        int confirmed = -1; ///< scores of the player, when it was fetched; −1 before
        double fetched = 0;
        Retry retry;
    };

    bool HasRows(const Board& board) const;
    void Fetch(Board& board);
    void Take(Board& board, data::Leaderboard view);
    void Publish(const Board& board);

    Session& session;
    Profiles& profiles;
    const Scores& scores;
    const Clock& clock;
    Context& core;
    std::map<std::string, Board> boards;
    Board* shown = nullptr;
    double now = 0; ///< seconds since the start
};
