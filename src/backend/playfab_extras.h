#pragma once

#include "backend/playfab.h"

#include <map>
#include <set>

class Catalog;
namespace data {
struct Transaction;
struct InventoryItemDefinition;
} // namespace data

// What the second service of accounts could do for the game as well. Nothing in the game asks for it yet.

// The shop there. The answers are the service's own records, as JSON.

void GetCatalogItems(Playfab& playfab, const std::string& version, Then<std::string> then);
void GetStoreItems(Playfab& playfab, const std::string& store, const std::string& catalogVersion,
                   Then<std::string> then);
void GetUserInventory(Playfab& playfab, Then<std::string> then);
/// Pays only this price, and only in this currency.
void PurchaseItem(Playfab& playfab, const std::string& item, const std::string& currency, int price,
                  Then<std::string> then);
void ConsumeItem(Playfab& playfab, const std::string& itemInstance, int count, Then<std::string> then);
/// `parameter` is JSON.
void ExecuteCloudScript(Playfab& playfab, const std::string& function, const std::string& parameter,
                        Then<std::string> then);

/// Figures of the player's, for instance how often he has played.
class PlayfabStatistics {
public:
    explicit PlayfabStatistics(Playfab& playfab) : playfab(playfab) {}

    /// It waits for the next `Send`.
    void Set(const std::string& name, std::int64_t value) { pending[name] = value; }
    /// Sends all that waits and is new there, in one request. Does nothing before the login, and while another request
    /// is under way. What was refused waits again.
    void Send();
    /// What is there now, as the service's own records.
    void Fetch(Then<std::string> then) { playfab.Call("Client/GetPlayerStatistics", "{}", std::move(then)); }

private:
    Playfab& playfab;
    NumberMap pending, known;
    bool isAsking = false;
};

/// A number above 0 as a whole one, with six digits of it and its size.
std::int64_t Encode(double number);
double Decode(std::int64_t code);

/// A gift from the people who run the game, which waits for the player to claim it.
struct SupportMessage {
    PlayfabItem item;
    const data::Transaction* transaction = nullptr;            ///< to be paid out, or
    const data::InventoryItemDefinition* definition = nullptr; ///< an item of the game
    bool isOwn = false;                                        ///< the item is given once, else `quantity` of it
    int quantity = 0;
};

/// Those that were not claimed before. One whose item the catalog does not know gives nothing.
std::vector<SupportMessage> FindSupportMessages(const Catalog& catalog, const std::vector<PlayfabItem>& inventory);
void ClaimSupportMessage(Playfab& playfab, const SupportMessage& message, Then<std::string> then);

/// Groups of players there, and who was seen in which.
class PlayfabGroups {
public:
    explicit PlayfabGroups(Playfab& playfab) : playfab(playfab) {}

    void List(const std::string& entity);
    void Create(const std::string& name, const std::string& entity);
    void Delete(const std::string& group);
    /// Invites, and accepts in the other's place.
    void Invite(const std::string& group, const std::string& entity);
    /// Applies, and accepts in the group's place.
    void Apply(const std::string& group, const std::string& entity);
    void Kick(const std::string& group, const std::string& entity);

    std::set<std::pair<std::string, std::string>> members; ///< entity and group
    TextMap names;                                         ///< of groups

private:
    void Ask(const char* act, const std::string& json, std::function<void(const std::string& answer)> then);

    Playfab& playfab;
};
