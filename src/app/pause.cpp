#include "app/pause.h"

#include "app/app.h"
#include "app/components.h"
#include "app/game_controller.h"
#include "app/reset.h"
#include "app/time_text.h"
#include "board/components.h"
#include "match/components.h"
#include "online/components.h"
#include "online/matchmaking.h"
#include "platform/clock.h"
#include "platform/preferences.h"
#include "player/player_prefs_keys.h"

#include <nlohmann/json.hpp>

namespace {

/// All that it takes to come back to the match.
void SavePlayerPrefs(App& app)
{
    app.preferences.Set(PlayerPrefsKeys::PauseGameTime, ToIsoTime(app.clock.Now()));
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (!room)
        return;
    app.preferences.Set(PlayerPrefsKeys::CurrentRoomName, room->name);
    if (!app.realtime.UserId().empty())
        app.preferences.Set(PlayerPrefsKeys::PhotonUserID, app.realtime.UserId());
    if (!app.realtime.IsOffline())
        return;
    nlohmann::ordered_json properties = nlohmann::ordered_json::object();
    for (const auto& [key, value] : room->properties)
        properties[key] = value;
    app.preferences.Set(PlayerPrefsKeys::OfflineRoomProperties, properties.dump());
}

} // namespace

Pause::Pause(App& app)
    : app(app), begin(app.lifeCycle.onApplicationPause.Add([this] { Begin(); })),
      end(app.lifeCycle.onApplicationResume.Add([this] { End(); }))
{
}

void Pause::Begin()
{
    Leave();
    app.save.PerformSave();
}

void Pause::Leave()
{
    if (app.game.Has<MatchStarted>() && !app.game.Has<MatchFinished>()) {
        interrupted = Interrupted::Match;
        SavePlayerPrefs(app);
    } else if (app.realtime.IsConnected() && !app.game.Has<MatchFound>()) {
        interrupted = Interrupted::Search;
    } else {
        return;
    }
    ResetGame(app, "PhotonNetwork.Disconnect() called from LifeCycleExtensions.ResetGame() - resetting game state");
}

void Pause::End()
{
    const Interrupted what = std::exchange(interrupted, Interrupted::Nothing);
    if (what == Interrupted::Nothing)
        return;
    CreateAppStart(app);
    if (what == Interrupted::Match)
        return;
    app.game.Create().Set<RandomAll>();
    GetModeLogicEntity(app).Set<OnlineMode>();
    app.navigator.Send("Loading", "CancelMatchmaking");
}
