#include "backend/server_data.h"

#include "backend/session.h"

#include <spdlog/spdlog.h>

ServerData::ServerData(Session& session, std::function<void(const TextMap&)> follow)
    : session(session), follow(std::move(follow))
{
}

void ServerData::Update(double seconds)
{
    if (session.Token().empty())
        return;
    if (Begins(title, seconds))
        FetchTitleData(session, Ends(title, follow));
    if (Begins(user, seconds))
        FetchUserData(session, Ends<TextMap>(user, [this](const TextMap& found) { userData = found; }));
    if (Begins(numbers, seconds))
        FetchStatistics(session, Ends<NumberMap>(numbers, [this](const NumberMap& found) { statistics = found; }));
}

void ServerData::TryNow() { title.retry = user.retry = numbers.retry = {}; }

bool ServerData::Begins(Errand& errand, double seconds)
{
    errand.retry.Pass(seconds);
    return !errand.isOver && errand.retry.IsDue() && (errand.isOver = true);
}

template <class Map>
Then<Map> ServerData::Ends(Errand& errand, std::function<void(const Map&)> take)
{
    return [&errand, take = std::move(take)](const Answer<Map>& answer) {
        if (answer)
            return take(*answer);
        spdlog::warn("The accounts server keeps something back: {}", answer.failure.message);
        errand.isOver = false;
        errand.retry.Fail();
    };
}
