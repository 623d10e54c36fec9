#include "match/rules.h"

#include "board/components.h"
#include "board/game_config.h"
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

bool IsRunning(Context& game)
{
    return game.With<Player, PlayerShipDataFromPhoton>().size() == GameConfig::PlayerCount && !IsDecided(game);
}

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
