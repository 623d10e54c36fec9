#include "backend/server_data.h"

#include "backend/session.h"

#include <spdlog/spdlog.h>

ServerData::ServerData(Session& session, std::function<void(const TextMap&)> follow)
    : session(session), follow(std::move(follow))
{
    for (Errand* errand : {&title, &user, &numbers})
        errand->Want();
}

void ServerData::Update(double seconds)
{
    if (session.Token().empty())
        return;
    if (title.Begins(seconds))
        FetchTitleData(session, Ends(title, follow));
    if (user.Begins(seconds))
        FetchUserData(session, Ends<TextMap>(user, [this](const TextMap& found) { userData = found; }));
    if (numbers.Begins(seconds))
        FetchStatistics(session, Ends<NumberMap>(numbers, [this](const NumberMap& found) { statistics = found; }));
}

void ServerData::TryNow()
{
    for (Errand* errand : {&title, &user, &numbers})
        errand->TryNow();
}

template <class Map>
Then<Map> ServerData::Ends(Errand& errand, std::function<void(const Map&)> take)
{
    return [&errand, take = std::move(take)](const Answer<Map>& answer) {
        errand.Ends(bool(answer));
        if (answer)
            take(*answer);
        else
            spdlog::warn("Cannot fetch data from the accounts server: {}", answer.failure.message);
    };
}
