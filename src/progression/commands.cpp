#include "progression/commands.h"

#include "app/app.h"
#include "app/components.h"
#include "app/internet_checker.h"
#include "app/navigator.h"
#include "app/room_settings.h"
#include "app/save_store.h"
#include "app/ui_components.h"
#include "board/commands.h"
#include "player/saved_keys.h"
#include "progression/components.h"
#include "weapons/weapon_service.h"

#include <spdlog/spdlog.h>

namespace {

bool CheckEntry(App& app, int island)
{
    if (!IsOpen(app.economy, island)) {
        spdlog::error("Cannot start a match on island {}: not unlocked yet", island);
        return false;
    }
    if (app.roomSettings.needsInternet && !app.internet.IsConnected())
        app.ui.Create().Add<UiMessage>("offline");
    else if (!CanPay(app.economy, island))
        app.ui.Create().Add<UiMessage>("islandTooExpensive");
    else
        return true;
    return false;
}

} // namespace

bool Play(App& app, int island)
{
    if (!CheckEntry(app, island))
        return false;
    app.core.Replace<SelectedIslandID>(island);
    app.save.SetString(SavedKeys::SelectedIslandId, std::to_string(island));
    if (app.navigator.Current() != screens::MainMenu)
        app.core.Set<ResetGameContext>(); // the last match was kept until it was certain that a new one begins
    app.navigator.Send("GamePlay", "Start");
    return true;
}

bool PlayAgain(App& app) { return Play(app, app.core.Get<SelectedIslandID>().value); }

bool LeaveBoosters(App& app)
{
    if (!CheckEntry(app, app.core.Get<SelectedIslandID>().value))
        return false;
    app.navigator.Send("BuyBooster", "Pass");
    return true;
}

bool LeaveWeapons(App& app)
{
    if (!app.weapons.HasEnoughEquippedWeapons())
        return false;
    DealFleet(app);
    app.navigator.Send("Weapon", "ShowBoardSetUp");
    return true;
}
