#include "backend/scores.h"

#include "app/save_store.h"
#include "app/time_text.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "backend/procedures.h"
#include "backend/session.h"
#include "platform/clock.h"
#include "platform/json.h"

#include <algorithm>
#include <spdlog/spdlog.h>

namespace {

struct Kept {
    std::int64_t counted = 0;
    std::int64_t value = 0;
    std::string end;
};

std::string KeyOf(std::size_t board) { return std::string("LeaderboardScore-") + leaderboardNames[board]; }

} // namespace

template <>
inline constexpr std::tuple form<Kept>{Named{"counted", &Kept::counted}, Named{"value", &Kept::value},
                                       Named{"end", &Kept::end}};

Scores::Scores(Session& session, SaveStore& save, const Clock& clock) : session(session), save(save), clock(clock)
{
    for (std::size_t board = 0; board < scores.size(); ++board) {
        const Kept kept = ReadJson<Kept>(save.GetString(KeyOf(board), "{}")).value_or(Kept());
        scores[board] = {kept.counted, kept.value, kept.end};
    }
}

void Scores::Update(double seconds, std::int64_t trophies)
{
    for (std::size_t board = 0; board < scores.size(); ++board) {
        Score& score = scores[board];
        if (score.retry.TryStart(seconds, score.counted != trophies && !session.Token().empty()))
            Send(board, trophies);
    }
}

void Scores::TryNow()
{
    for (Score& score : scores)
        score.retry.TryNow();
}

/// Scores are absolute values, so the current one must be fetched before it can be changed.
void Scores::Send(std::size_t board, std::int64_t trophies)
{
    FetchRecord(session, PrefixGameId(leaderboardNames[board]), session.UserId(),
                [this, board, trophies](const Response<std::vector<data::LeaderboardRecord>>& records) {
                    if (!records)
                        return scores[board].retry.Finish(false);
                    const bool isOwn = !records->empty() && records->front().ownerId == session.UserId();
                    Compare(board, trophies, isOwn ? records->front() : data::LeaderboardRecord());
                });
}

void Scores::Compare(std::size_t board, std::int64_t trophies, const data::LeaderboardRecord& record)
{
    Score& score = scores[board];
    const auto with = [&score](std::int64_t value, std::int64_t all) {
        return std::max<std::int64_t>(value + all - score.counted, 0);
    };
    const auto end = ParseTime(score.end);
    const std::int64_t before = end && *end <= clock.Now() ? 0 : score.value;
    const std::int64_t tried = score.tried < 0 ? trophies : score.tried;
    if (record.score != before && record.score == with(before, tried))
        return Confirm(board, tried, record); // the last write was processed, but its response was lost

    score.value = record.score;
    score.end = record.expiryTime;
    score.tried = trophies;
    WriteScore(session, PrefixGameId(leaderboardNames[board]), with(record.score, trophies),
               [this, board, trophies](const Response<data::LeaderboardRecord>& written) {
                   if (written)
                       return Confirm(board, trophies, *written);
                   spdlog::warn("Failed to update leaderboard '{}': {}", PrefixGameId(leaderboardNames[board]),
                                written.failure.message);
                   scores[board].retry.Finish(false);
               });
}

void Scores::Confirm(std::size_t board, std::int64_t trophies, const data::LeaderboardRecord& record)
{
    scores[board] = {trophies, record.score, record.expiryTime};
    save.SetString(KeyOf(board), ToText({{"counted", trophies}, {"value", record.score}, {"end", record.expiryTime}}));
    ++confirmed;
    if (std::ranges::all_of(scores, [trophies](const Score& score) { return score.counted == trophies; }))
        Report();
}

/// Reports all scores in one request, because a server may keep only one of several concurrent reports.
void Scores::Report()
{
    NumberMap statistics;
    for (std::size_t board = 0; board < scores.size(); ++board)
        statistics[leaderboardNames[board]] = scores[board].value;
    UpdateStatistics(session, statistics, [](const Response<NumberMap>& all) {
        if (!all)
            spdlog::error("RPC call 'update_user_statistics' failed: {}", all.failure.message);
    });
}
