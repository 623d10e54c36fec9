#include "ui/leaderboards_view.h"

#include "app/navigator.h"
#include "app/save_store.h"
#include "app/ui_components.h"
#include "backend/backend.h"
#include "backend/components.h"
#include "platform/clock.h"
#include "ui/person.h"

#include <algorithm>

LeaderboardsView::LeaderboardsView(App& app) : Presenter(app)
{
    OnAdded<ShownLeaderboard>(app.core, [this](const ShownLeaderboard& now) {
        shown = now.value;
        QVariantList first, rest;
        for (const data::LeaderboardRecord& record : shown.records)
            (record.rank <= 3 ? first : rest).push_back(Place(record.ownerId, record.rank, record.score));
        podium->Show(first);
        others->Show(rest);
        Q_EMIT changed();
        Q_EMIT ticked();
    });
    OnAdded<UiVisibleView>(app.ui, [this] { FollowScreen(); });
    seconds.callOnTimeout([this] { Q_EMIT ticked(); });
}

void LeaderboardsView::FollowScreen()
{
    const bool isHere = app.navigator.Current() == screens::Leaderboards;
    if (isHere == seconds.isActive())
        return;
    if (isHere) {
        app.backend.leaderboards.Show(shown.name);
        seconds.start(1000);
    } else {
        app.backend.leaderboards.Hide();
        seconds.stop();
    }
}

QVariantMap LeaderboardsView::Own() const
{
    const data::LeaderboardRecord record = shown.own.value_or(data::LeaderboardRecord());
    return Place(app.session.UserId(), record.rank, record.score);
}

int LeaderboardsView::SecondsLeft() const
{
    const auto left = shown.reset ? *shown.reset - app.clock.Now() : std::chrono::seconds(0);
    return int(std::max<std::int64_t>(std::chrono::duration_cast<std::chrono::seconds>(left).count(), 0));
}

void LeaderboardsView::show(const QString& board)
{
    app.backend.TryNow();
    app.backend.leaderboards.Show(board.toStdString());
}

void LeaderboardsView::report(const QString& id, const QString& reason)
{
    app.save.SetString("Report-" + id.toStdString(), reason.toStdString());
}

QVariantMap LeaderboardsView::Place(const std::string& id, std::int64_t rank, std::int64_t score) const
{
    QVariantMap place = Person(app.backend.profiles.Of(id));
    place["id"] = QString::fromStdString(id);
    place["rank"] = int(rank);
    place["score"] = double(score);
    place["you"] = id == app.session.UserId();
    return place;
}
