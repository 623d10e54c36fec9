#include "match/commands.h"

#include "app/app.h"
#include "board/components.h"
#include "match/components.h"
#include "match/result.h"
#include "match/rules.h"
#include "online/realtime/client.h"
#include "online/room_properties.h"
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
    if (!IsRunning(app.game))
        return;
    const int self = app.game.Holder<SelfPlayer>().Get<PlayerID>().value;
    app.realtime.SetRoomProperties({{std::string(RoomPropertiesKey::QuiteGame), std::to_string(self)}});
    EndMatch(app, false); // whatever the line does
}
