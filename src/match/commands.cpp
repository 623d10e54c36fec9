#include "match/commands.h"

#include "app/app.h"
#include "board/components.h"
#include "match/components.h"
#include "match/result.h"
#include "match/room_properties.h"
#include "online/realtime/client.h"

void Fire(App& app) { app.game.Create().Set<FireButton>(); }

void QuitMatch(App& app)
{
    if (!IsRunning(app.game))
        return;
    const int self = app.game.Holder<SelfPlayer>().Get<PlayerID>().value;
    app.realtime.SetRoomProperties({{std::string(RoomPropertiesKey::QuitGame), std::to_string(self)}});
    EndMatch(app, false); // even without a connection
}
