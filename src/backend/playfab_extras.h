#pragma once

#include "backend/playfab.h"

#include <map>
#include <set>

class Catalog;
namespace data {
struct Transaction;
struct InventoryItemDefinition;
} // namespace data

// Further PlayFab operations. Not used by the game yet.

// The PlayFab shop. Results are PlayFab's JSON records.

void GetCatalogItems(Playfab& playfab, const std::string& version, Callback<std::string> then);
void GetStoreItems(Playfab& playfab, const std::string& store, const std::string& catalogVersion,
                   Callback<std::string> then);
void GetUserInventory(Playfab& playfab, Callback<std::string> then);
/// Fails if the item has a different price or currency.
void PurchaseItem(Playfab& playfab, const std::string& item, const std::string& currency, int price,
                  Callback<std::string> then);
void ConsumeItem(Playfab& playfab, const std::string& itemInstance, int count, Callback<std::string> then);
/// `parameter` is JSON.
void ExecuteCloudScript(Playfab& playfab, const std::string& function, const std::string& parameter,
                        Callback<std::string> then);

/// Statistics of the player, such as the number of matches played.
class PlayfabStatistics {
public:
    explicit PlayfabStatistics(Playfab& playfab) : playfab(playfab) {}

    /// Stores a value for the next `Send`.
    void Set(const std::string& name, std::int64_t value) { pending[name] = value; }
    /// Sends all changed values in one request. Does nothing before the login or during another request. Values are
    /// kept for the next call if the request fails.
    void Send();
    /// Fetches the stored statistics as PlayFab's JSON records.
    void Fetch(Callback<std::string> then) { playfab.Call("Client/GetPlayerStatistics", "{}", std::move(then)); }

private:
    Playfab& playfab;
    NumberMap pending, known;
    bool isAsking = false;
};

/// Encodes a number above 0 as an integer with six significant digits and an exponent.
std::int64_t Encode(double number);
double Decode(std::int64_t code);

/// A gift sent by the operators, which the player has to claim.
struct SupportMessage {
    PlayfabItem item;
    const data::Transaction* transaction = nullptr;            ///< the transaction to pay out, or null
    const data::InventoryItemDefinition* definition = nullptr; ///< the item to give, or null
    bool isOwn = false;                                        ///< give the item once, instead of `quantity` times
    int quantity = 0;
};

/// Returns the unclaimed gifts. Unknown items are included without any content.
std::vector<SupportMessage> FindSupportMessages(const Catalog& catalog, const std::vector<PlayfabItem>& inventory);
void ClaimSupportMessage(Playfab& playfab, const SupportMessage& message, Callback<std::string> then);

/// Player groups on PlayFab and their known members.
class PlayfabGroups {
public:
    explicit PlayfabGroups(Playfab& playfab) : playfab(playfab) {}

    void List(const std::string& entity);
    void Create(const std::string& name, const std::string& entity);
    void Delete(const std::string& group);
    /// Sends an invitation and accepts it on behalf of the player.
    void Invite(const std::string& group, const std::string& entity);
    /// Applies for membership and accepts it on behalf of the group.
    void Apply(const std::string& group, const std::string& entity);
    void Kick(const std::string& group, const std::string& entity);

    std::set<std::pair<std::string, std::string>> members; ///< pairs of player and group
    TextMap names;                                         ///< group names by id

private:
    void Ask(const char* act, const std::string& json, std::function<void(const std::string& response)> then);

    Playfab& playfab;
};
