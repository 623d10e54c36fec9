#include "progression/reward_show.h"

#include "collection/shelf.h"

namespace {

// Times within a scene, in seconds.
constexpr float glance = .4f; ///< minimum time to see a reward before it can be dismissed
constexpr float landing = 1;  ///< flying items arrive and are counted
constexpr float end = 2.2f;

std::int64_t Paid(const data::VirtualTransaction& step, std::string_view key)
{
    const auto line = std::ranges::find(step.payout, key, [](auto& line) { return line.tradable->key; });
    return line == step.payout.end() ? 0 : line->amount;
}

bool IsIsland(const data::VirtualTransaction& step)
{
    return std::ranges::count(step.payout.front().tradable->tags, "Map") > 0;
}

} // namespace

bool RewardShow::Play(float seconds)
{
    age += seconds;
    if (scene != Scene::None && !isInterrupted) {
        if (!isCounted && (isSeen || (!WaitsForPlayer() && age >= landing)))
            Count();
        if (!isCounted || (!isSeen && age < end))
            return false;
    }
    const Scene last = scene;
    Begin();
    return last != Scene::None || scene != Scene::None;
}

void RewardShow::Continue() { isSeen |= !WaitsForPlayer() || age >= glance; }

void RewardShow::ShowPurse() { MarkSeen("unseenCoin", economy.Balance("unseenCoin")); }

void RewardShow::Begin()
{
    const std::int64_t experience = economy.Balance("unseenXp");
    std::int64_t coins = economy.Balance("unseenCoin");
    for (const RoadStep& step : UnseenSteps())
        coins -= Paid(*step.reward, "coin");

    scene = coins > 0                    ? Scene::Coins
        : experience                     ? Scene::Experience
        : economy.Balance("unseenLevel") ? Scene::Level
        : IsStepNext()                   ? (IsIsland(Step()) ? Scene::Island : Scene::Step)
        : NextTrophies()                 ? Scene::Trophy
                                         : Scene::None;
    amount = scene == Scene::Coins   ? coins
        : scene == Scene::Experience ? experience
        : scene == Scene::Trophy     ? NextTrophies()
        : scene == Scene::Step       ? Step().payout.front().amount
                                     : 0;
    age = 0;
    isCounted = isSeen = isInterrupted = false;
}

void RewardShow::Count()
{
    isCounted = true;
    switch (scene) {
    case Scene::Coins:
        return MarkSeen("unseenCoin", amount);
    case Scene::Experience:
        return MarkSeen("unseenXp", amount);
    case Scene::Level:
        return MarkSeen("unseenLevel", economy.Balance("unseenLevel"));
    case Scene::Trophy:
        return MarkSeen("unseenTrophy", amount);
    case Scene::Step:
    case Scene::Island:
        MarkSeen("unseenCoin", Paid(Step(), "coin"));
        return MarkSeen("unseenStep", 1);
    case Scene::None:
        return;
    }
}

void RewardShow::MarkSeen(std::string_view unseen, std::int64_t count)
{
    economy.wallet.Set(*economy.catalog.Find<data::Currency>(unseen),
                       std::max<std::int64_t>(economy.Balance(unseen) - count, 0));
}

std::int64_t RewardShow::Shown(std::string_view currency, std::string_view unseen) const
{
    return std::max<std::int64_t>(economy.Balance(currency) - economy.Balance(unseen), 0);
}

const data::InventoryItemDefinition* RewardShow::Weapon() const
{
    const data::InventoryItemDefinition* newest = nullptr;
    const std::int64_t level = LevelOf(economy), seen = level - economy.Balance("unseenLevel");
    if (seen < level)
        for (const Offer& weapon : ReadShelf(economy.catalog, "weaponItems"))
            if (weapon.level > seen && weapon.level <= level && economy.inventory.Count(*weapon.item))
                newest = weapon.item;
    return newest;
}

std::span<const RoadStep> RewardShow::UnseenSteps() const
{
    const auto paid = std::min<std::size_t>(economy.Balance("paidStep"), road.size());
    return std::span(road).first(paid).last(std::min<std::size_t>(economy.Balance("unseenStep"), paid));
}

Place RewardShow::ShownStep() const
{
    const Place place = FindPlace(road, &RoadStep::trophies, Shown("trophy", "unseenTrophy"));
    const int seen = SeenSteps();
    return place.Completed() > seen && !UnseenSteps().empty() ? Place{seen, road[seen].trophies, road[seen].trophies}
                                                              : place;
}

/// Normally, a step is shown when its trophies are complete. If an update has changed their number, it is shown when
/// all trophies have been counted.
bool RewardShow::IsStepNext() const
{
    return !UnseenSteps().empty() && (ShownStep().inside == ShownStep().size || !economy.Balance("unseenTrophy"));
}

/// At most the trophies that complete the current step, because its reward is shown before the next step. After the
/// last step, trophies are no longer shown.
std::int64_t RewardShow::NextTrophies() const
{
    const Place step = ShownStep();
    return std::min(economy.Balance("unseenTrophy"), step.size - step.inside);
}

bool RewardShow::IsHeldBack(const data::Tradable& reward) const
{
    return &reward == Weapon() ||
        std::ranges::any_of(UnseenSteps(), [&](auto& step) { return Paid(*step.reward, reward.key) > 0; });
}
