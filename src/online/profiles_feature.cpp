#include "app/app.h"
#include "collection/shelf.h"
#include "ecs/feature.h"
#include "online/components.h"
#include "online/features.h"
#include "online/player_profile.h"
#include "online/realtime/client.h"
#include "player/components.h"
#include "progression/ladder.h"
#include "weapons/weapon_service.h"

namespace {

PlayerPropertySpots OwnProfile(App& app)
{
    const Entity player = app.core.Holder<MainPlayer>();
    const auto worn = [&](const char* store) { return WornOf(app.economy, store).key; };
    std::map<ShipSkin, std::string> skins;
    for (const ShipKind& ship : shipKinds)
        skins[ship.skin] = LookOf(WornOf(app.economy, ship.store));
    return {
        .username = player.Has<PlayerUsername>() ? player.Get<PlayerUsername>().value : "",
        .level = LevelOf(app.economy),
        .titleKey = worn("profileTitleItem"),
        .avatarKey = worn("profileAvatarItem"),
        .frameKey = worn("profileFrameItem"),
        .shipSkins = std::move(skins),
        .weapons = app.weapons.GetEquippedWeaponsKeys(),
    };
}

void ShowOwnProfile_Welcomed_System(App& app, const Entities&)
{
    const Entity profile = ProfileOf(app, data::PlayerPropertyOwner::Self);
    profile.Replace<PlayerPropertyUserID>(app.realtime.UserId());
    profile.Replace<PlayerPropertySpot>(OwnProfile(app));
}

void SendOwnProfile_JoinedRoom_System(App& app, const Entities&)
{
    if (!app.realtime.IsOffline())
        app.realtime.SetPlayerProperties(ToProperties(OwnProfile(app)));
}

/// Reads the whole profile each time, because its properties can arrive separately.
void ShowOpponentsProfile_PlayersOfRoom_System(App& app, const Entities&)
{
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (!room)
        return;
    for (const realtime::Player& player : room->players) {
        if (player.isLocal)
            continue;
        const Entity profile = ProfileOf(app, data::PlayerPropertyOwner::NonSelf);
        const bool isKnown = profile == app.game.Find<PlayerPropertyUserID>(player.userId);
        PlayerPropertySpots shown = isKnown ? profile.Get<PlayerPropertySpot>().value : PlayerPropertySpots();
        for (const auto& [key, text] : player.properties)
            ReadProperty(shown, key, text);
        profile.Replace<PlayerPropertyUserID>(player.userId);
        profile.Replace<PlayerPropertySpot>(std::move(shown));
    }
}

} // namespace

Feature ProfilesFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<ShowOwnProfile_Welcomed_System>(game.Added<OnWelcomed>())
        .On<SendOwnProfile_JoinedRoom_System>(game.Added<OnJoinedRoom>())
        .On<ShowOpponentsProfile_PlayersOfRoom_System>(game.Added<OnJoinedRoom>(), game.Added<OnPlayerEnteredRoom>(),
                                                       game.Added<PlayerPropertiesThatChanged>());
}
