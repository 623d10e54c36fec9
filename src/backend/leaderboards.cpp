#include "backend/leaderboards.h"

#include "app/time_text.h"
#include "backend/components.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "backend/profiles.h"
#include "backend/scores.h"
#include "backend/session.h"
#include "ecs/context.h"
#include "platform/clock.h"

#include <spdlog/spdlog.h>

namespace {

constexpr int mostRecords = 50;

} // namespace

Leaderboards::Leaderboards(Session& session, Profiles& profiles, const Scores& scores, const Clock& clock,
                           Context& core)
    : session(session), profiles(profiles), scores(scores), clock(clock), core(core)
{
    for (const char* name : leaderboardNames)
        boards[name].view.name = name;
}

void Leaderboards::Show(const std::string& name)
{
    shown = &boards.at(name);
    shown->retry.TryNow();
    if (now - shown->fetched > Profiles::freshFor)
        shown->confirmed = -1; // fetch it again, because other players' scores may have changed
    if (!HasRows(*shown))
        shown->view.state = data::Leaderboard::State::Loading;
    Publish(*shown);
}

void Leaderboards::Update(double seconds)
{
    now += seconds;
    if (shown && shown->retry.TryStart(seconds, !HasRows(*shown) || shown->confirmed != scores.Confirmed()))
        Fetch(*shown);
}

void Leaderboards::TryNow()
{
    for (auto& [name, board] : boards)
        board.retry.TryNow();
}

bool Leaderboards::HasRows(const Board& board) const
{
    return board.view.state == data::Leaderboard::State::Here && (!board.view.reset || *board.view.reset > clock.Now());
}

void Leaderboards::Fetch(Board& board)
{
    const std::string me = session.UserId();
    const std::vector<std::string> owners(me.empty() ? 0 : 1, me);
    FetchRanking(session, PrefixGameId(board.view.name), mostRecords, owners,
                 [this, &board, me, confirmed = scores.Confirmed()](const Response<Ranking>& ranking) {
                     if (!ranking) {
                         spdlog::warn("Cannot fetch the {} leaderboard: {}", board.view.name, ranking.failure.message);
                         board.retry.Finish(false);
                         if (!HasRows(board))
                             board.view.state = data::Leaderboard::State::Offline;
                         return Publish(board);
                     }
                     board.confirmed = me.empty() ? -1 : confirmed;
                     data::Leaderboard view{board.view.name, data::Leaderboard::State::Here, ranking->records};
                     if (!ranking->ownerRecords.empty())
                         view.own = ranking->ownerRecords.front();
                     const auto reset = ParseTime(ranking->records.empty() ? "" : ranking->records.front().expiryTime);
                     if (reset > clock.Now()) // a time in the past means that the device's clock is wrong
                         view.reset = reset;
                     PublishWithProfiles(board, std::move(view));
                 });
}

/// Publishes the board after the profiles of its players are loaded. Players without a profile are shown as guests
/// until the next attempt.
void Leaderboards::PublishWithProfiles(Board& board, data::Leaderboard view)
{
    std::vector<std::string> owners;
    for (const data::LeaderboardRecord& record : view.records)
        owners.push_back(record.ownerId);
    profiles.Fetch(owners, [this, &board, view = std::move(view)](bool isDone) {
        board.retry.Finish(isDone);
        if (!isDone)
            board.confirmed = -1;
        board.view = view;
        board.fetched = now;
        Publish(board);
    });
}

void Leaderboards::Publish(const Board& board)
{
    if (&board == shown)
        core.Replace<ShownLeaderboard>(board.view);
}
