#include "online/commands.h"

#include "app/app.h"
#include "app/components.h"
#include "online/components.h"

void CancelSearch(App& app) { app.core.Set<CancelMatchMaking>(); }
void ReturnToMatch(App& app) { app.game.Set<StartReconnect>(); }
void GiveReturnUp(App& app) { app.game.Set<CancelReconnect>(); }
