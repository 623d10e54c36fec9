#include "app/app.h"
#include "app/components.h"
#include "app/utility.h"
#include "board/components.h"
#include "board/wire.h"
#include "ecs/feature.h"
#include "match/boards.h"
#include "match/components.h"
#include "match/result.h"
#include "match/room_properties.h"
#include "match/room_values.h"
#include "online/components.h"
#include "online/features.h"
#include "online/matchmaking.h"
#include "online/realtime/client.h"
#include "player/saved_keys.h"
#include "weapons/weapon_service.h"

#include <algorithm>

namespace {

// Data that only this device has: its player's fleet, weapons and streak, and those of the bot in a local room.

const ShipData* FleetOf(App& app, bool isHuman)
{
    for (const Entity fleet : app.game.With<PublishedFleet>())
        if (const ShipData& ships = fleet.Get<PublishedFleet>().value; ships.isHuman == isHuman)
            return &ships;
    return nullptr;
}

void PublishPlayer(App& app, int player, const ShipData* fleet, const std::vector<std::string>& weapons, int streak)
{
    if (!fleet)
        return;
    std::map<std::string, int> loads;
    for (const std::string& key : weapons)
        loads[key] = app.weapons.GetWeapon(key).startup;
    app.realtime.SetRoomProperties({{std::string(RoomPropertiesKey::Streak[player - 1]), std::to_string(streak)},
                                    {std::string(RoomPropertiesKey::WeaponsCoolDown[player - 1]), ToJson(loads)},
                                    {std::string(RoomPropertiesKey::Ships[player - 1]), ToJson(*fleet)}});
}

void PublishPlayers(App& app, const MatchFacts& match, int self)
{
    if (!match[self].fleet)
        PublishPlayer(app, self, FleetOf(app, true), app.weapons.GetEquippedWeaponsKeys(),
                      SavedNumber(app.save, SavedKeys::PlayerStreak));
    const int other = OpponentOf(self);
    if (app.realtime.IsOffline() && !match[other].fleet)
        PublishPlayer(app, other, FleetOf(app, false), app.weapons.GetBotEquippedWeaponsKeys(), 0);
}

void ShowTurn(Context& game, const OnlineTurnData& turn, double now)
{
    const Entity player = game.Find<PlayerID>(turn.playerId);
    if (!player)
        return;
    if (const Entity holder = game.Holder<Turn>(); holder && holder != player)
        EndTurn(game);
    player.Replace<TurnTimer>(SecondsLeft(turn, now));
    player.Replace<Turn>(turn.remainingActions);
}

/// The room's properties are the state of the match. Compares them with the boards to find out what to show, and what
/// this device still has to send.
void FollowRoom_RoomProperties_System(App& app, const Entities&)
{
    for (const Entity news : app.game.With<RoomPropertiesThatChanged>())
        news.Destroy();
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (!room || app.game.Has<MatchFinished>())
        return;
    const auto match = std::make_shared<const MatchFacts>(ReadMatch(room->properties));
    const Entity player = app.game.Holder<SelfPlayer>(); // exists once the boards are set up
    const int self = player ? player.Get<PlayerID>().value : match->PlayerOf(app.realtime.UserId());
    if (match->isOver && !match->loser)
        return Report(app, {.what = MatchFlow::Event::CalledOff});
    if (app.matchFlow.stage == MatchFlow::Stage::Resigning) {
        if (match->isOver)
            Report(app, {.what = match->loser == self ? MatchFlow::Event::Lost : MatchFlow::Event::Won});
        return;
    }
    if (!player) {
        if (!match->hasStarted || !self)
            return;
        Report(app, {.what = MatchFlow::Event::Began});
        PublishPlayers(app, *match, self);
    }
    if (!match->HasBothFleets())
        return;

    const Entity known = app.game.Holder<RoomMatch>();
    const bool hasTurnChanged = !known || known.Get<RoomMatch>().value->turn != match->turn;
    app.game.Replace<RoomMatch>(match);
    ShowBoards(app.game, *match, self);
    if (match->isOver)
        EndMatch(app, match->loser != self);
    else if (hasTurnChanged)
        ShowTurn(app.game, match->turn, app.realtime.ServerTime());
}

} // namespace

Feature FollowRoomFeature(App& app)
{
    return Feature(app).On<FollowRoom_RoomProperties_System>(app.game.Added<RoomPropertiesThatChanged>(),
                                                             app.game.Added<OnJoinedRoom>());
}
