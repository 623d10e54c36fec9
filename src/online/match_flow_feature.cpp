#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "app/room_settings.h"
#include "app/ui_components.h"
#include "board/components.h"
#include "board/game_config.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "online/components.h"
#include "online/features.h"
#include "online/matchmaking.h"
#include "online/realtime/client.h"
#include "online/resume_data.h"
#include "platform/preferences.h"
#include "platform/random.h"
#include "player/saved_keys.h"

#include <algorithm>

namespace {

using Event = MatchFlow::Event;

void Report_Time_System(App& app, const Entities&)
{
    if (app.matchFlow.stage != MatchFlow::Stage::Idle) // no time limits apply outside a match
        Report(app, {.what = Event::TimePassed, .seconds = app.frameTime});
}

void Report_PublishedFleet_System(App& app, const Entities& fleets)
{
    const auto isHuman = [](Entity fleet) { return fleet.Get<PublishedFleet>().value.isHuman; };
    if (std::ranges::any_of(fleets, isHuman))
        Report(app, {.what = Event::Started, .seconds = app.roomSettings.secondsUntilBot});
}

void Report_UiVisibleView_System(App& app, const Entities&)
{
    if (app.navigator.Current() == screens::MainMenu)
        Report(app, WithInterruptedMatch(app, Event::MenuShown));
}

void JoinLobby_Welcomed_System(App& app, const Entities&) { app.realtime.JoinLobby(); }

/// If two players start searching at the same moment, both find no room and create one. A player who is alone therefore
/// searches again after a random delay.
void ReportRoom(App& app)
{
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (!room)
        return; // the room has been left in the meantime
    const bool isAlone = !app.realtime.IsOffline() && room->players.size() < GameConfig::PlayerCount;
    Report(app, {.what = isAlone ? Event::Alone : Event::Together, .seconds = 1 + 4 * float(app.random.Unit())});
}

/// Handles the events in order of arrival.
void Report_RoomEvents_System(App& app, const Entities& news)
{
    for (const Entity one : news)
        if (one.Has<OnJoinedLobby>())
            Report(app, {.what = Event::InLobby});
        else if (one.Has<OnJoinRandomRoomFailed>())
            Report(app, {.what = Event::NoOpenRoom});
        else if (one.Has<OnJoinRoomFailed>())
            Report(app, {.what = Event::RoomGone});
        else if (!one.Has<OnDisconnected>())
            ReportRoom(app);
        else if (one.Get<OnDisconnected>().value != realtime::DisconnectCause::DisconnectByClientLogic &&
                 !app.realtime.IsOffline()) // the bot has joined in this frame
            Report(app, {.what = Event::ConnectionLost});
}

void DeleteUserId_AuthFailed_System(App& app, const Entities&) { app.preferences.Remove(SavedKeys::RoomUserId); }

void Report_RoomMatch_System(App& app, const Entities&) { Report(app, {.what = Event::BoardsChanged}); }

/// How long to keep showing the board until the last ship has sunk.
float SecondsToSink(Context& game)
{
    const bool isFleetSunk = game.With<SelfPlayerShip, Without<Destroyed>>().empty() ||
        game.With<OtherPlayerShip, Without<Destroyed>>().empty();
    return isFleetSunk ? 2.6f : 0; // duration of the animations: the shell flies, the ship burns and sinks
}

void Report_MatchFinished_System(App& app, const Entities&)
{
    Report(app, {.what = app.game.Has<Winner>() ? Event::Won : Event::Lost, .seconds = SecondsToSink(app.game)});
}

} // namespace

Feature MatchFlowFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .EveryFrame<Report_Time_System>()
        .On<Report_PublishedFleet_System>(game.Added<PublishedFleet>())
        .On<Report_UiVisibleView_System>(app.ui.Added<UiVisibleView>())
        .On<JoinLobby_Welcomed_System>(game.Added<OnWelcomed>())
        .On<DeleteUserId_AuthFailed_System>(game.Added<OnAuthenticationFailed>())
        // A returning player can receive the result and the match in one frame, so the result comes first. Both were
        // received in the previous frame, so they precede the news: a lost connection does not undo a result.
        .On<Report_MatchFinished_System>(game.Added<MatchFinished>())
        .On<Report_RoomMatch_System>(game.Added<RoomMatch>())
        .On<Report_RoomEvents_System>(game.Added<OnJoinedLobby>(), game.Added<OnJoinRandomRoomFailed>(),
                                      game.Added<OnJoinRoomFailed>(), game.Added<OnJoinedRoom>(),
                                      game.Added<OnPlayerEnteredRoom>(), game.Added<OnDisconnected>());
}
