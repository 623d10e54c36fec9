#include "ui/rewards_view.h"

#include "collection/commands.h"
#include "progression/components.h"
#include "ui/names.h"

namespace {

const data::Exchange& Paid(const App& app) { return app.rewards.Step().payout.front(); }

QString PictureOf(const data::CatalogEntry& entry, const char* name)
{
    return QString::fromStdString(std::get<std::string>(entry.staticProperties.at(name)));
}

MatchReward Last(const App& app)
{
    return app.core.Has<LastMatchReward>() ? app.core.Get<LastMatchReward>().value : MatchReward();
}

} // namespace

RewardsView::RewardsView(App& app) : Presenter(app)
{
    const auto show = [this] {
        const Scene now = Scene(this->app.rewards.Now());
        const bool isNew = std::exchange(scene, now) != now;
        if (isNew)
            used = false;
        Q_EMIT changed();
        if (isNew)
            Q_EMIT begun();
    };
    OnAdded<PLayMatchRewardsAnimation>(app.core, show);
    OnRemoved<PLayMatchRewardsAnimation>(app.core, show);
    OnAdded<LastMatchReward>(app.core, [this] { Q_EMIT matchEnded(); });
}

qint64 RewardsView::Amount() const { return scene == StepIsWon ? Paid(app).amount : app.rewards.Amount(); }

QString RewardsView::Picture() const
{
    if (scene == StepIsWon)
        return PictureOf(app.rewards.Step(), "BigIcon");
    const auto* weapon = app.rewards.Weapon();
    return scene == NewLevel && weapon ? PictureOf(*weapon, "BigIcon") : QString();
}

QString RewardsView::Words() const
{
    if (scene == StepIsWon)
        return RewardWords(*Paid(app).tradable);
    const auto* weapon = app.rewards.Weapon();
    return scene == NewLevel && weapon ? ItemName(*weapon) : QString();
}

bool RewardsView::IsUsable() const
{
    const auto& tags = scene == StepIsWon ? Paid(app).tradable->tags : std::vector<std::string>();
    return std::ranges::any_of(tags, [](auto& tag) { return tag == "Avatar" || tag == "Frame" || tag == "Title"; });
}

qint64 RewardsView::Coins() const { return Last(app).coins; }
qint64 RewardsView::Experience() const { return Last(app).experience; }
qint64 RewardsView::Trophies() const { return Last(app).trophies; }

void RewardsView::next() { app.rewards.Continue(); }

void RewardsView::use()
{
    used = UseItem(app, Paid(app).tradable->key);
    Q_EMIT changed();
}
