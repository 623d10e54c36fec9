#include "ui/player_view.h"

#include "app/app.h"
#include "economy/economy.h"
#include "economy/save_store.h"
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

PlayerView::PlayerView(App& app) : Presenter(app)
{
    // A guest is called in the player's language.
    OnAdded<PlayerUsername, PlayerPlayedMatchCounter, PlayerWinCounter, PlayerLanguage>(app.core,
                                                                                        [this] { Q_EMIT changed(); });
}

QString PlayerView::Name() const
{
    const Entity player = app.core.Holder<MainPlayer>();
    return player.Has<PlayerUsername>() ? PlayerName(player.Get<PlayerUsername>().value) : QString();
}

int PlayerView::Matches() const { return Count<PlayerPlayedMatchCounter>(app); }
int PlayerView::Wins() const { return Count<PlayerWinCounter>(app); }
bool PlayerView::StartsAnew() const { return !app.save.DamagedFile().empty() || app.economy.StartsAnew(); }

int PlayerView::ShortestName() const { return minimumUsernameLength; }
int PlayerView::LongestName() const { return maximumUsernameLength; }
bool PlayerView::rename(const QString& name) { return SetPlayerUsername(app, name.toStdString()); }
