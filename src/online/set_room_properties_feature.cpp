#include "app/app.h"
#include "board/components.h"
#include "board/wire.h"
#include "bot/components.h"
#include "economy/save_store.h"
#include "match/components.h"
#include "match/rules.h"
#include "online/components.h"
#include "online/features.h"
#include "online/realtime/client.h"
#include "online/room_properties.h"
#include "online/room_values.h"
#include "online/systems.h"
#include "weapons/components.h"

namespace {

std::string_view KeyOf(const RoomPropertiesKey::ByPlayer& keys, Entity player)
{
    return keys.at(player.Get<PlayerID>().value - 1);
}

// What both sides share follows from the state and not from a moment, so that whoever becomes the room's owner writes
// what is still due. What the room holds already is never written again.

void SetMatchStartSystem(App& app, const Entities&)
{
    if (!app.game.Has<MatchFound>() || !SpeaksForRoom(app))
        return;
    const std::string* started = GetRoomProperty(app, RoomPropertiesKey::MatchStart);
    if (!started || *started != "True")
        SetRoomProperties(app, RoomPropertiesKey::MatchStart, "True");
}

bool IsResultDue(App& app)
{
    return app.game.Has<CandidateWinner>() && app.game.Has<CandidateLoser>() && SpeaksForRoom(app) &&
        !GetRoomProperty(app, RoomPropertiesKey::MatchFinish);
}

void WriteMatchResult(App& app)
{
    realtime::Properties result; // in one piece: half a result would end the match for nobody
    result.Set(RoomPropertiesKey::MatchFinish, "True");
    result.Set(RoomPropertiesKey::MatchWinner,
               std::to_string(app.game.Holder<CandidateWinner>().Get<PlayerID>().value));
    result.Set(RoomPropertiesKey::MatchLoser, std::to_string(app.game.Holder<CandidateLoser>().Get<PlayerID>().value));
    app.realtime.SetRoomProperties(result);
}

/// A device believes what it writes at once, also when nothing gets through any more. Before it declares a result, it
/// asks for an answer, which comes after all that led to the result has arrived: should this device fall silent now,
/// the other one comes to the same end.
void SetMatchResultSystem(App& app, const Entities&)
{
    if (!IsResultDue(app) || app.game.Has<PendingMatchFinish>())
        return;
    if (app.realtime.IsOffline())
        return WriteMatchResult(app);
    app.game.Set<PendingMatchFinish>();
    app.realtime.JoinLobby();
}

void SetMatchResult_JoinedLobby_System(App& app, const Entities&)
{
    if (!app.game.Has<PendingMatchFinish>())
        return;
    app.game.DestroyHolder<PendingMatchFinish>();
    if (IsResultDue(app))
        WriteMatchResult(app);
}

// What each side says of itself, and here also of the bot.

void SetPlayerUserIdSystem(App& app, const Entities& players)
{
    for (const Entity player : players)
        if (player.Has<SelfPlayer>())
            SetRoomProperties(app, KeyOf(RoomPropertiesKey::UserId, player), app.realtime.UserId());
        else if (player.Has<Bot>())
            SetRoomProperties(app, KeyOf(RoomPropertiesKey::UserId, player), "BotPlayer");
}

void SetPlayerStreakSystem(App& app, const Entities& players)
{
    for (const Entity player : players)
        if (player.Has<SelfPlayer>())
            SetRoomProperties(app, KeyOf(RoomPropertiesKey::Streak, player), std::to_string(SavedStreak(app.save)));
}

void SetShipSystem(App& app, const Entities& players)
{
    for (const Entity player : players)
        for (const Entity fleet : app.game.With<PlayerShipDataToPhoton>()) {
            const ShipData& ships = fleet.Get<PlayerShipDataToPhoton>().value;
            if (ships.isHuman == player.Has<SelfPlayer>())
                SetRoomProperties(app, KeyOf(RoomPropertiesKey::Ships, player), ToJson(ships));
        }
}

void SetWeaponsCoolDownSystem(App& app, const Entities& players)
{
    for (const Entity player : players)
        SetRoomProperties(app, KeyOf(RoomPropertiesKey::WeaponsCoolDown, player),
                          ToJson(player.Get<WeaponsDataToPhoton>().value));
}

void SetWeaponsDisabledSystem(App& app, const Entities& players)
{
    for (const Entity player : players)
        SetRoomProperties(app, RoomPropertiesKey::DisableWeapons, std::to_string(player.Get<PlayerID>().value));
}

void SetPlayerQuiteGameSystem(App& app, const Entities& quits)
{
    if (!IsDecided(app.game))
        SetRoomProperties(app, RoomPropertiesKey::QuiteGame,
                          std::to_string(quits.front().Get<SelfPlayerWantToQuiteGame>().value));
}

// A shot, and with it all tiles of that board that were ever shot at.

void SetFiredTilesSystem(App& app, const Entities& shots)
{
    for (const Entity shot : shots) {
        const FiredTilesData& fired = shot.Get<FiredTiles>().value;
        const std::string_view key = RoomPropertiesKey::DestroyedTiles.at(fired.receiverId - 1);
        const std::string* text = GetRoomProperty(app, key);
        std::vector<int> tiles = text ? ParseTiles(*text).value_or(std::vector<int>()) : std::vector<int>();
        tiles.insert(tiles.end(), fired.tilesId.begin(), fired.tilesId.end());

        realtime::Properties changes;
        changes.Set(RoomPropertiesKey::Fire, ToJson(fired));
        changes.Set(key, ToJson(tiles));
        app.realtime.SetRoomProperties(changes);
    }
}

/// While a match is being restored, this device has nothing of its own to say.
template <System* system>
void Publish(App& app, const Entities& entities)
{
    if (!IsRestoring(app.game))
        system(app, entities);
}

} // namespace

Feature SetRoomPropertiesFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<Publish<SetTurn_DecreaseTurn_System>>(game.Added<DecreseTurn>())
        .On<Publish<SetTurn_ChangeTurn_System>>(game.Added<ChangeTurn>())
        .EveryFrame<SetTurn_Due_System>()
        .EveryFrame<SetMatchStartSystem>()
        .On<Publish<SetPlayerUserIdSystem>>(game.Added<PlayerID>())
        .On<Publish<SetPlayerStreakSystem>>(game.Added<PlayerID>())
        .On<Publish<SetShipSystem>>(game.Added<PlayerID>())
        .On<Publish<SetFiredTilesSystem>>(game.Added<FiredTiles>())
        .On<Publish<SetWeaponsCoolDownSystem>>(game.Added<WeaponsDataToPhoton>())
        .On<Publish<SetWeaponsDisabledSystem>>(game.Added<DisableUntilNextRoundToPhoton>())
        .On<SetTurnSystem>(game.Added<SetTurn>())
        .On<SetMatchResult_JoinedLobby_System>(game.Added<OnJoinedLobby>())
        .EveryFrame<SetMatchResultSystem>()
        .On<Publish<SetPlayerQuiteGameSystem>>(game.Added<SelfPlayerWantToQuiteGame>());
}
