#include "match/commands.h"

#include "app/app.h"
#include "board/components.h"
#include "match/components.h"
#include "weapons/components.h"

void AimAt(App& app, Vector place)
{
    if (const Entity weapon = app.game.Holder<CurrentWeapon>())
        weapon.Replace<MoveWeaponByPosition>(place);
}

void NextPattern(App& app)
{
    if (const Entity tile = app.game.Holder<Center>())
        tile.Set<EnableNextPattern>();
}

void Fire(App& app) { app.game.Create().Set<FireButton>(); }

void QuitMatch(App& app)
{
    if (const Entity self = app.game.Holder<SelfPlayer>())
        app.game.Replace<SelfPlayerWantToQuiteGame>(self.Get<PlayerID>().value);
}
