#pragma once

#include "progression/ladder.h"

#include <span>

/// How the menu shows what matches brought: coins, experience and a new level, then each trophy and what it completes.
/// All of it is the player's already. What he has not seen of it is noted in the economy and held back from what is
/// shown; so whatever interrupts the show, be it the end of the game, it goes on with the rest.
class RewardShow {
public:
    enum class Scene { None, Coins, Experience, Level, Trophy, Step, Island };

    explicit RewardShow(Economy& economy) : economy(economy), road(ReadRoad(economy.catalog)) {}

    /// Lets time pass while the player looks. True when a scene begins, or the last one has ended.
    bool Play(float seconds);
    /// The player has seen it. A new weapon and a reward wait for this; all else is only hurried. A touch that was meant
    /// for what came before does not take a reward away that has only just appeared.
    void Continue();
    /// He can't see it. What had not been counted yet begins again when he is back.
    void LookAway() { isLeft = true; }
    /// He sees his whole purse elsewhere. From then on it is shown here, too.
    void ShowPurse();

    bool isCovered = false; ///< by a sheet that lies over the menu

    Scene Now() const { return scene; }
    std::int64_t Amount() const { return amount; } ///< of what the scene shows, or of what its step pays
    /// That came with the new level, or none.
    const data::InventoryItemDefinition* Weapon() const;
    const data::VirtualTransaction& Step() const { return *UnseenSteps().front().reward; } ///< in its scene

    std::int64_t ShownCoins() const { return Shown("coin", "unseenCoin"); }
    Place ShownLevel() const { return FindLevel(economy.catalog, Shown("xp", "unseenXp")); }
    /// A step whose reward is still to be shown is not left.
    Place ShownStep() const;
    int ShownIsland() const { return road[ShownStep().step].island; }
    /// How many steps of the road were shown with their reward.
    int SeenSteps() const { return int(UnseenSteps().data() - road.data()); }
    /// The player is still to be shown that he won it.
    bool IsHeldBack(const data::Tradable& reward) const;

private:
    std::int64_t Shown(std::string_view currency, std::string_view unseen) const;
    std::span<const RoadStep> UnseenSteps() const;
    bool IsStepNext() const;
    std::int64_t NextTrophies() const;
    bool WaitsForPlayer() const { return scene == Scene::Step || (scene == Scene::Level && Weapon()); }
    void Begin();
    void Count();
    void See(std::string_view unseen, std::int64_t much);

    Economy& economy;
    const std::vector<RoadStep> road;

    Scene scene = Scene::None;
    std::int64_t amount = 0;
    float age = 0; ///< of the scene
    bool isCounted = false;
    bool isSeen = false;
    bool isLeft = false; ///< before its end
};
