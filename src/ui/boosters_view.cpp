#include "ui/boosters_view.h"

#include "collection/commands.h"
#include "collection/shelf.h"
#include "economy/components.h"
#include "platform/clock.h"
#include "progression/components.h"
#include "progression/match_reward.h"

#include <QTimer>

namespace {

QVariantMap Read(const App& app, std::string_view key, bool helps)
{
    const Shelf boosters = ReadShelf(app.economy.catalog, "booster");
    const Offer& offer = *std::ranges::find(boosters, key, [](const Offer& offer) { return offer.item->key; });
    return {{"price", qint64(offer.sale->costs.front().amount)},
            {"helps", helps},
            {"active", helps && StandingOf(app.economy, offer) == Standing::Owned}};
}

} // namespace

BoostersView::BoostersView(App& app) : Presenter(app)
{
    OnAdded<EconomyChanged, SelectedIslandID>(app.core, [this] { Q_EMIT changed(); });
    auto* clock = new QTimer(this);
    clock->callOnTimeout([this] { Q_EMIT ticked(); });
    clock->start(500);
}

int BoostersView::SecondsLeft() const
{
    if (!app.core.Has<NextFreeBoosters>())
        return 0;
    const auto left = app.core.Get<NextFreeBoosters>().value - app.clock.Now();
    return int(std::chrono::ceil<std::chrono::seconds>(left).count());
}

QVariantMap BoostersView::Experience() const { return Read(app, "xPBooster", BringsExperience(app.economy)); }

QVariantMap BoostersView::Trophy() const
{
    const bool isBound = app.core.Has<SelectedIslandID>();
    return Read(app, "trophyBooster", isBound && BringsTrophies(app.economy, app.core.Get<SelectedIslandID>().value));
}

int BoostersView::ExperienceRate() const
{
    const auto* booster = app.economy.catalog.Find<data::InventoryItemDefinition>("xPBooster");
    return int(std::get<std::int64_t>(booster->staticProperties.at("BoostRate")));
}

void BoostersView::buy(const QString& booster)
{
    BuyItem(app, booster == "experience" ? "xPBooster" : "trophyBooster");
}
