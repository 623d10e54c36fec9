#include "app/app.h"
#include "board/lookup.h"
#include "match/components.h"
#include "weapons/features.h"
#include "weapons/placement.h"
#include "weapons/sides.h"

namespace {

template <class Side>
void AskToShowAim_System(App& app, const Entities&)
{
    const Entity request = app.game.Create();
    request.Set<ForPlayer>(!Side::isBot);
    request.Set<ForBot>(Side::isBot);
    request.Set<ShowWeaponTiles>();
}

/// On both boards: only one side aims at a time, and the other's marks end with its turn.
void CleanWeaponTilesSystem(App& app, const Entities&)
{
    for (const Entity tile : app.game.With<TileSelected>())
        tile.Clear<TileSelected>();
    for (const Entity tile : app.game.With<Center>())
        tile.Clear<Center>();
}

template <class Side>
void ShowWeaponTilesSystem(App& app, const Entities&)
{
    const Entity weapon = app.game.Holder<typename Side::InHand>();
    if (!weapon || app.game.Has<MatchFinished>())
        return;
    for (const int tile : TilesUnder(*weapon.Get<CurrentPattern>().value, weapon.Get<WeaponCenter>().value))
        GetTile<typename Side::Target>(app.game, tile).template Set<TileSelected>();
}

/// The centre, where the pattern is turned. The default weapon has nothing to turn.
void SetCenterTileSystem(App& app, const Entities&)
{
    const Entity weapon = app.game.Holder<CurrentWeapon>();
    if (weapon && !IsDefault(weapon) && !app.game.Has<MatchFinished>() && app.game.Holder<Turn>().Has<SelfPlayer>())
        GetTile<OtherPlayerTile>(app.game, weapon.Get<WeaponCenter>().value).Set<Center>();
}

} // namespace

Feature ShowWeaponsFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<AskToShowAim_System<PlayerSide>>(game.Added<WeaponCenter>().With<CurrentWeapon>(),
                                             game.Added<CurrentPattern>().With<CurrentWeapon>())
        .On<AskToShowAim_System<BotSide>>(game.Added<WeaponCenter>().With<BotCurrentWeapon>(),
                                          game.Added<CurrentPattern>().With<BotCurrentWeapon>())
        .On<CleanWeaponTilesSystem>(game.Added<Turn>(), game.Added<MatchFinished>(), game.Added<ShowWeaponTiles>())
        .On<ShowWeaponTilesSystem<PlayerSide>>(game.Added<ShowWeaponTiles>().With<ForPlayer>())
        .On<ShowWeaponTilesSystem<BotSide>>(game.Added<ShowWeaponTiles>().With<ForBot>())
        .On<SetCenterTileSystem>(game.Added<ShowWeaponTiles>().With<ForPlayer>());
}
