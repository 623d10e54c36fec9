#pragma once

#include "backend/records.h"
#include "ecs/marks.h"

#include <chrono>
#include <memory>

namespace data {
struct VirtualTransaction;
}

// One component a line, as a table.
// clang-format off

// The account of the player service, on the entity of `Playfab`. Its records are JSON texts unless they have a type.
struct AnyUnique {};
struct Playfab {};
struct PlayfabAuthenticate {};
struct PlayfabNewPlayer { bool value; };
struct PlayfabId { std::string value; static constexpr auto findAllBy = &PlayfabId::value; };
struct PlayfabEntityToken { std::string value; };
struct PlayfabSerializerPlugin { std::string value; };
struct PlayfabTitleData { std::map<std::string, std::string> value; };
struct PlayfabUserAccountInfo { std::string value; };
struct PlayfabUserDisplayName { std::string value; };
struct PlayfabUserData { std::map<std::string, std::string> value; };
struct PlayfabUserInventory { std::vector<PlayfabItemInstance> value; };
struct PlayfabVirtualCurrency { std::map<std::string, int> value; };
struct PlayfabVirtualCurrencyRechargeTime { std::map<std::string, std::string> value; };
struct PlayfabProfileAvatarURL { std::string value; };
struct PlayfabCatalogVersion {
    std::string storeId;
    static constexpr auto findOneBy = &PlayfabCatalogVersion::storeId;
};
struct PlayfabCatalogItems { std::vector<std::string> value; };
struct PlayfabStoreId { std::string value; static constexpr auto findAllBy = &PlayfabStoreId::value; };
struct PlayfabStoreItems { std::vector<std::string> value; };
struct PushNotificationToken { std::string value; };
struct ReferraledByPlayer { std::string value; };
struct PlayfabDestroyed : Message {};                       // a request or an answer that is done with

// Requests to it, and its answers.
struct RequestPlayfabDeviceAuthenticate {};
struct GetPlayerProfile {};
struct GetPlayerStatistics {};
struct GetTitleData {};
struct GetUserData {};
struct GetUserInventory {};
struct GetUserVirtualCurrency {};
struct PlayfabLoginResult { std::string value; };
struct PlayfabUserDataComponentResult { std::map<std::string, std::string> value; };
struct GetPlayerStatisticsResult { std::vector<PlayfabStatisticValue> value; };
struct PlayfabGetUserInventoryResult { std::vector<PlayfabItemInstance> value; };
struct PlayfabGetVirtualCurrnecyResult { std::map<std::string, int> value; };
struct PlayfabGetVirtualCurrnecyRechargeTimeResult { std::map<std::string, std::string> value; };
struct PlayfabGetStoreItemsRequest { std::string value; };
struct PlayfabGetStoreItemsResult { std::string value; };
struct PlayfabGetCatalogItemRequest { std::string catalogVersion; };
struct PlayfabGetCatalogItemResult { std::string value; };
struct PlayfabPurchaseRequest { std::string value; };
struct PlayfabPurchaseItemResult { std::string value; };
struct PlayfabConsumeItemRequest { std::string value; };
struct PlayfabConsumeItemResult { std::string value; };
struct PlayfabExecuteCloudScriptRequest { std::string value; };
struct PlayfabExecuteCloudScriptResult { std::string value; };
struct PlayfabErrorCallback { void (*value)(const std::string& error); };
struct PlayfabCatalogId { std::string value; };
struct PlayfabItemId { std::string value; };
struct PlayfabPrice { int value; };
struct PlayfabVirtualCurrencyType { std::string value; };
struct PlayfabItemInstanceId { std::string value; };
struct RequestConsumePlayfabItem {};

// Statistics on their way to it.
struct PlayerStatistics { std::vector<PlayfabStatisticValue> value; };
struct PendingPlayerStatisticsUpdate { std::string stastisticsName; int value; };
struct StatisticsUpdatePass {};
struct RequestUpdatePlayerStatistics { std::vector<PlayfabStatisticValue> value; };
struct InstantUpdatePlayerStatistics {};
struct WithDelayUpdatePlayerStatistics {};
struct UpdatingPlayfabStatistics {};
struct InstantUpdatePlayerStatisticsSuccss : Message { std::string statisticsName; int value; };
struct UpdateSumStatistics : Message { std::string statisticsName; int value; };

// Settings that the game is given from outside.
struct NakamaTitleData { std::map<std::string, std::string> values; };
struct CurrentGameVersion { std::string version; int buildId; };
struct UpdateType { UpdateTypeEnum value; };
struct DollarExchangeRate { int value; };                   // rials
struct MarketPurchaseFee { std::map<std::string, int> values; };
struct VerifyPurchaseWithServer { bool isEnable; std::string server; std::string port; };
struct BannerSetting { std::string value; };
struct PrizeContent { std::string value; static constexpr auto findAllBy = &PrizeContent::value; };
struct RankFrom { int value; };
struct RankTo { int value; };
struct RankItemPrize { std::string value; };

// Leaderboards. A `leaderboardEnumValue` is a board's name.
struct RequestLeaderboard : Message { LeaderboardConfigInstance value; };
struct Leaderboard { std::string value; static constexpr auto findOneBy = &Leaderboard::value; };
struct LeaderboardConfig { LeaderboardInstance value; };
struct LeaderboardEntries { std::vector<std::shared_ptr<const data::LeaderboardRecord>> values; };
struct LeaderboardMembersAvatarURL { std::map<std::string, std::string> value; };   // profiles as JSON, by user id
struct LeaderboardTimer { std::chrono::seconds value; };
struct ResetFrequency { std::chrono::system_clock::time_point value; std::string leaderboardEnumValue; };
struct LeaderboardPrize { std::shared_ptr<const data::VirtualTransaction> value; };
struct LeaderboardTabInstantiated : Message { std::string leaderboardName; };
struct HideAllLeaderboardTooltips : Message {};
struct ProfileLeaderboard { std::string value; };
struct SelfLeaderboard {};

// Their entries.
struct LeaderboardRecord {
    std::shared_ptr<const data::LeaderboardRecord> value;
    static constexpr auto findOneBy = &LeaderboardRecord::value;
};
struct LeaderboardEntry { std::string value; static constexpr auto findAllBy = &LeaderboardEntry::value; };
struct LeaderboardRank { int value; };
struct LeaderboardStatisticsValue { int value; };
struct ClickedOnLeaderboardEntry {};
struct TopLeaderBoardPlayerEntry {
    std::string leaderboardEnumValue;
    std::shared_ptr<const data::LeaderboardRecord> leaderboardEntry;
};
struct InstantiateLeaderboardEntries {
    std::vector<std::shared_ptr<const data::LeaderboardRecord>> leaderboardEntries;
    std::string leaderboardEnumValue;
};
struct RequestSelfLeaderboardEntry { std::string leaderboardName; };
struct SelfPlayerLeaderboardEntry {
    std::string leaderboardEnumValue;
    std::shared_ptr<const data::LeaderboardRecord> leaderboardEntry;
    static constexpr auto findOneBy = &SelfPlayerLeaderboardEntry::leaderboardEnumValue;
};
struct SelfLeaderboardEntry {
    std::string leaderboardEnumValue;
    std::shared_ptr<const data::LeaderboardRecord> leaderboardEntry;
};

// Profiles.
struct VexnorProfileDataComponents { VexnorProfileData value; };
struct VexnorProfileDataUpdateComponents : Momentary {};
struct VexnorProfileIdComponents {
    std::string value;
    static constexpr auto findOneBy = &VexnorProfileIdComponents::value;
};
struct SelfVexnorProfileDataComponents {};
struct OthersVexnorProfileDataComponents {};
struct ShowVexnorProfileDataComponents {};
struct UpdateAvatarURL : Message {};

// What reaches the player from the social service.
struct NakamaNotificationRecieved : Message { NakamaNotification value; };
struct NakamaChannelId { std::string value; };
struct NakamaUsername { std::string value; };
