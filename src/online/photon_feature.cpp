#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "app/photon_configs.h"
#include "board/components.h"
#include "board/game_config.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/features.h"
#include "match/room_properties.h"
#include "match/rules.h"
#include "match/timers.h"
#include "online/components.h"
#include "online/features.h"
#include "online/matchmaking.h"
#include "online/realtime/client.h"
#include "platform/guid.h"
#include "platform/preferences.h"
#include "platform/random.h"
#include "player/player_prefs_keys.h"

#include <algorithm>
#include <spdlog/spdlog.h>

namespace {

constexpr float SecondsForTheBot = 5; // after the wait for a person

constexpr std::string_view LookAgain = "LookAgain", ConnectAgain = "ConnectAgain";

bool IsFull(const App& app)
{
    const realtime::Room* room = app.realtime.CurrentRoom();
    return room && room->players.size() == GameConfig::PlayerCount;
}

/// In a room that others may come into.
bool IsWaiting(const App& app) { return app.realtime.IsInRoom() && !app.realtime.IsOffline() && !IsFull(app); }

void CloseRoom(App& app)
{
    app.realtime.SetVisible(false);
    app.realtime.SetOpen(false);
}

} // namespace

void LeaveRooms(App& app, std::string_view why)
{
    if (IsWaiting(app))
        CloseRoom(app);
    if (app.realtime.IsInRoom())
        app.realtime.LeaveRoom(true);
    if (!app.realtime.IsConnected())
        return;
    spdlog::info("PhotonNetwork.Disconnect() called from {}", why);
    app.realtime.Disconnect();
}

namespace {

/// What a room has to say to be joined, and says when it is made.
realtime::Properties GetHashtable(const PhotonConfigs& configs)
{
    realtime::Properties table;
    table.Set(RoomPropertiesKey::MatchStart, "False");
    if (configs.EnableDeveloperRoom) {
        table.Set("IsDeveloperRoom", "1");
        table.Set("DeveloperPool", configs.developerPool);
    }
    return table;
}

/// The id by which the rooms know this device.
std::string PhotonUserID(App& app)
{
    std::string id = app.preferences.Get(PlayerPrefsKeys::PhotonUserID).value_or("");
    const bool isBlank = std::ranges::all_of(id, [](unsigned char letter) { return std::isspace(letter); });
    if (isBlank || id == "Editor") // development builds stored this one on every device
        id = NewGuid();
    app.preferences.Set(PlayerPrefsKeys::PhotonUserID, id);
    return id;
}

/// Takes back all that is under way, the bot included, and returns to the fleet.
void EndSearch(App& app, std::string_view why)
{
    for (const std::string_view timer :
         {TimerKeys::CancelMatchMaking, TimerKeys::FakeOnlineTimer, LookAgain, ConnectAgain})
        StopTimer(app.game, timer);
    for (const Entity request : app.game.With<RequestConnectToPhoton>())
        request.Destroy();
    app.core.DestroyHolder<FakeOnlineMatch>();
    LeaveRooms(app, why);
    app.navigator.Send("Loading", "CancelMatchmaking");
}

void RequestConnectToPhoton_PlayerShipDataToPhoton_System(App& app, const Entities& fleets)
{
    const auto isHuman = [](Entity fleet) { return fleet.Get<PlayerShipDataToPhoton>().value.isHuman; };
    if (std::ranges::none_of(fleets, isHuman))
        return;
    app.game.Create().Set<RequestConnectToPhoton>();
    app.navigator.Send("Loading", "Search");
    const float wait = app.photonConfigs.fakeOnlineTimeSpanPerSecond;
    StartTimer(app.game, TimerKeys::CancelMatchMaking, wait + SecondsForTheBot);
}

void ConnectToPhoton_RequestConnectToPhoton_System(App& app, const Entities&)
{
    const std::string userId = PhotonUserID(app);
    if (app.core.Has<FakeOnlineMatch>())
        return app.realtime.StartOfflineMode(userId);
    const bool comesBack = app.game.Has<InOnlineReconnectProcess>();
    app.realtime.Connect(userId, comesBack ? app.preferences.Get(PlayerPrefsKeys::CurrentRoomServer).value_or("") : "");
}

void JoinLobby_ConnectedToMaster_System(App& app, const Entities&)
{
    if (app.realtime.IsOffline())
        app.game.Create().Set<OnJoinedLobby>(); // there is none to join
    else
        app.realtime.JoinLobby();
}

void StartMatchmaking_OnJoinedLobby_System(App& app, const Entities&)
{
    if (IsFull(app) || app.game.Has<MatchFound>())
        return; // an answer to one who is in a room: somebody came before it was closed, or the match ends
    app.realtime.LeaveRoom(false);
    const std::string room = app.preferences.Get(PlayerPrefsKeys::CurrentRoomName).value_or("");
    if (app.game.Has<InOnlineReconnectProcess>())
        app.realtime.RejoinRoom(room);
    else if (app.game.Has<InOfflineReconnectProcess>())
        app.realtime.JoinRoom(room, SavedOfflineRoom(app));
    else
        app.realtime.JoinRandomRoom(GetHashtable(app.photonConfigs), GameConfig::PlayerCount);
}

void CreateRoom_JoinRoomFailed_System(App& app, const Entities&)
{
    if (IsRestoring(app.game))
        return;
    app.realtime.CreateRoom(NewGuid(),
                            {
                                .maxPlayers = GameConfig::PlayerCount,
                                .playerLifetime = app.photonConfigs.playerTTL,
                                .emptyRoomLifetime = app.photonConfigs.emptyRoomTTL,
                                .properties = GetHashtable(app.photonConfigs),
                                .listedKeys = {"M", "0", "IsDeveloperRoom", "DeveloperPool"},
                            });
}

/// A room that the player comes back to holds a match, whoever is there.
void CreateMatchFound_PlayersOfRoom_System(App& app, const Entities&)
{
    if (app.realtime.IsInRoom() && (!IsWaiting(app) || IsRestoring(app.game)))
        app.game.Set<MatchFound>();
}

void ShowCancelButton_PlayersOfRoom_System(App& app, const Entities&)
{
    app.core.Create().Add<CancelMatchMakingButton>(IsWaiting(app) ? SwitchEnum::On : SwitchEnum::Off);
}

void DeleteUserId_AuthFailed_System(App& app, const Entities&)
{
    app.preferences.Remove(PlayerPrefsKeys::PhotonUserID);
}

/// The wait for a person runs on from room to room.
void StartFakeOnlineTimer_JoinedRoom_System(App& app, const Entities&)
{
    if (!IsWaiting(app) || IsRestoring(app.game))
        return;
    if (!app.game.Find<TimerKey>(std::string(TimerKeys::FakeOnlineTimer)))
        StartTimer(app.game, TimerKeys::FakeOnlineTimer, app.photonConfigs.fakeOnlineTimeSpanPerSecond);
    StartTimer(app.game, LookAgain, 1 + 2 * float(app.random.Unit()));
}

/// Two who begin to search at the same moment find no room, and each opens one. So who waits alone looks for a room
/// again, after a time that differs. The lobby's answer comes after everyone who entered before the room was closed.
void CloseRoom_LookAgain_System(App& app, const Entities& timers)
{
    if (!TakeTimer(app.game, timers, LookAgain) || !IsWaiting(app))
        return;
    CloseRoom(app);
    app.realtime.JoinLobby();
}

void StopFakeOnlineTimer_Disconnected_System(App& app, const Entities&)
{
    StopTimer(app.game, TimerKeys::FakeOnlineTimer);
    StopTimer(app.game, LookAgain);
}

void StopTimers_MatchFound_System(App& app, const Entities&)
{
    for (const std::string_view timer : {TimerKeys::FakeOnlineTimer, LookAgain, TimerKeys::CancelMatchMaking})
        StopTimer(app.game, timer);
}

void TriggerCancelMMTimer_GFTimerFinished_System(App& app, const Entities& timers)
{
    if (!TakeTimer(app.game, timers, TimerKeys::CancelMatchMaking))
        return;
    EndSearch(app, "TriggerCancelMMTimer_GFTimerFinished_System - matchmaking timer finished");
    app.game.Create().Set<MatchWasNotFound>();
}

void TriggersFakeOnlineMechanism_Timer_System(App& app, const Entities& timers)
{
    if (!TakeTimer(app.game, timers, TimerKeys::FakeOnlineTimer))
        return;
    // The mode changes first: it tells the end of this connection from that of a cancelled search.
    app.core.Set<FakeOnlineMatch>();
    LeaveRooms(app, "TriggersFakeOnlineMechanism");
}

/// Twice as long after each attempt. The limits of a search and of a restore end them.
float SecondsToNextAttempt(Context& game)
{
    const std::size_t attempts = game.With<RequestConnectToPhoton>().size();
    return 0.25f * float(1 << std::min<std::size_t>(attempts, 5));
}

/// A search and the way back into a match go on with another connection, whatever ended the last one.
void HandlesPhotonDisconnect_OnDisconnected_System(App& app, const Entities& disconnects)
{
    for (const Entity disconnect : disconnects)
        if (disconnect.Get<OnDisconnected>().value != realtime::DisconnectCause::DisconnectByClientLogic) {
            if (!app.game.Has<MatchFound>())
                StartTimer(app.game, ConnectAgain, SecondsToNextAttempt(app.game));
        } else if (app.core.Has<FakeOnlineMatch>()) {
            app.game.Create().Set<RequestConnectToPhoton>();
        }
}

void RequestConnectToPhoton_ConnectAgain_System(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, ConnectAgain))
        app.game.Create().Set<RequestConnectToPhoton>();
}

void CancelMatchMakingSystem(App& app, const Entities&)
{
    app.core.DestroyHolder<CancelMatchMaking>();
    if (app.game.Has<MatchFound>())
        return; // the opponent is there already
    app.core.Create().Add<CancelMatchMakingButton>(SwitchEnum::Off);
    EndSearch(app, "CancelMatchMakingSystem - cancelling matchmaking");
}

} // namespace

Feature PhotonFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<RequestConnectToPhoton_PlayerShipDataToPhoton_System>(game.Added<PlayerShipDataToPhoton>())
        .On<ConnectToPhoton_RequestConnectToPhoton_System>(game.Added<RequestConnectToPhoton>())
        .On<JoinLobby_ConnectedToMaster_System>(game.Added<OnConnectedToMaster>())
        .On<StartMatchmaking_OnJoinedLobby_System>(game.Added<OnJoinedLobby>())
        .On<CreateRoom_JoinRoomFailed_System>(game.Added<OnJoinRandomRoomFailed>())
        .On<CreateMatchFound_PlayersOfRoom_System>(game.Added<OnJoinedRoom>(), game.Added<OnPlayerEnteredRoom>())
        .On<DeleteUserId_AuthFailed_System>(game.Added<OnCustomAuthenticationFailed>())
        .On<ShowCancelButton_PlayersOfRoom_System>(game.Added<OnJoinedRoom>(), game.Added<OnPlayerEnteredRoom>())
        .On<StartFakeOnlineTimer_JoinedRoom_System>(game.Added<OnJoinedRoom>())
        .On<StopTimers_MatchFound_System>(game.Added<MatchFound>())
        .On<StopFakeOnlineTimer_Disconnected_System>(game.Added<OnDisconnected>())
        .On<HandlesPhotonDisconnect_OnDisconnected_System>(game.Added<OnDisconnected>())
        .On<CloseRoom_LookAgain_System>(game.Added<TimeOut>())
        .On<RequestConnectToPhoton_ConnectAgain_System>(game.Added<TimeOut>())
        .On<TriggerCancelMMTimer_GFTimerFinished_System>(game.Added<TimeOut>())
        .On<TriggersFakeOnlineMechanism_Timer_System>(game.Added<TimeOut>());
}

Feature CancelMatchMakingFeature(App& app)
{
    return Feature(app).On<CancelMatchMakingSystem>(app.core.Added<CancelMatchMaking>());
}
