#include "ui/rewards_view.h"

#include "collection/commands.h"
#include "progression/components.h"
#include "ui/names.h"

namespace {

const data::Tradable& Won(const App& app) { return *app.rewards.Step().payout.front().tradable; }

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
    OnChanged<PlayMatchRewardsAnimation>(app.core, [this] {
        scene = Scene(this->app.rewards.Now());
        Q_EMIT changed();
        Q_EMIT begun();
    });
    OnAdded<LastMatchReward>(app.core, [this] { Q_EMIT matchEnded(); });
}

qint64 RewardsView::Amount() const { return app.rewards.Amount(); }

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
        return RewardWords(Won(app));
    const auto* weapon = app.rewards.Weapon();
    return scene == NewLevel && weapon ? ItemName(*weapon) : QString();
}

bool RewardsView::IsUsable() const
{
    const auto& tags = scene == StepIsWon ? Won(app).tags : std::vector<std::string>();
    return std::ranges::any_of(tags, [](auto& tag) { return tag == "Avatar" || tag == "Frame" || tag == "Title"; });
}

bool RewardsView::IsUsed() const
{
    const auto isWorn = [&](const char* store) { return &WornOf(app.economy, store) == &Won(app); };
    return scene == StepIsWon && std::ranges::any_of(wardrobe, isWorn);
}

qint64 RewardsView::Coins() const { return Last(app).coins; }
qint64 RewardsView::Experience() const { return Last(app).experience; }
qint64 RewardsView::Trophies() const { return Last(app).trophies; }

void RewardsView::next() { app.rewards.Continue(); }
void RewardsView::cover(bool isCovered) { app.rewards.isCovered = isCovered; }

void RewardsView::use()
{
    UseItem(app, Won(app).key);
    Q_EMIT changed();
}
