#include "app/app.h"
#include "board/lookup.h"
#include "board/placement.h"
#include "match/components.h"
#include "weapons/features.h"
#include "weapons/sides.h"

namespace {

/// Clears both boards. Only one side aims at a time, and its marks end with its turn.
void ClearAim_System(App& app, const Entities&)
{
    for (const Entity tile : app.game.With<TileSelected>())
        tile.Clear<TileSelected>();
    for (const Entity tile : app.game.With<Center>())
        tile.Clear<Center>();
}

/// For the player, also marks the centre, around which the pattern rotates. The default weapon cannot be rotated.
template <class Side>
void ShowAim_System(App& app, const Entities& weapons)
{
    if (app.game.Has<MatchFinished>() || !app.game.Holder<typename Side::Owner>().template Has<Turn>())
        return;
    const Entity weapon = weapons.front();
    const int center = weapon.Get<WeaponCenter>().value;
    for (const int tile : TilesUnder(*weapon.Get<CurrentPattern>().value, center))
        GetTile<typename Side::Target>(app.game, tile).template Set<TileSelected>();
    if (!Side::isBot && !IsDefault(weapon))
        GetTile<typename Side::Target>(app.game, center).template Set<Center>();
}

} // namespace

Feature AimFeature(App& app)
{
    Context& game = app.game;
    const Trigger playerAims = game.Added<WeaponCenter>().With<CurrentWeapon>();
    const Trigger botAims = game.Added<WeaponCenter>().With<BotCurrentWeapon>();
    return Feature(app)
        .On<ClearAim_System>(game.Added<Turn>(), game.Added<MatchFinished>(), playerAims, botAims)
        .On<ShowAim_System<PlayerSide>>(playerAims)
        .On<ShowAim_System<BotSide>>(botAims);
}
