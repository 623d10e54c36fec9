#include "ui/islands_view.h"

#include "app/navigator.h"
#include "app/ui_components.h"
#include "economy/components.h"
#include "player/components.h"
#include "progression/commands.h"
#include "progression/components.h"
#include "progression/match_reward.h"
#include "ui/names.h"

IslandsView::IslandsView(App& app) : Presenter(app), page(Home()), home(page)
{
    const auto update = [this] {
        if (const int now = Home(); std::exchange(home, now) != now)
            page = home; // the player has reached a new island
        Q_EMIT changed();
    };
    OnAdded<EconomyChanged, PlayerLanguage, SelectedIslandID>(app.core, update);
    OnAdded<UiVisibleView>(app.ui, update);
}

int IslandsView::Home() const { return app.rewards.ShownIsland(); }

QVariantMap IslandsView::Island(int island) const
{
    const Economy& economy = app.economy;
    const data::Island& place = economy.catalog.islands[island];
    QVariantList steps;
    for (const auto& [reward, trophies] : place.steps) {
        const auto& [paid, amount] = reward->payout.front();
        steps.push_back(QVariantMap{
            {"picture", QString::fromStdString(std::get<std::string>(reward->staticProperties.at("BigIcon")))},
            {"words", RewardWords(*paid)},
            {"amount", amount > 1 ? qint64(amount) : 0}});
    }
    int before = 0;
    for (int earlier = 0; earlier < island; ++earlier)
        before += std::ssize(economy.catalog.islands[earlier].steps);
    const Place step = app.rewards.ShownStep();
    return {{"name", QString::fromStdString(place.name)},
            {"words", IslandName(place)},
            {"open", IsOpen(economy, island) && !app.rewards.IsHeldBack(*place.map)},
            {"fee", qint64(MatchDeal(economy.catalog, island, "Entry").costs.front().amount)},
            {"steps", steps},
            {"won", std::clamp<int>(app.rewards.SeenSteps() - before, 0, int(steps.size()))},
            {"trophies", qint64(step.inside)},
            {"needed", qint64(step.size)}};
}

QVariantList IslandsView::Islands() const
{
    QVariantList islands;
    for (int island = 0; island < std::ssize(app.economy.catalog.islands); ++island)
        islands.push_back(Island(island));
    return islands;
}

int IslandsView::PerWin() const
{
    const auto* booster = app.economy.catalog.Find<data::InventoryItemDefinition>("trophyBooster");
    return BringsTrophies(app.economy, page) && app.economy.inventory.Count(*booster) ? 2 : 1;
}

QString IslandsView::Look() const
{
    const bool isInMenu = app.navigator.Current().category == screens::MainMenu.category;
    const int island = isInMenu || !app.core.Has<SelectedIslandID>() ? page : app.core.Get<SelectedIslandID>().value;
    return QString::fromStdString(app.catalog.islands[island].name);
}

QString IslandsView::AffordableIsland() const { return IslandName(app.catalog.islands[PayableIsland(app.economy)]); }

void IslandsView::turn(int island)
{
    page = std::clamp<int>(island, 0, std::ssize(app.economy.catalog.islands) - 1);
    Q_EMIT changed();
}

void IslandsView::goHome() { turn(Home()); }
void IslandsView::goToAffordableIsland() { turn(PayableIsland(app.economy)); }

void IslandsView::play() { Play(app, page); }
