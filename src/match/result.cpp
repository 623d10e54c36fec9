#include "match/result.h"

#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "match/components.h"

bool IsRunning(const Context& game) { return game.Has<RoomMatch>() && !game.Has<MatchFinished>(); }

void EndTurn(Context& game)
{
    const Entity holder = game.Holder<Turn>();
    if (!holder)
        return;
    holder.Remove<Turn>();
    if (holder.Has<TurnTimer>())
        holder.Remove<TurnTimer>();
}

void EndMatch(App& app, bool isWon)
{
    const Entity self = app.game.Holder<SelfPlayer>();
    EndTurn(app.game);
    app.game.Set<MatchFinished>();
    if (isWon)
        self.Set<Winner>();
    else
        self.Set<Loser>();
}
