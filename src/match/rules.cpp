#include "match/rules.h"

#include "board/components.h"
#include "economy/save_store.h"
#include "ecs/context.h"
#include "match/components.h"
#include "online/components.h"
#include "online/room_values.h"
#include "player/player_prefs_keys.h"

bool IsRestoring(const Context& game)
{
    return game.Has<InOnlineReconnectProcess>() || game.Has<InOfflineReconnectProcess>();
}

bool IsDecided(const Context& game) { return game.Has<MatchFinished>() || game.Has<Winner>() || game.Has<Loser>(); }

Entity OpponentOf(Context& game, Entity player)
{
    return player.Has<SelfPlayer>() ? game.Holder<OtherPlayer>() : game.Holder<SelfPlayer>();
}

void ProposeLoser(Context& game, Entity loser)
{
    if (IsDecided(game) || game.Has<CandidateLoser>())
        return;
    loser.Set<CandidateLoser>();
    OpponentOf(game, loser).Set<CandidateWinner>();
}

void ProposeDeserter(Context& game, Entity deserter)
{
    ProposeLoser(game, deserter);
    if (const Entity holder = game.Holder<Turn>())
        holder.Remove<Turn>();
}

int SavedStreak(const SaveStore& save)
{
    return ParseInteger(save.GetString(PlayerPrefsKeys::PlayerStreak, "0")).value_or(0);
}
