#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "match/components.h"
#include "match/features.h"
#include "match/rules.h"
#include "match/timers.h"
#include "online/components.h"
#include "online/photon_configs.h"
#include "online/realtime/client.h"

#include <algorithm>

namespace {

void StartWait(App& app)
{
    const std::chrono::duration<float> wait = app.photonConfigs.emptyRoomTTL;
    StartTimer(app.game, TimerKeys::PlayerLeftRoom, wait.count());
}

/// In a room that holds a match. An opponent whose seat has run out is no longer listed there.
bool IsOpponentAway(const App& app)
{
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (!room || app.realtime.IsOffline())
        return false;
    return std::ranges::any_of(room->players, &realtime::Player::isInactive) ||
        (room->players.size() == 1 && IsRestoring(app.game));
}

void StartPlayerLeftTimer_PlayerLeftRoom_System(App& app, const Entities&)
{
    if (!IsDecided(app.game))
        StartWait(app);
}

void StartPlayerLeftTimer_SelfJoinedRoom_System(App& app, const Entities&)
{
    if (IsOpponentAway(app))
        StartWait(app);
    else
        StopTimer(app.game, TimerKeys::PlayerLeftRoom);
}

void DestroyPlayerLeftTimer_System(App& app, const Entities&) { StopTimer(app.game, TimerKeys::PlayerLeftRoom); }

void TriggerWin_PlayerLeftTimeout_System(App& app, const Entities& timers)
{
    const Entity opponent = app.game.Holder<OtherPlayer>();
    if (!TakeTimer(app.game, timers, TimerKeys::PlayerLeftRoom) || !opponent || IsDecided(app.game))
        return;
    ProposeDeserter(app.game, opponent);
    app.game.Set<DisConnectWin>();
}

} // namespace

Feature OpponentLeftFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<StartPlayerLeftTimer_PlayerLeftRoom_System>(game.Added<OnPlayerLeftRoom>())
        .On<StartPlayerLeftTimer_SelfJoinedRoom_System>(game.Added<OnJoinedRoom>())
        .On<DestroyPlayerLeftTimer_System>(game.Added<OnPlayerEnteredRoom>(), game.Added<MatchFinished>())
        .On<TriggerWin_PlayerLeftTimeout_System>(game.Added<TimeOut>());
}
