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

    /// A board is fetched once in a run, and anew after a score of the player's, after a reset, and when it was
    /// missing or empty.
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
        Retry retry;
    };

    bool IsCurrent(const Board& board) const;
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
};
