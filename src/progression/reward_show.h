#pragma once

#include "progression/ladder.h"
#include "progression/match_reward.h"

/// How the menu shows what matches brought: coins, experience and a new level, then each trophy and what it completes.
/// All of it is the player's already. What has not been counted yet is held back from what is shown.
class RewardShow {
public:
    enum class Scene { None, Coins, Experience, Level, Trophy, Step, Island };

    explicit RewardShow(const Economy& economy) : economy(economy), road(ReadRoad(economy.catalog)) {}

    /// Joins what is still to be shown.
    void Add(const MatchReward& reward);

    /// Lets time pass, and begins when there is something to show. True when anything on show changed.
    bool Play(float seconds);
    /// The player has seen it. A new level and a reward wait for this; all else is only hurried. A touch that was meant
    /// for what came before does not take a reward away that has only just appeared.
    void Continue();

    /// The player goes elsewhere, where he sees his whole purse. From then on it is shown here, too.
    void LookAway();

    Scene Now() const { return scene; }
    std::int64_t Amount() const { return amount; }                               ///< of coins, experience or trophies
    const data::InventoryItemDefinition* Weapon() const { return left.weapon; }  ///< that came with the level, or none
    const data::VirtualTransaction& Step() const { return *left.steps.front(); } ///< in its scene

    /// The balance without what is held back.
    std::int64_t Shown(std::string_view currency) const;
    Place ShownLevel() const { return FindLevel(economy.catalog, Shown("xp")); }
    /// A step whose reward is still to be shown is not left.
    Place ShownStep() const;
    int ShownIsland() const { return road[ShownStep().step].island; }
    /// How many steps of the road were shown with their reward.
    int SeenSteps() const;
    /// The player is still to be shown that he won it.
    bool IsHeldBack(const data::Tradable& reward) const;

private:
    bool IsStepNext() const;
    std::int64_t NextTrophies() const;
    bool WaitsForPlayer() const;
    void Begin();
    void Count();

    const Economy& economy;
    const std::vector<RoadStep> road;

    MatchReward left; ///< still to be shown

    Scene scene = Scene::None;
    std::int64_t amount = 0;
    float age = 0; ///< of the scene
    bool isCounted = false;
    bool isSeen = false;
    bool isPurseSeen = false;
};
