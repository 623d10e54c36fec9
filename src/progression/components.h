#pragma once

#include "app/records.h"
#include "ecs/marks.h"
#include "progression/records.h"

#include <cstdint>

// An island's id and its map's id are the same, from 0; rewards of an island count from 0. Transaction keys are the
// catalog's. One component a line, as a table.
// clang-format off

// Islands.
struct IslandMapId { int id; static constexpr auto findOneBy = &IslandMapId::id; };
struct IslandName { Islands value; };
struct MainIsland { int value; };                           // the latest that the player reached
struct SelectedIslandID { int value; };
struct RequestToUseMap { int mapID; };
struct BoosterPassCheck {};
struct AddTransactionKeysToMap {};
struct EntryTransactionKey { std::string value; };
struct RewardTransactionKey { std::string value; };
struct MapLoseTransactionKey { std::string value; };

// Maps as something to pay for.
struct Map {};
struct MapName { std::string value; static constexpr auto findOneBy = &MapName::value; };
struct MapPrice { std::int64_t value; };
struct MapReward { std::int64_t value; };
struct TransactionSucceeded : Momentary {};
struct TransactionFailed : Momentary {};

// Trophies. The shown count follows the balance step by step.
struct RealTrophy { int value; };
struct Trophy { int value; };
struct TrophyProgressCurrentState { int islandId; int itemId; };
struct CurrentStateTrophy { int value; };                   // won towards the next reward
struct CurrentStateTrophyUpperLimit { int value; };         // how many it takes
struct LoadTrophyProgress : Message {};
struct TrophyCashed {};
struct TrophyClaimed {};
struct TrophyClaimedHaveBooster {};
struct PlayTrophyProgressAnimation : Message {};
struct PlayTrophyProgressBoosterAnimation : Message {};

// Rewards on the way.
struct TrophyRewardItem { int itemId_value; int islandId_value; };
struct TrophyRewardItemTransactionKey {
    std::string value;
    static constexpr auto findOneBy = &TrophyRewardItemTransactionKey::value;
};
struct TrophyRewardItemValueData { TrophyData value; };
struct TrophyRewardItemIcons { std::string smallIcon; std::string bigIcon; std::string inventoryItemIcon; };
struct TrophyRewardItemLocalizationKey { std::string value; };
struct HighLightItem {};
struct SelectedTrophyReward : Momentary {};
struct TrophyProgressHaveReward { std::string transactionKey_Value; };
struct ShowTrophyProgressRewardView {};

// Levels and experience.
struct TotalXP { int value; };
struct Level { int value; };                                // from 1
struct LevelUpIncreaseXp : Message { int value; };
struct LoadLevelUpData : Message {};
struct XpBalanceChangeCache { int value; };                 // not shown yet

// The same as the screen shows it.
struct LUM_TotalXp { int value; };
struct LUM_InLevelXp { int value; };
struct LUM_Level { int value; };                            // from 0
struct LUM_ReachToMaxXp {};
struct Lum_FirstState : Message { int sliderValue; int sliderMaxValue; };
struct Lum_LevelUp {};
struct Lum_NewReward { std::string transactionKey_value; };
struct LevelUpAnimationLogic {};
struct LevelUpAnimationCache { std::vector<data::LevelUpAnimationCache> value; };
struct LevelUpPlayAnimation : Message {};
struct LevelUpStarAnimationAmount { int value; };
struct PlayXPGainAnimation {};

// What a match brings, shown one after another.
struct GetWinnerMapRewards : Message { int value_mapId; };
struct GetLoserMapRewards : Message { int value_mapId; };
struct PLayMatchRewardsAnimation {};
struct MatchReward_PlayCoinAnimation {};
struct MatchReward_PlayXpAnimation {};
struct MatchReward_PlayTrophyAnimation {};

// Boosters.
struct CoreBooster {};
struct TrophyBoosterActive {};
struct XPBoosterActive {};
