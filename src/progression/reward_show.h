#pragma once

#include "progression/ladder.h"

#include <span>

/// Decides how the menu presents match rewards: coins, experience and a new level, then each trophy and the steps that
/// it completes. The player already owns everything. The economy records what has not been shown yet, and the displayed
/// amounts exclude it. An interrupted presentation therefore continues later, even after a restart.
class RewardShow {
public:
    enum class Scene { None, Coins, Experience, Level, Trophy, Step, Island };

    explicit RewardShow(Economy& economy) : economy(economy), road(ReadRoad(economy.catalog)) {}

    /// Advances the current scene. Call only while the player can see it. Returns true when a scene begins and after
    /// the last one.
    bool Play(float seconds);
    /// The player has seen the scene. New weapons and rewards wait for this; other scenes are only shortened. Ignored
    /// just after a reward has appeared, because the touch was meant for the previous scene.
    void Continue();
    /// Call when the player cannot see the scene. If its amount has not been counted yet, the scene starts over later.
    void Interrupt() { isInterrupted = true; }
    /// Call when another screen shows the full balance. The coins are then also included in the menu.
    void ShowPurse();

    bool isCovered = false; ///< whether a sheet covers the menu

    Scene Now() const { return scene; }
    std::int64_t Amount() const { return amount; } ///< the amount shown in the scene, or paid by its step
    /// The weapon unlocked by the new level, or null.
    const data::InventoryItemDefinition* Weapon() const;
    /// Only valid during a step's scene.
    const data::VirtualTransaction& Step() const { return *UnseenSteps().front().reward; }

    std::int64_t ShownCoins() const { return Shown("coin", "unseenCoin"); }
    Place ShownLevel() const { return FindLevel(economy.catalog, Shown("xp", "unseenXp")); }
    /// The displayed position on the road. It stays at a completed step until its reward has been shown.
    Place ShownStep() const;
    int ShownIsland() const { return road[ShownStep().step].island; }
    /// The number of steps whose reward has been shown.
    int SeenSteps() const { return int(UnseenSteps().data() - road.data()); }
    /// Whether the reward has not been shown to the player yet.
    bool IsHeldBack(const data::Tradable& reward) const;

private:
    std::int64_t Shown(std::string_view currency, std::string_view unseen) const;
    std::span<const RoadStep> UnseenSteps() const;
    bool IsStepNext() const;
    std::int64_t NextTrophies() const;
    bool WaitsForPlayer() const { return scene == Scene::Step || (scene == Scene::Level && Weapon()); }
    void Begin();
    void Count();
    void MarkSeen(std::string_view unseen, std::int64_t count);

    Economy& economy;
    const std::vector<RoadStep> road;

    Scene scene = Scene::None;
    std::int64_t amount = 0;
    float age = 0; ///< of the scene, in seconds
    bool isCounted = false;
    bool isSeen = false;
    bool isInterrupted = false; ///< the player stopped watching before the end
};
