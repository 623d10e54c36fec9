#pragma once

#include "backend/records.h"
#include "economy/records.h"
#include "ecs/marks.h"

// Keys are the catalog's. What a component points to is kept by the economy and may change there.
// One component a line, as a table.
// clang-format off

// The catalog, once the economy has started.
struct GameFoundationInitialized {};
struct GFAllTags { std::vector<std::string> values; };
struct Tags { std::vector<std::string> values; };
struct CatalogItem {};
struct CatalogKey { std::string value; static constexpr auto findOneBy = &CatalogKey::value; };
struct InventoryItemDefinition { std::shared_ptr<const data::InventoryItemDefinition> value; };
struct StackableInventoryItemDefinition { std::shared_ptr<const data::InventoryItemDefinition> value; };
struct GameParameter { std::shared_ptr<const data::GameParameter> value; };
struct GameParameterKey { std::string value; static constexpr auto findOneBy = &GameParameterKey::value; };

// Currencies.
struct GFCurrency {
    std::shared_ptr<const data::Currency> value;
    std::string name;
    static constexpr auto findOneBy = &GFCurrency::name;
};
struct CurrencyKey { std::string value; static constexpr auto findOneBy = &CurrencyKey::value; };
struct GFBalance { double value; };
struct GFCurrencyBalanceChanged : Message {
    std::shared_ptr<const data::Currency> currency;
    std::int64_t prevBalance;
    std::int64_t currentBalance;
};

// The player's items.
struct InventoryItem { std::shared_ptr<data::InventoryItem> value; };
struct IndividualInventoryItem { std::shared_ptr<data::InventoryItem> value; };
struct StackableInventoryItem { std::shared_ptr<data::InventoryItem> value; };
struct InventoryKey { std::string value; static constexpr auto findAllBy = &InventoryKey::value; };
struct GFQuantity { std::int64_t value; };
struct ItemAdded : Message { std::shared_ptr<data::InventoryItem> value; };
struct ItemDeleted : Message { std::shared_ptr<data::InventoryItem> value; };
struct ItemQuantityChanged : Message {
    std::shared_ptr<data::InventoryItem> item;
    std::int64_t prevValue;
    std::int64_t currentValue;
};

// Stores and what they offer.
struct GFStore {
    std::string value;
    std::shared_ptr<const data::Store> store;
    static constexpr auto findOneBy = &GFStore::value;
};
struct GFStoreItems { std::vector<std::shared_ptr<const data::Transaction>> values; };
struct StoreId { std::string value; static constexpr auto findAllBy = &StoreId::value; };
struct TransactionKey { std::string value; static constexpr auto findAllBy = &TransactionKey::value; };
struct Transaction { std::shared_ptr<const data::Transaction> values; };
struct VirtualTransaction { std::shared_ptr<const data::VirtualTransaction> values; };
struct IAPTransaction { std::shared_ptr<const data::IAPTransaction> values; };

// What became of a transaction. An exception is its reason in words.
struct OnTransactionInitiated : Message { std::shared_ptr<const data::Transaction> value; };
struct OnTransactionPurchaseSuccess : Message { std::shared_ptr<const data::Transaction> value; };
struct OnTransactionPurchaseFailure : Message {
    std::shared_ptr<const data::Transaction> value;
    std::string exception;
};
struct OnVirtualTransactionPurchaseSuccess : Message { std::shared_ptr<const data::VirtualTransaction> value; };
struct OnVirtualTransactionPurchaseFailure : Message {
    std::shared_ptr<const data::VirtualTransaction> value;
    std::string exception;
};
struct OnIAPTransactionPurchaseSuccess : Message { std::shared_ptr<const data::IAPTransaction> value; };
struct OnIAPTransactionPurchaseFailure : Message {
    std::shared_ptr<const data::IAPTransaction> value;
    std::string exception;
};
struct Cost { std::vector<data::Exchange> values; };
struct Payout { std::vector<data::Exchange> values; };

// Timers that outlast the game. All in seconds.
struct GFTimer { std::string timerId; float value; static constexpr auto findOneBy = &GFTimer::timerId; };
struct GFTimerStartTime { std::int64_t value; };            // since 1970, UTC
struct GFTimerDuration { float value; };
struct GFTimerDeltaTime { float value; };
struct GFTimerAscending {};                                 // from 0 up to the duration, not down from it
struct GFNewTimer {};
struct GFTimerPause {};
struct GFTimerLooping {};
struct GFTimerPersist {};
struct GFTimerFinished { std::string timerId; };

struct GFDestroyed : Message {};
struct RequestSaveFoundation : Message {};

// Gifts from the people who run the game.
struct PlayfabSupportMailBox {};
struct PlayfabSupportMailBoxOn {};
struct PlayfabSupportMessage {};
struct PlayfabItemInstanceGrantByAdmin { PlayfabItemInstance value; };
struct SupportIAP { std::shared_ptr<const data::IAPTransaction> value; };
struct SupportVirtualTransaction { std::shared_ptr<const data::VirtualTransaction> value; };
struct SupportItem { std::shared_ptr<const data::InventoryItemDefinition> value; };
struct SupportItemOwn {};
struct SupportItemQuantity { int value; };
struct SupportAcheivement {};
struct RequestClaimSupportMessage : Momentary {};
struct ClaimedSupportMessage {};

// Catalog items as the rest of the game sees them.
struct CoreKey { std::string value; static constexpr auto findOneBy = &CoreKey::value; };
struct CoreDisplayName { std::string value; };
struct CoreTags { std::vector<std::string> value; };
struct CoreInventoryItemDefinition { std::shared_ptr<const data::InventoryItemDefinition> value; };
struct CoreInventoryItem { std::shared_ptr<data::InventoryItem> value; };
struct CoreOwned {};
struct CoreEquipped {};
struct CoreNew {};
struct ProfileItem {};
struct AlreadyInstantiatedInProfile {};

// The same for transactions.
struct CoreTransaction { std::shared_ptr<const data::Transaction> value; };
struct CoreVirtualTransaction { std::shared_ptr<const data::VirtualTransaction> value; };
struct CoreTransactionStoreID { std::string value; };
struct BuyTransactionItemKey { std::string value; static constexpr auto findOneBy = &BuyTransactionItemKey::value; };
struct PendingTransaction { std::string value; };
struct BuySuccessful : Message { std::string value; };
struct PlayerCurrencyCountry { std::string value; };

// Filling the profile screen. `CoreLoadingData` marks the frame in which everything was loaded.
struct CoreLoadingData : Momentary {};
struct LoadProfileViewsCache {};
struct ProfileInstantiationCache {
    std::vector<std::string> avatarKeys;
    std::vector<std::string> frameKeys;
    std::vector<std::string> titleKeys;
};
struct MakeProfileViews {};

// Coins and gems, and how the screen counts them.
struct Coin { std::int64_t value; };
struct Gem { std::int64_t value; };
struct PreviousCoinValue { std::int64_t value; };
struct CheckIfCoinsAreEnoughForMap : Momentary { std::string value; };
struct UpdateHeaderCoinText : Message { std::int64_t value; bool updateInstantly; };    // the change of coins
struct playHeaderCoinTextCache {};
struct SetCoinMoverFeelDetails : Message { std::int64_t value; };
struct PlayCoinMoverFeel : Message {};
