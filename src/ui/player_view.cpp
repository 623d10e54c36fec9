#include "ui/player_view.h"

#include "app/app.h"
#include "player/components.h"
#include "player/username.h"
#include "ui/names.h"

namespace {

template <class Counter>
int Count(const App& app)
{
    return app.core.Has<Counter>() ? app.core.Get<Counter>().value : 0;
}

} // namespace

PlayerView::PlayerView(App& app) : app(app)
{
    const auto tell = [this] { Q_EMIT changed(); };
    subscriptions.push_back(app.core.OnAdded<PlayerUsername>(tell));
    subscriptions.push_back(app.core.OnAdded<PlayerPlayedMatchCounter>(tell));
    subscriptions.push_back(app.core.OnAdded<PlayerWinCounter>(tell));
    subscriptions.push_back(app.core.OnAdded<PlayerLanguage>(tell)); // a guest is called in it
}

QString PlayerView::Name() const
{
    const Entity player = app.core.Holder<MainPlayer>();
    return player.Has<PlayerUsername>() ? PlayerName(player.Get<PlayerUsername>().value) : QString();
}

int PlayerView::Matches() const { return Count<PlayerPlayedMatchCounter>(app); }
int PlayerView::Wins() const { return Count<PlayerWinCounter>(app); }
bool PlayerView::StartsAnew() const { return !app.save.DamagedFile().empty(); }

int PlayerView::ShortestName() const { return minimumUsernameLength; }
int PlayerView::LongestName() const { return maximumUsernameLength; }
bool PlayerView::rename(const QString& name) { return SetPlayerUsername(app, name.toStdString()); }
