#include "progression/commands.h"

#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "progression/components.h"
#include "weapons/components.h"

void CheckSelectedIsland(App& app)
{
    const int island = app.core.Get<SelectedIslandID>().value;
    const Entity request = app.core.Create();
    request.Add<RequestToUseMap>(island);
    request.Set<CheckInternetConnection>();
    request.Set<BoosterPassCheck>();
}

void PlayAgain(App& app) { app.core.Set<PlayAgainSelected>(); }

void IsEquippedWeaponsValid(App& app) { app.game.Create().Set<CheckEquippedWeaponsNumber>(); }

void GoToShop(App& app)
{
    app.core.Set<ResetGameContext>();
    app.navigator.Send("Landing", "Menu");
}

void GoToShopNotEnoughCoin(App& app) { app.navigator.Send("Landing", "Shop"); }
