#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "app/time_text.h"
#include "app/ui_components.h"
#include "board/game_config.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/match_facts.h"
#include "match/result.h"
#include "match/rules.h"
#include "match/timers.h"
#include "online/components.h"
#include "online/features.h"
#include "online/matchmaking.h"
#include "online/realtime/client.h"
#include "online/realtime/referee.h"
#include "platform/clock.h"
#include "platform/preferences.h"
#include "player/player_prefs_keys.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

std::string Preference(const App& app, std::string_view key) { return app.preferences.Get(key).value_or(""); }

bool IsOfflineRoom(const App& app)
{
    return Preference(app, PlayerPrefsKeys::CurrentRoomName) == realtime::Client::offlineRoom;
}

} // namespace

void SaveMatch(App& app)
{
    app.preferences.Set(PlayerPrefsKeys::PauseGameTime, ToIsoTime(app.clock.Now()));
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (!room)
        return;
    app.preferences.Set(PlayerPrefsKeys::CurrentRoomName, room->name);
    app.preferences.Set(PlayerPrefsKeys::CurrentRoomServer, app.realtime.Server());
    app.preferences.Set(PlayerPrefsKeys::PhotonUserID, app.realtime.UserId());
    if (!app.realtime.IsOffline())
        return;
    nlohmann::ordered_json properties = nlohmann::ordered_json::object();
    for (const auto& [key, value] : room->properties)
        properties[key] = value;
    app.preferences.Set(PlayerPrefsKeys::OfflineRoomProperties, properties.dump());
}

realtime::Properties SavedOfflineRoom(const App& app)
{
    const auto saved =
        nlohmann::ordered_json::parse(Preference(app, PlayerPrefsKeys::OfflineRoomProperties), nullptr, false);
    realtime::Properties table;
    if (saved.is_object())
        for (const auto& [key, value] : saved.items())
            if (value.is_string())
                table.Set(key, value.get_ref<const std::string&>());
    return table;
}

void ForgetMatch(App& app)
{
    for (const std::string_view key : {PlayerPrefsKeys::CurrentRoomName, PlayerPrefsKeys::CurrentRoomServer,
                                       PlayerPrefsKeys::OfflineRoomProperties, PlayerPrefsKeys::PauseGameTime})
        app.preferences.Remove(key);
}

namespace {

// A match is saved from its first moment and as it goes on, because a device may end the game without a word.

void SaveMatch_RoomMatch_System(App& app, const Entities&)
{
    if (!IsDecided(app.game))
        SaveMatch(app);
}

void ForgetMatch_MatchFinished_System(App& app, const Entities&) { ForgetMatch(app); }

/// A lost connection is treated like a pause of no length: the match ends here, and is found again in its room.
void LeaveMatch_Disconnected_System(App& app, const Entities& disconnects)
{
    const auto isWanted = [](Entity disconnect) {
        return disconnect.Get<OnDisconnected>().value == realtime::DisconnectCause::DisconnectByClientLogic;
    };
    if (std::ranges::all_of(disconnects, isWanted) || !app.game.Has<MatchFound>() || IsDecided(app.game))
        return;
    SaveMatch(app);
    app.core.Set<PauseInGame>();
    app.core.Set<ResetGameContext>();
}

void ReturnToMatch_GameContextResetFinished_System(App& app, const Entities&)
{
    if (!app.core.Has<PauseInGame>())
        return;
    app.core.DestroyHolder<PauseInGame>();
    app.game.Create().Set<AppStart>();
}

// Whether there is a match to come back to.

enum class WayBack {
    None,
    Open,
    OnlyTheResult, ///< the player stayed away for too long, but its room can still tell how the match ended
    Closed,
};

WayBack FindWayBack(App& app)
{
    const auto left = ParseTime(Preference(app, PlayerPrefsKeys::PauseGameTime));
    if (!left || Preference(app, PlayerPrefsKeys::CurrentRoomName).empty() ||
        Preference(app, PlayerPrefsKeys::PhotonUserID).empty() ||
        (IsOfflineRoom(app) && !ReadMatch(SavedOfflineRoom(app)).HasBothFleets()))
        return WayBack::None;
    const double away = std::chrono::duration<double>(app.clock.Now() - *left).count();
    if (away <= GameConfig::LongestAbsence)
        return WayBack::Open;
    return IsOfflineRoom(app) || away > realtime::Referee::resultLifetime ? WayBack::Closed : WayBack::OnlyTheResult;
}

void Fail(App& app, ReconnectFailCause cause) { app.game.Create().Add<ReconnectFailed>(cause); }

/// Who was in the match a moment ago is led back at once; otherwise the main menu asks.
void IsReconnectPossible_AppStart_System(App& app, const Entities&)
{
    const auto screensOfMatch = {screens::MatchMaking, screens::MatchFound, screens::GameBoard};
    if (std::ranges::count(screensOfMatch, app.navigator.Current()) == 0)
        return;
    const WayBack way = FindWayBack(app);
    if (way == WayBack::Open || way == WayBack::OnlyTheResult)
        app.game.Set<StartReconnect>();
    else // without a trace it had not begun
        Fail(app, way == WayBack::None ? ReconnectFailCause::Disconnected : ReconnectFailCause::RoomDoesntExist);
}

/// Once a failure has been read, the menu counts as shown anew.
void ShowReconnectPopUp_MainMenuIsShown_System(App& app, const Entities&)
{
    if (app.navigator.Current() != screens::MainMenu || app.game.Has<StartReconnect>())
        return;
    switch (FindWayBack(app)) {
    case WayBack::None:
        return;
    case WayBack::Open:
        app.game.Create().Set<ShowReconnectPopUp>();
        return app.navigator.Send("Reconnect", "ShowPopUp");
    case WayBack::OnlyTheResult:
        return app.game.Set<StartReconnect>();
    case WayBack::Closed:
        return Fail(app, ReconnectFailCause::RoomDoesntExist);
    }
}

// Coming back into the room. There the match stands as its table says, as for anybody who never left.

void ReconnectMode_StartReconnect_System(App& app, const Entities&)
{
    for (const Entity question : app.game.With<ShowReconnectPopUp>())
        question.Destroy();
    StartTimer(app.game, TimerKeys::CancelReconnect, GameConfig::CancelReconnectDuration);
    app.core.DestroyHolder<FakeOnlineMatch>();
    if (IsOfflineRoom(app)) {
        app.core.Set<FakeOnlineMatch>();
        app.game.Set<InOfflineReconnectProcess>();
    } else {
        app.game.Set<InOnlineReconnectProcess>();
    }
    app.game.Create().Set<RequestConnectToPhoton>();
    app.navigator.Send("Reconnect", "Loading");
}

// The ways in which it fails. What stands of the match goes with the reset.

/// A room that is gone while the player could still come back went with its server: nobody loses for that.
void ReconnectFailed_OnJoinRoomFailed_System(App& app, const Entities&)
{
    if (IsRestoring(app.game))
        Fail(app,
             FindWayBack(app) == WayBack::Open ? ReconnectFailCause::Disconnected
                                               : ReconnectFailCause::RoomDoesntExist);
}

void ReconnectFailed_CancelReconnectTimer_System(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, TimerKeys::CancelReconnect) && IsRestoring(app.game))
        Fail(app, ReconnectFailCause::Disconnected_DontCleanUpPrefs);
}

void ReconnectFailed_System(App& app, const Entities& failures)
{
    const ReconnectFailCause cause = failures.front().Get<ReconnectFailed>().value;
    if (cause == ReconnectFailCause::RoomDoesntExist)
        LoseFromAfar(app);
    if (cause != ReconnectFailCause::Disconnected_DontCleanUpPrefs)
        ForgetMatch(app);
    app.core.Set<ResetGameContext>();
    app.navigator.Send("Reconnect", "Failed");
}

/// Who does not come back has lost.
void CancelReconnect_System(App& app, const Entities&)
{
    ForgetMatch(app);
    LoseFromAfar(app);
    app.core.Set<ResetGameContext>();
    app.navigator.Send("Reconnect", "ShowMainMenu");
}

} // namespace

Feature ReconnectFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<SaveMatch_RoomMatch_System>(game.Added<MatchFound>(), game.Added<RoomMatch>())
        .On<LeaveMatch_Disconnected_System>(game.Added<OnDisconnected>())
        .On<ReturnToMatch_GameContextResetFinished_System>(game.Added<GameContextResetFinished>())
        .On<IsReconnectPossible_AppStart_System>(game.Added<AppStart>())
        .On<ShowReconnectPopUp_MainMenuIsShown_System>(app.ui.Added<UiVisibleView>())
        .On<ShowReconnectPopUp_MainMenuIsShown_System>(game.Added<MainViewShowAnimationFinished>())
        .On<ReconnectMode_StartReconnect_System>(game.Added<StartReconnect>())
        .On<ReconnectFailed_OnJoinRoomFailed_System>(game.Added<OnJoinRoomFailed>())
        .On<ReconnectFailed_CancelReconnectTimer_System>(game.Added<TimeOut>())
        .On<ForgetMatch_MatchFinished_System>(game.Added<MatchFinished>())
        .On<CancelReconnect_System>(game.Added<CancelReconnect>())
        .On<ReconnectFailed_System>(game.Added<ReconnectFailed>());
}
