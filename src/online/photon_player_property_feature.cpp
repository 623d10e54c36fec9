#include "app/app.h"
#include "collection/components.h"
#include "ecs/feature.h"
#include "online/components.h"
#include "online/features.h"
#include "online/player_profile.h"
#include "online/realtime/client.h"
#include "player/components.h"
#include "progression/components.h"
#include "weapons/weapon_service.h"

namespace {

/// The one text of a component, where the player has made that choice already.
template <class T>
std::string ChoiceOf(Entity player, std::string otherwise = "")
{
    if (!player.Has<T>())
        return otherwise;
    const auto& [text] = player.Get<T>();
    return text;
}

PlayerPropertySpots OwnProfile(App& app)
{
    const Entity player = app.core.Holder<MainPlayer>();
    const std::string firstSkin = "default/default_01";
    return {
        .username = ChoiceOf<PlayerUsername>(player),
        .level = app.core.Has<Level>() ? app.core.Get<Level>().value : 1,
        .titleKey = ChoiceOf<PlayerTitle>(player),
        .avatarKey = ChoiceOf<PlayerAvatar>(player),
        .frameKey = ChoiceOf<PlayerFrame>(player),
        .shipSkins = {{ShipSkin::Korvane, ChoiceOf<PlayerKorvaneSkinKey>(player, firstSkin)},
                      {ShipSkin::Submarine, ChoiceOf<PlayerSubmarineSkinKey>(player, firstSkin)},
                      {ShipSkin::Carrier, ChoiceOf<PlayerCarrierSkinKey>(player, firstSkin)},
                      {ShipSkin::Destroyer, ChoiceOf<PlayerDestroyerSkinKey>(player, firstSkin)},
                      {ShipSkin::Cruiser, ChoiceOf<PlayerCruiserSkinKey>(player, firstSkin)}},
        .weapons = app.weapons.GetEquippedWeaponsKeys(),
    };
}

void ShowOwnProfile_ConnectedToMaster_System(App& app, const Entities&)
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

/// Reads the opponent's whole profile each time: what it has not told yet arrives later, text by text.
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

Entity ProfileOf(App& app, data::PlayerPropertyOwner owner)
{
    if (const Entity profile = app.game.Find<PlayerPropertyOwner>(owner))
        return profile;
    const Entity profile = app.game.Create();
    profile.Add<PlayerPropertyOwner>(owner);
    return profile;
}

Feature PhotonPlayerPropertyFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<ShowOwnProfile_ConnectedToMaster_System>(game.Added<OnConnectedToMaster>())
        .On<SendOwnProfile_JoinedRoom_System>(game.Added<OnJoinedRoom>())
        .On<ShowOpponentsProfile_PlayersOfRoom_System>(game.Added<OnJoinedRoom>(), game.Added<OnPlayerEnteredRoom>(),
                                                       game.Added<PlayerPropertiesThatChanged>());
}
