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
    left.coins += reward.coins;
    left.experience += reward.experience;
    left.trophies += reward.trophies;
    left.isNewLevel |= reward.isNewLevel;
    left.weapon = reward.weapon ? reward.weapon : left.weapon;
    left.steps.insert(left.steps.end(), reward.steps.begin(), reward.steps.end());
    scene = Scene::None;
    isPurseSeen = false;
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

void RewardShow::LookAway()
{
    if (scene == Scene::None)
        return;
    isPurseSeen = true;
    if (scene == Scene::Coins && !isCounted)
        Count();
}

bool RewardShow::WaitsForPlayer() const { return scene == Scene::Level || scene == Scene::Step; }

void RewardShow::Begin()
{
    scene = left.coins                   ? Scene::Coins
        : left.experience                ? Scene::Experience
        : left.isNewLevel || left.weapon ? Scene::Level
        : IsStepNext()                   ? (IsIsland(*left.steps.front()) ? Scene::Island : Scene::Step)
        : left.trophies                  ? Scene::Trophy
                                         : Scene::None;
    amount = scene == Scene::Coins   ? left.coins
        : scene == Scene::Experience ? left.experience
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
        left.coins -= amount;
        break;
    case Scene::Experience:
        left.experience -= amount;
        break;
    case Scene::Level:
        left.isNewLevel = false;
        left.weapon = nullptr;
        break;
    case Scene::Trophy:
        left.trophies -= amount;
        break;
    case Scene::Step:
    case Scene::Island:
        left.steps.erase(left.steps.begin());
        break;
    case Scene::None:
        break;
    }
}

std::int64_t RewardShow::Shown(std::string_view key) const
{
    std::int64_t balance = economy.Balance(key);
    if (isPurseSeen && (key == "coin" || key == "gem"))
        return balance;
    for (const auto* step : left.steps)
        balance -= Paid(*step, key);
    return balance - (key == "coin" ? left.coins : key == "xp" ? left.experience : key == "trophy" ? left.trophies : 0);
}

Place RewardShow::ShownStep() const
{
    const Place place = FindPlace(road, &RoadStep::trophies, Shown("trophy"));
    const int seen = SeenSteps();
    return place.Completed() > seen && !left.steps.empty() ? Place{seen, road[seen].trophies, road[seen].trophies}
                                                           : place;
}

int RewardShow::SeenSteps() const { return economy.Balance("paidStep") - std::ssize(left.steps); }

bool RewardShow::IsStepNext() const { return !left.steps.empty() && ShownStep().inside == ShownStep().size; }

/// As many as the step takes: what it pays is shown before it is left.
std::int64_t RewardShow::NextTrophies() const
{
    const Place step = ShownStep();
    return step.inside < step.size ? std::min(left.trophies, step.size - step.inside) : left.trophies;
}

bool RewardShow::IsHeldBack(const data::Tradable& reward) const
{
    return &reward == left.weapon ||
        std::ranges::any_of(left.steps, [&](auto* step) { return Paid(*step, reward.key) > 0; });
}
