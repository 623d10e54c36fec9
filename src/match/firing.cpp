#include "app/app.h"
#include "board/components.h"
#include "board/game_config.h"
#include "board/geometry.h"
#include "bot/components.h"
#include "match/components.h"
#include "match/rules.h"
#include "match/systems.h"
#include "weapons/components.h"

namespace {

/// Whether the player has the turn, and no shot on its way that the room has not answered yet.
bool MayFire(Entity player)
{
    return player.Has<Turn>() &&
        (!player.Has<ShotsLeft>() || player.Get<ShotsLeft>().value == player.Get<Turn>().value);
}

} // namespace

/// Every shot is answered with the turn that it leaves.
void CountShots_Turn_System(App&, const Entities& players)
{
    for (const Entity player : players)
        player.Replace<ShotsLeft>(player.Get<Turn>().value);
}

/// A press at tiles that were all shot at costs nothing. Nor does one with an empty hand: after a special shot its aim
/// still stands for a moment.
void FireConfirmedSystem(App& app, const Entities&)
{
    if (!app.game.Has<CurrentWeapon>() || app.game.With<TileSelected, OtherPlayerTile, Without<Destroyed>>().empty())
        return;
    for (const Entity tile : app.game.With<TileSelected, OtherPlayerTile>())
        tile.Set<FireConfirmed>();
}

void FiredTilesSystem(App& app, const Entities& tiles)
{
    const bool isBots = tiles.front().Has<SelfPlayerTile>(); // it aims at the player's own board
    const Entity shooter = isBots ? app.game.Holder<Bot>() : app.game.Holder<SelfPlayer>();
    if (!MayFire(shooter))
        return;
    if (const Entity weapon = isBots ? app.game.Holder<BotCurrentWeapon>() : app.game.Holder<CurrentWeapon>())
        weapon.Set<WeaponUsed>();
    const int sender = shooter.Get<PlayerID>().value;
    FiredTilesData shot{.receiverId = OpponentOf(sender), .senderId = sender};
    for (const Entity tile : tiles)
        shot.tilesId.push_back(tile.Get<TileId>().value);
    app.game.Create().Add<FiredTiles>(std::move(shot));
    shooter.Replace<ShotsLeft>(shooter.Get<ShotsLeft>().value - 1);
}
