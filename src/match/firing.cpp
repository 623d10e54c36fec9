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

/// Whether the player has the turn, and actions left that are not spent on shots still on their way. After the last
/// ship has sunk, the turn goes on until the room has the result.
bool MayFire(const Context& game, Entity player)
{
    return player.Has<Turn>() && !game.Has<CandidateLoser>() &&
        (!player.Has<ShotsLeft>() || player.Get<ShotsLeft>().value > 0);
}

template <class InHand, class Shooter>
void MarkUsed(Context& game)
{
    const Entity weapon = game.Holder<InHand>();
    if (weapon && MayFire(game, game.Holder<Shooter>()))
        weapon.template Set<WeaponUsed>();
}

} // namespace

void CountShots_Turn_System(App&, const Entities& players)
{
    for (const Entity player : players) {
        const int actions = player.Get<Turn>().value;
        if (actions == GameConfig::TurnActionsCount || !player.Has<ShotsLeft>())
            player.Replace<ShotsLeft>(actions);
    }
}

void WeaponIsUsedSystem(App& app, const Entities&) { MarkUsed<CurrentWeapon, SelfPlayer>(app.game); }

void BotWeaponIsUsedSystem(App& app, const Entities&) { MarkUsed<BotCurrentWeapon, Bot>(app.game); }

void FireConfirmedSystem(App& app, const Entities&)
{
    for (const Entity tile : app.game.With<TileSelected, OtherPlayerTile>())
        tile.Set<FireConfirmed>();
}

void FiredTilesSystem(App& app, const Entities& tiles)
{
    // The bot aims at the player's own board.
    const Entity shooter =
        tiles.front().Has<OtherPlayerTile>() ? app.game.Holder<SelfPlayer>() : app.game.Holder<Bot>();
    if (!MayFire(app.game, shooter))
        return;
    const int sender = shooter.Get<PlayerID>().value;
    FiredTilesData shot{.receiverId = OpponentOf(sender), .senderId = sender};
    for (const Entity tile : tiles)
        shot.tilesId.push_back(tile.Get<TileId>().value);
    app.game.Create().Add<FiredTiles>(std::move(shot));
    shooter.Replace<ShotsLeft>(shooter.Get<ShotsLeft>().value - 1);
}
