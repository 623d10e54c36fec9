#include "reset.h"

#include "app/app.h"
#include "app/components.h"
#include "board/commands.h"
#include "match/components.h"
#include "online/matchmaking.h"

void ResetGame(App& app, std::string_view why)
{
    LeaveRooms(app, why);
    app.game.Reset();
    DealFleet(app);
    app.core.DestroyHolder<ResetGameContext>();
}
