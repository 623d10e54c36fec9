#include "online/matchmaking.h"

#include "app/app.h"
#include "app/components.h"
#include "app/navigator.h"
#include "app/room_settings.h"
#include "board/commands.h"
#include "board/fleet.h"
#include "board/game_config.h"
#include "match/match_facts.h"
#include "match/room_properties.h"
#include "online/realtime/client.h"
#include "online/resume_data.h"
#include "platform/guid.h"
#include "platform/preferences.h"
#include "player/saved_keys.h"
#include "progression/match_payment.h"
#include "progression/match_reward.h"

#include <algorithm>
#include <spdlog/spdlog.h>

namespace {

void CloseRoom(App& app)
{
    app.realtime.SetVisible(false);
    app.realtime.SetOpen(false);
}

/// Properties of a new room. A random join only finds rooms with the same values.
realtime::Properties SearchProperties(const RoomSettings& settings)
{
    realtime::Properties table;
    table.Set(RoomPropertiesKey::MatchStart, "False");
    if (settings.EnableDeveloperRoom) {
        table.Set("IsDeveloperRoom", "1");
        table.Set("DeveloperPool", settings.developerPool);
    }
    return table;
}

/// The id that identifies this device to the room server.
std::string RoomUserId(App& app)
{
    std::string id = app.preferences.Get(SavedKeys::RoomUserId).value_or("");
    const bool isBlank = std::ranges::all_of(id, [](unsigned char letter) { return std::isspace(letter); });
    if (isBlank || id == "Editor") // development builds stored this value on all devices
        id = NewGuid();
    app.preferences.Set(SavedKeys::RoomUserId, id);
    return id;
}

void Connect(App& app)
{
    const ResumeData data = app.matchFlow.IsRestoring() ? LoadResumeData(app) : ResumeData();
    if (!data.isOffline)
        return app.realtime.Connect(RoomUserId(app), data.server);
    app.realtime.StartOfflineMode(RoomUserId(app));
    app.realtime.JoinRoom(data.room, SavedOfflineRoom(app));
}

void OpenRoom(App& app)
{
    app.realtime.CreateRoom(NewGuid(),
                            {
                                .maxPlayers = GameConfig::PlayerCount,
                                .properties = SearchProperties(app.roomSettings),
                                .listedKeys = {"0", "IsDeveloperRoom", "DeveloperPool"},
                            });
}

void PlayBot(App& app)
{
    LeaveRooms(app, "nobody has joined, so the bot will");
    PublishFleet(app.game, ToShipData(RandomFleet(app.random), false));
    app.realtime.StartOfflineMode(RoomUserId(app));
    app.realtime.JoinRandomRoom(SearchProperties(app.roomSettings));
}

void Resign(App& app)
{
    const MatchFacts match = ReadMatch(app.realtime.CurrentRoom()->properties);
    if (!match.isOver)
        app.realtime.SetRoomProperties(
            {{std::string(RoomPropertiesKey::QuitGame), std::to_string(match.PlayerOf(app.realtime.UserId()))}});
}

void Execute(App& app, MatchFlow::Action action)
{
    switch (action) {
    case MatchFlow::Action::Connect:
        return Connect(app);
    case MatchFlow::Action::FindRoom:
        app.realtime.LeaveRoom(false);
        return app.realtime.JoinRandomRoom(SearchProperties(app.roomSettings), GameConfig::PlayerCount);
    case MatchFlow::Action::OpenRoom:
        return OpenRoom(app);
    case MatchFlow::Action::SearchAgain:
        CloseRoom(app);
        // The answer arrives after all earlier events, so nobody who joined in the meantime is missed.
        return app.realtime.JoinLobby();
    case MatchFlow::Action::PlayBot:
        return PlayBot(app);
    case MatchFlow::Action::EnterRoom:
        return app.realtime.RejoinRoom(LoadResumeData(app).room);
    case MatchFlow::Action::Resign:
        return Resign(app);
    case MatchFlow::Action::Leave:
        return LeaveRooms(app, "the search or match has ended");
    case MatchFlow::Action::Reset:
        return app.core.Set<ResetGameContext>();
    case MatchFlow::Action::SaveResumeData:
        return SaveResumeData(app);
    case MatchFlow::Action::TakeFee:
        return TakeFee(app);
    case MatchFlow::Action::ReturnFee:
        ReturnFee(app);
        return DeleteResumeData(app);
    case MatchFlow::Action::PayWin:
        PayResult(app, MatchResult::Won);
        return DeleteResumeData(app);
    case MatchFlow::Action::PayLoss:
        PayResult(app, MatchResult::Lost);
        return DeleteResumeData(app);
    case MatchFlow::Action::PayAbsence:
        PayResult(app, MatchResult::LostWhileAway);
        return DeleteResumeData(app);
    }
}

} // namespace

void Report(App& app, const MatchFlow::Event& event)
{
    for (const MatchFlow::Action action : app.matchFlow.Handle(event))
        Execute(app, action);
    app.navigator.Follow(app.matchFlow.Screen(app.navigator.Current()));
}

void LeaveRooms(App& app, std::string_view why)
{
    const realtime::Room* room = app.realtime.CurrentRoom();
    if (room && !app.realtime.IsOffline() && room->players.size() < GameConfig::PlayerCount)
        CloseRoom(app);
    if (room)
        app.realtime.LeaveRoom(IsResultOwed(app.economy)); // keep the seat only if there is a match to return to
    if (!app.realtime.IsConnected())
        return;
    spdlog::info("Disconnecting from the match server: {}", why);
    app.realtime.Disconnect();
}
