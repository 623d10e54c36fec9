#include "ui/player_view.h"

#include "app/app.h"
#include "app/writing.h"
#include "collection/shelf.h"
#include "economy/components.h"
#include "player/components.h"
#include "player/username.h"
#include "progression/reward_show.h"
#include "ui/names.h"

namespace {

template <class Counter>
int Count(const App& app)
{
    return app.core.Has<Counter>() ? app.core.Get<Counter>().value : 0;
}

QString Worn(const App& app, const char* store) { return QString::fromStdString(WornOf(app.economy, store).key); }

} // namespace

PlayerView::PlayerView(App& app) : Presenter(app)
{
    const auto notify = [this] { Q_EMIT changed(); };
    // also updates the name of guests, which is translated
    OnAdded<PlayerUsername, PlayerPlayedMatchCounter, PlayerWinCounter, PlayerLanguage, EconomyChanged>(app.core,
                                                                                                        notify);
}

QString PlayerView::Name() const
{
    const Entity player = app.core.Holder<MainPlayer>();
    return player.Has<PlayerUsername>() ? PlayerName(player.Get<PlayerUsername>().value) : QString();
}

QString PlayerView::Face() const { return Worn(app, "profileAvatarItem"); }
QString PlayerView::Frame() const { return Worn(app, "profileFrameItem"); }
QString PlayerView::Title() const { return TitleWords(WornOf(app.economy, "profileTitleItem").key); }
int PlayerView::Level() const { return app.rewards.ShownLevel().step + 1; }
int PlayerView::Rank() const { return RankOf(app.economy.catalog, Level()); }
qint64 PlayerView::Coins() const { return app.rewards.ShownCoins(); }
qint64 PlayerView::Gems() const { return app.economy.Balance("gem"); }
int PlayerView::RenamePrice() const { return int(::RenamePrice(app)); }

qreal PlayerView::Progress() const
{
    const Place level = app.rewards.ShownLevel();
    return qreal(level.inside) / qreal(level.size);
}

int PlayerView::Matches() const { return Count<PlayerPlayedMatchCounter>(app); }
int PlayerView::Wins() const { return Count<PlayerWinCounter>(app); }

int PlayerView::ShortestName() const { return minimumUsernameLength; }
int PlayerView::LongestName() const { return maximumUsernameLength; }

bool PlayerView::isName(const QString& text) const { return !ReadUsername(InOneLine(text.toStdString())).empty(); }

/// Entering the current name is accepted and costs nothing.
bool PlayerView::rename(const QString& name) { return name == Name() || SetPlayerUsername(app, name.toStdString()); }
