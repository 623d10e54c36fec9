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

/// The leaderboards in the order of their tabs.
inline constexpr std::array<const char*, 3> leaderboardNames{"weekly", "monthly", "global"};

/// Sends the player's scores to the leaderboards.
///
/// A score follows the trophies won and lost in matches, and is never negative. Changes that could not be sent are sent
/// later. Each counts exactly once, even if the game or the server is interrupted.
class Scores {
public:
    /// All arguments must outlive this object.
    Scores(Session& session, SaveStore& save, const Clock& clock);

    /// Call every frame. `trophies` is the total of trophies won minus those lost.
    void Update(double seconds, std::int64_t trophies);
    /// Skips the delays before the next attempts.
    void TryNow();
    /// The number of score changes confirmed by the server.
    int Confirmed() const { return confirmed; }

private:
    struct Score {
        std::int64_t counted = 0; ///< the value of `trophies` that the score includes
        std::int64_t value = 0;   ///< the score on the server at that time
        std::string end;          ///< end of the board's current period; empty if it has none
        std::int64_t tried = -1;  ///< the value of `trophies` in this run's last write, or −1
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
