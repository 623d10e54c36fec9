#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "board/game_config.h"
#include "board/geometry.h"
#include "board/wire.h"
#include "match/components.h"
#include "online/components.h"
#include "online/first_turn.h"
#include "online/realtime/client.h"
#include "online/room_properties.h"
#include "online/systems.h"
#include "platform/clock.h"
#include "platform/random.h"

namespace {

int StreakOf(App& app, int playerId)
{
    const Entity player = app.game.Find<PlayerID>(playerId);
    return player && player.Has<PlayerStreak>() ? player.Get<PlayerStreak>().value : 0;
}

// A turn counts its time on a clock that all devices of its room share.

struct OnlineRoom {
    using Cached = CachedTurnOnline;
    using Record = OnlineTurnData;

    static double Now(App& app) { return app.realtime.ServerTime(); }
    static auto Parse(std::string_view text) { return ParseOnlineTurnData(text); }
    static int FirstPlayer(App& app) { return DrawFirstPlayer(StreakOf(app, 1), StreakOf(app, 2), app.random); }
};

struct OfflineRoom {
    using Cached = CachedTurnOffline;
    using Record = OfflineTurnData;

    static auto Now(App& app) { return app.clock.Now(); }
    static auto Parse(std::string_view text) { return ParseOfflineTurnData(text); }
    static int FirstPlayer(App& app) { return ChooseFirstPlayer(StreakOf(app, 1), app.random); }
};

void Ask(App& app, SetTurnReason reason) { app.game.Create().Add<SetTurn>(reason); }

template <class Room>
void AddTurn(App& app)
{
    const Entity cached = app.game.Holder<typename Room::Cached>();
    if (!cached || app.game.Has<MatchFinished>())
        return;
    const TurnNow turn = ProcessTurnData(cached.Get<typename Room::Cached>().value, Room::Now(app));
    const Entity player = app.game.Find<PlayerID>(turn.playerId);
    if (turn.ranOut)
        return Ask(app, SetTurnReason::AfterReconnect);
    if (!player)
        return;

    if (const Entity holder = app.game.Holder<Turn>())
        holder.Remove<Turn>();
    if (const Entity holder = app.game.Holder<TurnTimer>()) {
        holder.Remove<TurnTimer>();
        holder.Clear<TimeOut>();
    }
    player.Add<Turn>(turn.remainingActions);
    player.Add<TurnTimer>(turn.secondsLeft);
    cached.Destroy();
    NoteRestored(app, RoomPropertiesKey::Turn);
}

/// Nothing when the request has lost its ground: the player whose turn it was has quit.
template <class Room>
std::optional<typename Room::Record> NextTurn(App& app, SetTurnReason reason)
{
    using Record = typename Room::Record;
    const auto now = Room::Now(app);
    const std::string* text = GetRoomProperty(app, RoomPropertiesKey::Turn);
    if (!text)
        return Record{{Room::FirstPlayer(app), GameConfig::TurnActionsCount}, now};

    if (reason == SetTurnReason::AfterReconnect) {
        const Entity cached = app.game.Holder<typename Room::Cached>();
        if (!cached)
            return std::nullopt;
        const TurnNow turn = ProcessTurnData(cached.Get<typename Room::Cached>().value, now);
        return Record{{turn.playerId, turn.remainingActions}, now};
    }

    const Entity holder = app.game.Holder<Turn>();
    if (!holder)
        return std::nullopt;
    if (reason != SetTurnReason::DecreaseTurn)
        return Record{{OpponentOf(holder.Get<PlayerID>().value), GameConfig::TurnActionsCount}, now};
    std::optional<Record> turn = Room::Parse(*text);
    if (turn)
        turn->remainingActions = holder.Get<Turn>().value - 1;
    return turn;
}

template <class Room>
void WriteTurns(App& app, const Entities& requests)
{
    for (const Entity request : requests)
        if (const auto turn = NextTurn<Room>(app, request.Get<SetTurn>().value))
            SetRoomProperties(app, RoomPropertiesKey::Turn, ToJson(*turn));
}

} // namespace

void AddTurn_CachedTurn_System(App& app, const Entities&)
{
    if (app.realtime.IsOffline())
        AddTurn<OfflineRoom>(app);
    else
        AddTurn<OnlineRoom>(app);
}

void SetTurn_DecreaseTurn_System(App& app, const Entities&) { Ask(app, SetTurnReason::DecreaseTurn); }

void SetTurn_ChangeTurn_System(App& app, const Entities&) { Ask(app, SetTurnReason::ChangeTurn); }

void SetTurn_Due_System(App& app, const Entities&)
{
    // A turn is asked for once, and the room may have no owner then who could answer. Whoever is owner now looks.
    if (!SpeaksForRoom(app) || !app.game.Has<MatchStarted>() || !app.game.With<SetTurn>().empty())
        return;
    const Entity holder = app.game.Holder<Turn>();
    if (holder && holder.Has<TimeOut>())
        Ask(app, SetTurnReason::ChangeTurn);
    else if (app.game.Has<CachedTurnOnline>() || app.game.Has<CachedTurnOffline>())
        Ask(app, SetTurnReason::AfterReconnect);
    else if (!GetRoomProperty(app, RoomPropertiesKey::Turn) && !app.game.With<GameBoardShowAnimationFinished>().empty())
        Ask(app, SetTurnReason::MatchStart);
}

void SetTurnSystem(App& app, const Entities& requests)
{
    if (!app.realtime.IsOwner() || app.game.Has<MatchFinished>())
        return;
    if (app.realtime.IsOffline())
        WriteTurns<OfflineRoom>(app, requests);
    else
        WriteTurns<OnlineRoom>(app, requests);
}
