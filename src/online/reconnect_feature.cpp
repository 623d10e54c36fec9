#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "app/time_text.h"
#include "board/game_config.h"
#include "board/lookup.h"
#include "economy/save_store.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/rules.h"
#include "match/timers.h"
#include "online/components.h"
#include "online/features.h"
#include "online/matchmaking.h"
#include "online/photon_callbacks_service.h"
#include "online/photon_configs.h"
#include "online/realtime/client.h"
#include "online/room_properties.h"
#include "online/room_values.h"
#include "platform/clock.h"
#include "platform/preferences.h"
#include "player/player_prefs_keys.h"
#include "ui/components.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

constexpr std::string_view OfflineRoom = "offline room";

std::string Preference(const App& app, std::string_view key) { return app.preferences.Get(key).value_or(""); }

} // namespace

void SaveMatch(App& app)
{
    if (IsRestoring(app.game))
        return;
    const realtime::Room* room = app.realtime.CurrentRoom();
    app.preferences.Set(PlayerPrefsKeys::PauseGameTime, ToIsoTime(app.clock.Now()));
    if (!room)
        return;
    app.preferences.Set(PlayerPrefsKeys::CurrentRoomName, room->name);
    app.preferences.Set(PlayerPrefsKeys::PhotonUserID, app.realtime.UserId());
    if (!app.realtime.IsOffline())
        return;
    nlohmann::ordered_json properties = nlohmann::ordered_json::object();
    for (const auto& [key, value] : room->properties)
        properties[key] = value;
    app.preferences.Set(PlayerPrefsKeys::OfflineRoomProperties, properties.dump());
}

void ForgetMatch(App& app)
{
    for (const std::string_view key :
         {PlayerPrefsKeys::CurrentRoomName, PlayerPrefsKeys::OfflineRoomProperties, PlayerPrefsKeys::PauseGameTime})
        app.preferences.Remove(key);
}

namespace {

// A match is saved as it goes on, because a device may end the game without a word.

void SaveMatch_Turn_System(App& app, const Entities&)
{
    if (IsRunning(app.game))
        SaveMatch(app);
}

void ForgetMatch_MatchFinished_System(App& app, const Entities&) { ForgetMatch(app); }

/// A lost connection is treated like a pause of no length: the match ends here, and is found again in its room.
void LeaveMatch_Disconnected_System(App& app, const Entities& disconnects)
{
    const auto isWanted = [](Entity disconnect) {
        return disconnect.Get<OnDisconnected>().value == realtime::DisconnectCause::DisconnectByClientLogic;
    };
    const bool isHalfRestored = IsRestoring(app.game) && app.game.Has<MatchFound>();
    if (std::ranges::all_of(disconnects, isWanted) || !(IsRunning(app.game) || isHalfRestored))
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

enum class WayBack { None, Closed, Open };

WayBack FindWayBack(App& app)
{
    const auto left = ParseTime(Preference(app, PlayerPrefsKeys::PauseGameTime));
    if (!left || Preference(app, PlayerPrefsKeys::CurrentRoomName).empty() ||
        Preference(app, PlayerPrefsKeys::PhotonUserID).empty())
        return WayBack::None;
    return app.clock.Now() - *left > app.photonConfigs.emptyRoomTTL ? WayBack::Closed : WayBack::Open;
}

/// Who was in the match a moment ago is led back at once; otherwise the main menu asks.
void IsReconnectPossible_AppStart_System(App& app, const Entities&)
{
    const auto screensOfMatch = {screens::MatchMaking, screens::MatchFound, screens::GameBoard};
    if (std::ranges::count(screensOfMatch, app.navigator.Current()) == 0)
        return;
    if (FindWayBack(app) == WayBack::Open)
        app.game.Set<StartReconnect>();
    else
        app.game.Create().Add<ReconnectFailed>(ReconnectFailCause::RoomDoesntExist);
}

/// Once a failure has been read, the menu counts as shown anew.
void ShowReconnectPopUp_MainMenuIsShown_System(App& app, const Entities&)
{
    if (app.navigator.Current() != screens::MainMenu || FindWayBack(app) != WayBack::Open)
        return;
    app.game.Create().Set<ShowReconnectPopUp>();
    app.navigator.Send("Reconnect", "ShowPopUp");
}

// Coming back: into the room, then through all that it holds.

void ReconnectMode_StartReconnect_System(App& app, const Entities&)
{
    for (const Entity question : app.game.With<ShowReconnectPopUp>())
        question.Destroy();
    StartTimer(app.game, TimerKeys::CancelReconnect, GameConfig::CancelReconnectDuration);
    app.core.DestroyHolder<ModeLogic>();
    if (Preference(app, PlayerPrefsKeys::CurrentRoomName) == OfflineRoom) {
        GetModeLogicEntity(app).Set<FakeOnlineMatch>();
        app.game.Set<InOfflineReconnectProcess>();
    } else {
        app.game.Set<InOnlineReconnectProcess>();
    }
    app.game.Create().Set<RequestConnectToPhoton>();
    app.navigator.Send("Reconnect", "Loading");
}

/// The room on this device is empty after a restart. False when nothing was saved for it.
bool FillOfflineRoom(App& app)
{
    const std::string text = Preference(app, PlayerPrefsKeys::OfflineRoomProperties);
    const auto saved = nlohmann::ordered_json::parse(text, nullptr, false);
    realtime::Properties properties;
    if (saved.is_object())
        for (const auto& [key, value] : saved.items())
            if (value.is_string())
                properties.Set(key, value.get_ref<const std::string&>());
    app.realtime.SetRoomProperties(properties);
    return !properties.empty();
}

/// The player whose weapons are on another device; 0 in a match against the bot.
int DistantPlayer(App& app)
{
    const std::string* playerOne = GetRoomProperty(app, RoomPropertiesKey::UserId[0]);
    if (app.realtime.IsOffline())
        return 0;
    return playerOne && *playerOne == app.realtime.UserId() ? 2 : 1;
}

/// Whether the match ended with this player's victory while he was away.
bool HasWon(const App& app)
{
    const std::string* winner = GetRoomProperty(app, RoomPropertiesKey::MatchWinner);
    const std::optional<int> id = winner ? ParsePlayerId(*winner) : std::nullopt;
    const std::string* userId = id ? GetRoomProperty(app, RoomPropertiesKey::UserId.at(*id - 1)) : nullptr;
    return userId && *userId == app.realtime.UserId();
}

/// Whether something is built from this fact again, which then tells so.
bool IsAwaited(App& app, const std::string& key, const std::string& value)
{
    using namespace RoomPropertiesKey;
    if (key == RoomPropertiesKey::Turn && GetRoomProperty(app, MatchFinish))
        return false;
    if (const int player = DistantPlayer(app))
        if (key == WeaponsCoolDown[player - 1] || (key == DisableWeapons && value == std::to_string(player)))
            return false;
    const bool isFact = key.find_first_not_of("0123456789") == key.npos; // not a word for those who search
    return isFact && key != Fire && key != MatchWinner && key != MatchLoser && key != QuiteGame;
}

void ReadRoom_MatchFound_System(App& app, const Entities&)
{
    if (!IsRestoring(app.game))
        return;
    if (!app.realtime.IsOffline())
        app.photonCallbacks.RoomPropertiesChanged(app.realtime.CurrentRoom()->properties);
    else if (!FillOfflineRoom(app))
        return app.game.Set<CancelReconnect>();
    if (!HasBothFleets(app))
        return EndFoundMatch(app);

    std::vector<std::string> keys;
    for (const auto& [key, value] : app.realtime.CurrentRoom()->properties)
        if (IsAwaited(app, key, value))
            keys.push_back(key);
    app.game.Replace<ReconnectRequirements>(std::move(keys));
}

/// Shots that fell while the board was rebuilt already.
void HitMissedTiles(App& app, int player, const std::vector<int>& tiles)
{
    for (const int tile : tiles)
        if (const Entity hit = GetPlayerTile(app.game, player, tile); hit && !hit.Has<Destroyed>())
            hit.Set<Hit>();
}

void ReconnectIsDone_DecreseRequirements_System(App& app, const Entities& restored)
{
    if (!IsRestoring(app.game) || !app.game.Has<ReconnectRequirements>())
        return;
    std::vector<std::string> keys = app.game.Get<ReconnectRequirements>().value;
    for (const Entity key : restored)
        std::erase(keys, key.Get<DecreaseRequirements>().value);
    const bool isDone = keys.empty();
    app.game.Replace<ReconnectRequirements>(std::move(keys));
    if (!isDone)
        return;

    StopTimer(app.game, TimerKeys::CancelReconnect);
    app.game.DestroyHolder<ReconnectRequirements>();
    app.game.DestroyHolder<StartReconnect>();
    app.game.DestroyHolder<InOnlineReconnectProcess>();
    app.game.DestroyHolder<InOfflineReconnectProcess>();
    if (app.game.Has<CachedPlayerOneDestroyedTiles>())
        HitMissedTiles(app, 1, app.game.Get<CachedPlayerOneDestroyedTiles>().value);
    if (app.game.Has<CachedPlayerTwoDestroyedTiles>())
        HitMissedTiles(app, 2, app.game.Get<CachedPlayerTwoDestroyedTiles>().value);
    if (HasWon(app)) // only now may the result be read
        app.photonCallbacks.RoomPropertiesChanged(
            {{std::string(RoomPropertiesKey::MatchWinner), *GetRoomProperty(app, RoomPropertiesKey::MatchWinner)}});
    app.game.Create().Set<ReconnectSucceeded>();
    app.navigator.Send("Reconnect", "Succeeded");
}

// The ways in which it fails. What stands of the match goes with the reset.

void Fail(App& app, ReconnectFailCause cause)
{
    if (IsRestoring(app.game))
        app.game.Create().Add<ReconnectFailed>(cause);
}

void ReconnectFailed_OnJoinRoomFailed_System(App& app, const Entities&)
{
    Fail(app, ReconnectFailCause::RoomDoesntExist);
}

void ReconnectFailed_MatchFinished_System(App& app, const Entities&)
{
    if (!HasWon(app))
        Fail(app, ReconnectFailCause::MatchFinished);
}

void ReconnectFailed_CancelReconnectTimer_System(App& app, const Entities& timers)
{
    if (TakeTimer(app.game, timers, TimerKeys::CancelReconnect))
        Fail(app, ReconnectFailCause::Disconnected_DontCleanUpPrefs);
}

/// Who does not come back has lost.
void GiveMatchUp(App& app)
{
    ForgetMatch(app);
    app.save.SetString(PlayerPrefsKeys::PlayerStreak, "-1");
}

void ReconnectFailed_System(App& app, const Entities& failures)
{
    if (failures.front().Get<ReconnectFailed>().value != ReconnectFailCause::Disconnected_DontCleanUpPrefs)
        GiveMatchUp(app);
    app.core.Set<ResetGameContext>();
    app.navigator.Send("Reconnect", "Failed");
}

void CancelReconnect_System(App& app, const Entities&)
{
    GiveMatchUp(app);
    app.core.Set<ResetGameContext>();
    app.navigator.Send("Reconnect", "ShowMainMenu");
}

} // namespace

Feature ReconnectFeature(App& app)
{
    Context& game = app.game;
    return Feature(app)
        .On<SaveMatch_Turn_System>(game.Added<PlayerShipDataFromPhoton>(), game.Added<Turn>(),
                                   game.Added<ReconnectSucceeded>())
        .On<LeaveMatch_Disconnected_System>(game.Added<OnDisconnected>())
        .On<ReturnToMatch_GameContextResetFinished_System>(game.Added<GameContextResetFinished>())
        .On<IsReconnectPossible_AppStart_System>(game.Added<AppStart>())
        .On<ShowReconnectPopUp_MainMenuIsShown_System>(app.ui.Added<UiVisibleView>())
        .On<ShowReconnectPopUp_MainMenuIsShown_System>(game.Added<MainViewShowAnimationFinished>())
        .On<ReconnectMode_StartReconnect_System>(game.Added<StartReconnect>())
        .On<ReadRoom_MatchFound_System>(game.Added<MatchFound>())
        .On<ReconnectIsDone_DecreseRequirements_System>(game.Added<DecreaseRequirements>())
        .On<ReconnectFailed_OnJoinRoomFailed_System>(game.Added<OnJoinRoomFailed>())
        .On<ReconnectFailed_MatchFinished_System>(game.Added<MatchFinished>())
        .On<ReconnectFailed_CancelReconnectTimer_System>(game.Added<TimeOut>())
        .On<ForgetMatch_MatchFinished_System>(game.Added<MatchFinished>())
        .On<CancelReconnect_System>(game.Added<CancelReconnect>())
        .On<ReconnectFailed_System>(game.Added<ReconnectFailed>());
}
