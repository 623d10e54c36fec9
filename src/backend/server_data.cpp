#include "backend/server_data.h"

#include "backend/session.h"

#include <spdlog/spdlog.h>

ServerData::ServerData(Session& session, std::function<void(const TextMap&)> applyTitleData)
    : session(session), applyTitleData(std::move(applyTitleData))
{
    for (RetryingFetch* fetch : {&title, &user, &numbers})
        fetch->Request();
}

void ServerData::Update(double seconds)
{
    if (session.Token().empty())
        return;
    if (title.TryStart(seconds))
        FetchTitleData(session, WhenFetched(title, applyTitleData));
    if (user.TryStart(seconds))
        FetchUserData(session, WhenFetched<TextMap>(user, [this](const TextMap& found) { userData = found; }));
    if (numbers.TryStart(seconds))
        FetchStatistics(session,
                        WhenFetched<NumberMap>(numbers, [this](const NumberMap& found) { statistics = found; }));
}

void ServerData::TryNow()
{
    for (RetryingFetch* fetch : {&title, &user, &numbers})
        fetch->TryNow();
}

template <class Map>
Callback<Map> ServerData::WhenFetched(RetryingFetch& fetch, std::function<void(const Map&)> take)
{
    return [&fetch, take = std::move(take)](const Response<Map>& response) {
        fetch.Finish(bool(response));
        if (response)
            take(*response);
        else
            spdlog::warn("Cannot fetch data from the accounts server: {}", response.failure.message);
    };
}
