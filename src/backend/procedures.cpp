#include "backend/procedures.h"

#include "backend/names.h"
#include "backend/operations.h"
#include "backend/session.h"
#include "platform/json.h"

namespace {

using Json = nlohmann::ordered_json;

/// Treats an unreadable result as an error. `Done` accepts any result.
template <class Map>
void Run(Session& session, const char* name, const Json& request, const Callback<Map>& then)
{
    const std::string text = request.dump(-1, ' ', false, Json::error_handler_t::replace);
    CallProcedure(session, name, text, [then](const Response<std::string>& response) {
        if (!response)
            return then(response.failure);
        if constexpr (std::is_same_v<Map, Done>)
            then(Done());
        else if (const auto map = ReadJson<Map>(*response))
            then(*map);
        else
            then(Failure{ErrorCode::NoResponse, "Invalid response from the procedure"});
    });
}

Json Owned(const Session& session) { return {{"gameId", gameId}, {"userId", session.UserId()}}; }

Json Updated(const Session& session, const Json& updates)
{
    Json request = Owned(session);
    request["updates"] = updates;
    return request;
}

Json Request(const NewLeaderboard& board)
{
    return {{"gameId", gameId},
            {"id", board.id},
            {"reset", board.reset ? Json(*board.reset) : Json()},
            {"operator", board.operation}};
}

} // namespace

void FetchTitleData(Session& session, Callback<TextMap> then)
{
    Run(session, "get_title_data", {{"gameId", gameId}}, then);
}

void FetchUserData(Session& session, Callback<TextMap> then) { Run(session, "get_user_Data", Owned(session), then); }

void FetchStatistics(Session& session, Callback<NumberMap> then)
{
    Run(session, "get_user_statistics", Owned(session), then);
}

void UpdateUserData(Session& session, const TextMap& updates, Callback<TextMap> then)
{
    Run(session, "update_user_Data", Updated(session, updates), then);
}

void UpdateStatistics(Session& session, const NumberMap& updates, Callback<NumberMap> then)
{
    Run(session, "update_user_statistics", Updated(session, updates), then);
}

void CreateLeaderboard(Session& session, const NewLeaderboard& board, Callback<Done> then)
{
    Run(session, "create_leaderboard", Request(board), then);
}

void RecreateLeaderboard(Session& session, const NewLeaderboard& board, Callback<Done> then)
{
    Run(session, "recreate_leaderboard", Request(board), then);
}

void SetGroupMetadata(Session& session, const std::string& groupId, const std::string& metadata, Callback<Done> then)
{
    Run(session, "update_group_metadata", {{"group_id", groupId}, {"metadata", metadata}}, then);
}
