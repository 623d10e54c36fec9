#include "progression/reward_show.h"

namespace {

// Seconds into a scene.
constexpr float glance = .4f; ///< nobody has seen a reward before
constexpr float landing = 1;  ///< what flies arrives where it is counted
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

void RewardShow::Add(const MatchReward& reward)
{
    coins += reward.coins;
    experience += reward.experience;
    trophies += reward.trophies;
    isNewLevel |= reward.isNewLevel;
    weapon = reward.weapon ? reward.weapon : weapon;
    steps.insert(steps.end(), reward.steps.begin(), reward.steps.end());
}

bool RewardShow::Play(float seconds)
{
    age += seconds;
    const Scene before = scene;
    const bool counts = scene != Scene::None && !isCounted && (isSeen || (!WaitsForPlayer() && age >= landing));
    if (counts)
        Count();
    const bool ends = scene == Scene::None || (isCounted && (isSeen || age >= end));
    if (ends)
        Begin();
    return counts || (ends && (before != Scene::None || scene != Scene::None));
}

void RewardShow::Continue() { isSeen |= !WaitsForPlayer() || age >= glance; }

bool RewardShow::WaitsForPlayer() const { return scene == Scene::Level || scene == Scene::Step; }

void RewardShow::Begin()
{
    scene = coins              ? Scene::Coins
        : experience           ? Scene::Experience
        : isNewLevel || weapon ? Scene::Level
        : IsStepNext()         ? (IsIsland(*steps.front()) ? Scene::Island : Scene::Step)
        : trophies             ? Scene::Trophy
                               : Scene::None;
    amount = scene == Scene::Coins   ? coins
        : scene == Scene::Experience ? experience
        : scene == Scene::Trophy     ? NextTrophies()
                                     : 0;
    age = 0;
    isCounted = isSeen = false;
}

void RewardShow::Count()
{
    isCounted = true;
    switch (scene) {
    case Scene::Coins:
        coins -= amount;
        break;
    case Scene::Experience:
        experience -= amount;
        break;
    case Scene::Level:
        isNewLevel = false;
        weapon = nullptr;
        break;
    case Scene::Trophy:
        trophies -= amount;
        break;
    case Scene::Step:
    case Scene::Island:
        steps.erase(steps.begin());
        break;
    case Scene::None:
        break;
    }
}

std::int64_t RewardShow::Shown(std::string_view key) const
{
    std::int64_t balance = economy.Balance(key);
    for (const auto* step : steps)
        balance -= Paid(*step, key);
    return balance - (key == "coin" ? coins : key == "xp" ? experience : key == "trophy" ? trophies : 0);
}

Place RewardShow::ShownStep() const
{
    const Place place = FindPlace(road, &RoadStep::trophies, Shown("trophy"));
    const int seen = SeenSteps();
    return place.Completed() > seen && !steps.empty() ? Place{seen, road[seen].trophies, road[seen].trophies} : place;
}

int RewardShow::SeenSteps() const { return economy.Balance("paidStep") - std::ssize(steps); }

bool RewardShow::IsStepNext() const { return !steps.empty() && ShownStep().inside == ShownStep().size; }

/// As many as the step takes: what it pays is shown before it is left.
std::int64_t RewardShow::NextTrophies() const
{
    const Place step = ShownStep();
    return step.inside < step.size ? std::min(trophies, step.size - step.inside) : trophies;
}

bool RewardShow::IsHeldBack(const data::Tradable& reward) const
{
    return &reward == weapon || std::ranges::any_of(steps, [&](auto* step) { return Paid(*step, reward.key) > 0; });
}
