#include "app/app.h"
#include "board/wire.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/room_properties.h"
#include "online/features.h"
#include "online/realtime/client.h"

namespace {

void SendShots_System(App& app, const Entities& shots)
{
    for (const Entity shot : shots)
        app.realtime.SetRoomProperties({{std::string(RoomPropertiesKey::Fire), ToJson(shot.Get<FiredTiles>().value)}});
}

} // namespace

Feature SendShotsFeature(App& app) { return Feature(app).On<SendShots_System>(app.game.Added<FiredTiles>()); }
