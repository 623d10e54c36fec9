#include "app/app.h"
#include "board/lookup.h"
#include "board/placement.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/match_flow.h"
#include "match/room_values.h"
#include "online/components.h"
#include "online/features.h"
#include "online/realtime/client.h"
#include "online/room_callbacks.h"
#include "weapons/components.h"

namespace {

void SendAim_System(App& app, const Entities&)
{
    if (const Entity weapon = app.game.Holder<CurrentWeapon>())
        app.realtime.SendEvent(
            RoomEventCodes::Selected,
            ToJson(TilesUnder(*weapon.Get<CurrentPattern>().value, weapon.Get<WeaponCenter>().value)));
}

/// If several updates arrived in one frame, shows the last one.
void ShowOpponentsAim_System(App& app, const Entities& aims)
{
    for (const Entity tile : app.game.With<SelfPlayerTile, TileSelected>())
        tile.Clear<TileSelected>();
    const Entity self = app.game.Holder<SelfPlayer>();
    if (!self || self.Has<Turn>() || app.matchFlow.IsRestoring())
        return;
    for (const int id : aims[aims.size() - 1].Get<ShowNewSelectedTiles>().value)
        if (const Entity tile = GetTile<SelfPlayerTile>(app.game, id))
            tile.Set<TileSelected>();
}

} // namespace

Feature AimPreviewFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<SendAim_System>(game.Added<WeaponCenter>().With<CurrentWeapon>())
        .On<ShowOpponentsAim_System>(game.Added<ShowNewSelectedTiles>());
}
