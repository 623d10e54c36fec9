#include "online/resume_data.h"

#include "app/app.h"
#include "app/time_text.h"
#include "board/game_config.h"
#include "match/match_facts.h"
#include "online/realtime/client.h"
#include "online/realtime/referee.h"
#include "platform/clock.h"
#include "platform/json.h"
#include "platform/preferences.h"
#include "player/saved_keys.h"
#include "progression/match_reward.h"

#include <nlohmann/json.hpp>

namespace {

std::string Preference(const App& app, std::string_view key) { return app.preferences.Get(key).value_or(""); }

} // namespace

void SaveResumeData(App& app)
{
    using namespace SavedKeys;
    std::map<std::string, std::string> data{{std::string(PauseGameTime), ToIsoTime(app.clock.Now())}};
    if (const realtime::Room* room = app.realtime.CurrentRoom()) {
        data.emplace(CurrentRoomName, room->name);
        data.emplace(CurrentRoomServer, app.realtime.Server());
        data.emplace(RoomUserId, app.realtime.UserId());
        if (app.realtime.IsOffline())
            data.emplace(OfflineRoomProperties,
                         ToText(std::map<std::string, std::string>(room->properties.begin(), room->properties.end())));
    }
    app.preferences.Set(data);
}

void DeleteResumeData(App& app)
{
    for (const std::string_view key : {SavedKeys::CurrentRoomName, SavedKeys::CurrentRoomServer,
                                       SavedKeys::OfflineRoomProperties, SavedKeys::PauseGameTime})
        app.preferences.Remove(key);
}

ResumeData LoadResumeData(const App& app)
{
    const std::string room = Preference(app, SavedKeys::CurrentRoomName);
    return {room, Preference(app, SavedKeys::CurrentRoomServer), room == realtime::Client::offlineRoom};
}

realtime::Properties SavedOfflineRoom(const App& app)
{
    const auto saved = nlohmann::ordered_json::parse(Preference(app, SavedKeys::OfflineRoomProperties), nullptr, false);
    realtime::Properties table;
    if (saved.is_object())
        for (const auto& [key, value] : saved.items())
            if (value.is_string())
                table.Set(key, value.get_ref<const std::string&>());
    return table;
}

MatchFlow::Event WithInterruptedMatch(const App& app, MatchFlow::Event::What what)
{
    using enum MatchFlow::InterruptedMatch;
    if (!IsResultOwed(app.economy))
        return {what, 0, None};
    const ResumeData data = LoadResumeData(app);
    const auto left = ParseTime(Preference(app, SavedKeys::PauseGameTime));
    if (data.room.empty() || !left || (data.isOffline && !ReadMatch(SavedOfflineRoom(app)).HasBothFleets()))
        return {what, 0, Unbegun};
    const double away = std::chrono::duration<double>(app.clock.Now() - *left).count();
    if (away < GameConfig::LongestAbsence)
        return {what, GameConfig::LongestAbsence - float(away), Open};
    return {what, 0, data.isOffline || away > realtime::Referee::resultLifetime ? Closed : ForResult};
}
