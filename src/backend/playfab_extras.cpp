#include "backend/playfab_extras.h"

#include "economy/catalog.h"
#include "platform/json.h"

#include <spdlog/spdlog.h>

#include <cmath>

using Json = nlohmann::json;

void GetCatalogItems(Playfab& playfab, const std::string& version, Callback<std::string> then)
{
    playfab.Call("Client/GetCatalogItems", ToText({{"CatalogVersion", version}}), std::move(then));
}

void GetStoreItems(Playfab& playfab, const std::string& store, const std::string& catalogVersion,
                   Callback<std::string> then)
{
    const Json request = {{"StoreId", store}, {"CatalogVersion", catalogVersion}};
    playfab.Call("Client/GetStoreItems", ToText(request), std::move(then));
}

void GetUserInventory(Playfab& playfab, Callback<std::string> then)
{
    playfab.Call("Client/GetUserInventory", "{}", std::move(then));
}

void PurchaseItem(Playfab& playfab, const std::string& item, const std::string& currency, int price,
                  Callback<std::string> then)
{
    const Json request = {{"ItemId", item}, {"VirtualCurrency", currency}, {"Price", price}};
    playfab.Call("Client/PurchaseItem", ToText(request), std::move(then));
}

void ConsumeItem(Playfab& playfab, const std::string& itemInstance, int count, Callback<std::string> then)
{
    const Json request = {{"ItemInstanceId", itemInstance}, {"ConsumeCount", count}};
    playfab.Call("Client/ConsumeItem", ToText(request), std::move(then));
}

void ExecuteCloudScript(Playfab& playfab, const std::string& function, const std::string& parameter,
                        Callback<std::string> then)
{
    const Json request = {{"FunctionName", function}, {"FunctionParameter", Json::parse(parameter, nullptr, false)}};
    playfab.Call("Client/ExecuteCloudScript", ToText(request), std::move(then));
}

void PlayfabStatistics::Send()
{
    if (!playfab.Login() || isAsking)
        return;
    for (const PlayfabStatistic& one : playfab.Login()->statistics)
        known.emplace(one.name, one.value);
    std::erase_if(pending,
                  [this](const auto& one) { return known.contains(one.first) && known[one.first] == one.second; });
    if (pending.empty())
        return;
    Json list = Json::array();
    for (const auto& [name, value] : pending)
        list.push_back({{"StatisticName", name}, {"Value", value}});
    isAsking = true;
    playfab.Call("Client/UpdatePlayerStatistics", ToText({{"Statistics", list}}),
                 [this, sent = std::exchange(pending, {})](const Response<std::string>& response) {
                     isAsking = false;
                     for (const auto& [name, value] : sent) {
                         spdlog::info("{}{}", response ? "Statistics Updated: " : "Statistics update Failed: ", name);
                         if (response)
                             known[name] = value;
                         else
                             pending.emplace(name, value); // keeps a newer value if there is one
                     }
                 });
}

namespace {

constexpr std::int64_t digits = 1'000'000;

}

std::int64_t Encode(double number)
{
    const double size = std::floor(std::log10(number));
    const std::int64_t front = std::llrint(number / std::pow(10, size) * (digits / 10));
    // Rounding can turn 9.999999 into 10.
    return front < digits ? front + digits * std::int64_t(size) : digits / 10 + digits * std::int64_t(size + 1);
}

double Decode(std::int64_t code)
{
    const double size = std::floor(double(code) / digits);
    return (double(code) - digits * size) / (digits / 10) * std::pow(10, size);
}

std::vector<SupportMessage> FindSupportMessages(const Catalog& catalog, const std::vector<PlayfabItem>& inventory)
{
    std::vector<SupportMessage> messages;
    for (const PlayfabItem& item : inventory) {
        const bool isGift = item.annotation == "Granted via Game Manager" && !item.customData.contains("ItemSupport") &&
            item.itemId != "NotificationContent" && item.itemClass != "LeaderboardPrize" && item.itemClass != "Badge";
        if (!isGift)
            continue;
        SupportMessage message{item, catalog.Find<data::Transaction>(item.itemId)};
        if (!message.transaction)
            message.definition = catalog.Find<data::InventoryItemDefinition>(item.itemId);
        message.isOwn = message.definition && item.customData.contains("own");
        if (const auto quantity = item.customData.find("q");
            message.definition && !message.isOwn && quantity != item.customData.end())
            message.quantity = std::max(ValueOf<int>(quantity->second).value_or(0), 0);
        messages.push_back(std::move(message));
    }
    return messages;
}

void ClaimSupportMessage(Playfab& playfab, const SupportMessage& message, Callback<std::string> then)
{
    const Json change = {{"PlayFabId", playfab.Login() ? playfab.Login()->playerId : ""},
                         {"ItemInstance", message.item.id},
                         {"NewValue", "Claimed"},
                         {"ToUpgrade", "ItemSupport"}};
    ExecuteCloudScript(playfab, "UpdateItemInstanceCustomData", ToText(change), std::move(then));
}

namespace {

struct Key {
    std::string id;
};

struct Group {
    Key key;
    std::string name;
};

struct Groups {
    std::vector<Group> list;
};

Json KeyOf(const std::string& id) { return {{"Id", id}}; }

} // namespace

template <>
inline constexpr std::tuple form<Key>{Named{"Id", &Key::id}};

template <>
inline constexpr std::tuple form<Group>{Named{"Group", &Group::key}, Named{"GroupName", &Group::name}};

template <>
inline constexpr std::tuple form<Groups>{Named{"Groups", &Groups::list}};

void PlayfabGroups::List(const std::string& entity)
{
    Ask("ListMembership", ToText({{"Entity", KeyOf(entity)}}), [this, entity](const std::string& response) {
        for (const Group& group : ReadJson<Groups>(response).value_or(Groups()).list) {
            names[group.key.id] = group.name;
            members.emplace(entity, group.key.id);
        }
    });
}

void PlayfabGroups::Create(const std::string& name, const std::string& entity)
{
    Ask("CreateGroup", ToText({{"GroupName", name}, {"Entity", KeyOf(entity)}}),
        [this, entity](const std::string& response) {
            const Group group = ReadJson<Group>(response).value_or(Group());
            spdlog::info("Group Created: {} - {}", group.name, group.key.id);
            names[group.key.id] = group.name;
            members.emplace(entity, group.key.id);
        });
}

void PlayfabGroups::Delete(const std::string& group)
{
    Ask("DeleteGroup", ToText({{"Group", KeyOf(group)}}), [this, group](const std::string&) {
        spdlog::info("Group Deleted: {}", group);
        names.erase(group);
        std::erase_if(members, [&group](const auto& member) { return member.second == group; });
    });
}

void PlayfabGroups::Invite(const std::string& group, const std::string& entity)
{
    const std::string both = ToText({{"Group", KeyOf(group)}, {"Entity", KeyOf(entity)}});
    Ask("InviteToGroup", both, [this, both, group, entity](const std::string&) {
        Ask("AcceptGroupInvitation", both, [this, group, entity](const std::string&) {
            spdlog::info("Entity Added to Group: {} to {}", entity, group);
            members.emplace(entity, group);
        });
    });
}

void PlayfabGroups::Apply(const std::string& group, const std::string& entity)
{
    const std::string both = ToText({{"Group", KeyOf(group)}, {"Entity", KeyOf(entity)}});
    Ask("ApplyToGroup", both, [this, both, group, entity](const std::string&) {
        Ask("AcceptGroupApplication", both,
            [group, entity](const std::string&) { spdlog::info("Entity Added to Group: {} to {}", entity, group); });
    });
}

void PlayfabGroups::Kick(const std::string& group, const std::string& entity)
{
    Ask("RemoveMembers", ToText({{"Group", KeyOf(group)}, {"Members", Json::array({KeyOf(entity)})}}),
        [this, group, entity](const std::string&) {
            spdlog::info("Entity kicked from Group: {} to {}", entity, group);
            members.erase({entity, group});
        });
}

void PlayfabGroups::Ask(const char* act, const std::string& json, std::function<void(const std::string&)> then)
{
    playfab.Call(std::string("Group/") + act, json,
                 [act, then = std::move(then)](const Response<std::string>& response) {
                     if (response)
                         then(*response);
                     else
                         spdlog::error("{} failed: {}", act, response.failure.message);
                 });
}
