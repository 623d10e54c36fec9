#pragma once

#include "backend/retry.h"

#include <array>
#include <cstdint>
#include <string>

class Clock;
class SaveStore;
class Session;
namespace data {
struct LeaderboardRecord;
}

/// The leaderboards, in the order of their tabs.
inline constexpr std::array<const char*, 3> leaderboardNames{"weekly", "monthly", "global"};

/// The player's scores on their way to the leaderboards.
///
/// They follow the trophies that matches bring and take, and are never below 0. What no server heard goes out when one
/// can be reached again, and counts once, whatever ends the game or the server meanwhile.
class Scores {
public:
    /// All have to outlive it.
    Scores(Session& session, SaveStore& save, const Clock& clock);

    /// To be called every frame, with all that was won and not lost again.
    void Update(double seconds, std::int64_t trophies);
    /// Ends the waits between tries.
    void TryNow();
    /// Grows with each score that the server has confirmed.
    int Confirmed() const { return confirmed; }

private:
    struct Score {
        std::int64_t counted = 0; ///< trophies that are in the score
        std::int64_t value = 0;   ///< as the server had it then
        std::string end;          ///< of the board's present time; empty when it has none
        std::int64_t tried = -1;  ///< trophies in the last write of this run, or −1
        Retry retry;
    };

    void Send(std::size_t board, std::int64_t trophies);
    void Compare(std::size_t board, std::int64_t trophies, const data::LeaderboardRecord& record);
    void Confirm(std::size_t board, std::int64_t trophies, const data::LeaderboardRecord& record);
    void Report();

    Session& session;
    SaveStore& save;
    const Clock& clock;
    std::array<Score, leaderboardNames.size()> scores;
    int confirmed = 0;
};
