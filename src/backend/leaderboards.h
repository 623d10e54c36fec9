#pragma once

#include "backend/records.h"
#include "backend/retry.h"

class Clock;
class Context;
class Profiles;
class Scores;
class Session;

/// Loads the leaderboard that is on screen, and publishes it as `ShownLeaderboard` in the Core context.
class Leaderboards {
public:
    /// All arguments must outlive this object.
    Leaderboards(Session& session, Profiles& profiles, const Scores& scores, const Clock& clock, Context& core);

    /// Fetches the board unless it was fetched recently, and again after a new score of the player and after a reset.
    /// The old rows are kept until the new ones arrive.
    void Show(const std::string& name);
    /// Call when no leaderboard is on screen.
    void Hide() { shown = nullptr; }

    /// Call every frame.
    void Update(double seconds);
    /// Skips the delay before the next attempt.
    void TryNow();

private:
    struct Board {
        data::Leaderboard view;
        int confirmed = -1; ///< value of `Scores::Confirmed` when the board was fetched, or −1
        double fetched = 0;
        Retry retry;
    };

    bool HasRows(const Board& board) const;
    void Fetch(Board& board);
    void PublishWithProfiles(Board& board, data::Leaderboard view);
    void Publish(const Board& board);

    Session& session;
    Profiles& profiles;
    const Scores& scores;
    const Clock& clock;
    Context& core;
    std::map<std::string, Board> boards;
    Board* shown = nullptr;
    double now = 0; ///< seconds since startup
};
