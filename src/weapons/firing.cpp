#include "weapons/firing.h"

#include "app/app.h"
#include "board/geometry.h"
#include "match/components.h"
#include "weapons/features.h"
#include "weapons/sides.h"

/// After a special shot, no weapon is selected until the room starts the next action or the player aims again, although
/// the target stays marked.
template <class Side>
void FireWeapon(App& app)
{
    const Entity shooter = app.game.Holder<typename Side::Owner>(), weapon = app.game.Holder<typename Side::InHand>();
    const Entities tiles = app.game.With<TileSelected, typename Side::Target>();
    if (!weapon || !shooter.Has<Turn>() || shooter.Has<ShotOnItsWay>() || tiles.empty())
        return;
    if (!IsDefault(weapon)) {
        weapon.Clear<typename Side::InHand>();
        GetDefaultWeapon<Side>(app.game).template Replace<WeaponCenter>(weapon.template Get<WeaponCenter>().value);
    }
    const int sender = shooter.Get<PlayerID>().value;
    FiredTilesData shot{.receiverId = OpponentOf(sender), .senderId = sender};
    for (const Entity tile : tiles)
        shot.tilesId.push_back(tile.template Get<TileId>().value);
    app.game.Create().Add<FiredTiles>(std::move(shot));
    shooter.Set<ShotOnItsWay>();
}

template void FireWeapon<BotSide>(App& app);

namespace {

/// The room answers every shot with a new turn state.
void AnswerShot_Turn_System(App&, const Entities& players) { players.front().Clear<ShotOnItsWay>(); }

/// Firing only at tiles that were already shot at does nothing and costs no shot.
void Fire_FireButton_System(App& app, const Entities&)
{
    if (!app.game.With<TileSelected, OtherPlayerTile, Without<Destroyed>>().empty())
        FireWeapon<PlayerSide>(app);
}

} // namespace

Feature FiringFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<AnswerShot_Turn_System>(game.Added<Turn>())
        .On<Fire_FireButton_System>(game.Added<FireButton>());
}
