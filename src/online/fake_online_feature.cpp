#include "app/app.h"
#include "app/components.h"
#include "app/data_files.h"
#include "app/save_store.h"
#include "collection/shelf.h"
#include "ecs/feature.h"
#include "match/match_flow.h"
#include "online/components.h"
#include "online/fake_opponents.h"
#include "online/features.h"
#include "online/player_profile.h"
#include "online/realtime/client.h"
#include "player/saved_keys.h"
#include "progression/components.h"
#include "weapons/components.h"
#include "weapons/weapon_service.h"

namespace {

void LoadFakeOpponents_System(App& app, const Entities&)
{
    app.core.Replace<FakeOnlinePlayerDataSet>(ReadFakeOpponents(DataFiles().at("opponents")));
}

/// The skins for a profile's items. Unknown items are shown with the first skin.
std::map<ShipSkin, std::string> GetShipSkins(App& app, const std::vector<std::string>& items)
{
    std::map<ShipSkin, std::string> skins;
    for (std::size_t ship = 0; ship < std::min(items.size(), shipKinds.size()); ++ship) {
        const auto* item = app.economy.catalog.Find<data::InventoryItemDefinition>(items[ship]);
        skins[ShipSkin(ship)] = item ? LookOf(*item) : std::string(firstLook);
    }
    return skins;
}

void ShowOpponent(App& app, const FakeOnlinePlayerData& opponent)
{
    const Entity profile = ProfileOf(app, data::PlayerPropertyOwner::NonSelf);
    profile.Replace<WeaponListPlayerProperty>(opponent.weapons);
    profile.Replace<PlayerPropertySpot>(PlayerPropertySpots{
        .username = opponent.username,
        .level = opponent.level,
        .titleKey = opponent.titleKey,
        .avatarKey = opponent.avatarKey,
        .frameKey = opponent.frameKey,
        .shipSkins = GetShipSkins(app, opponent.shipSkins),
        .weapons = opponent.weapons,
    });
}

/// When returning to a match, the opponent is the same as before.
void MakeFakeOpponent_JoinedRoom_System(App& app, const Entities&)
{
    if (!app.realtime.IsOffline())
        return;
    if (app.matchFlow.IsRestoring())
        if (const auto known = ParseFakeOpponent(app.save.GetString(SavedKeys::OfflinePlayerProperties, "")))
            return ShowOpponent(app, *known);
    const int islandId = app.core.Has<SelectedIslandID>() ? app.core.Get<SelectedIslandID>().value : 0;
    const FakeOnlinePlayerData opponent = ChooseFakeOpponent(app.core.Get<FakeOnlinePlayerDataSet>().value, islandId,
                                                             app.weapons.GetRequiredWeaponsAmount(), app.random);
    app.save.SetString(SavedKeys::OfflinePlayerProperties, ToJson(opponent));
    ShowOpponent(app, opponent);
}

} // namespace

Feature FakeOnlineFeature(App& app)
{
    return Feature(app).AtStart<LoadFakeOpponents_System>().On<MakeFakeOpponent_JoinedRoom_System>(
        app.game.Added<OnJoinedRoom>());
}
