#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "economy/save_store.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "online/matchmaking.h"
#include "online/room_values.h"
#include "player/player_prefs_keys.h"
#include "progression/commands.h"
#include "progression/components.h"
#include "progression/features.h"

namespace {

void SelectLastIsland_System(App& app, const Entities&)
{
    app.core.Replace<SelectedIslandID>(
        ParseInteger(app.save.GetString(PlayerPrefsKeys::SelectedIslandId, "0")).value_or(0));
}

void ChecksMapUseRequest_RequestToUseMap_System(App& app, const Entities& requests)
{
    const int island = requests.front().Get<RequestToUseMap>().mapID;
    for (const Entity request : requests)
        request.Destroy();
    GetModeLogicEntity(app).Set<OnlineMode>();
    app.core.Replace<SelectedIslandID>(island);
    app.save.SetString(PlayerPrefsKeys::SelectedIslandId, std::to_string(island));
    app.navigator.Send("GamePlay", "Start");
    IsEquippedWeaponsValid(app);
    if (app.core.Has<PlayAgainSelected>())
        app.core.Set<ResetGameContext>(); // the last match stood until it was sure that there is a next one
}

} // namespace

Feature KorvaneMapFeature(App& app)
{
    return Feature(app).AtStart<SelectLastIsland_System>().On<ChecksMapUseRequest_RequestToUseMap_System>(
        app.core.Added<RequestToUseMap>());
}
