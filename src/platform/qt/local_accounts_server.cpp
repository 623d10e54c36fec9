#include "platform/qt/local_accounts_server.h"

#include "accounts/in_process.h"
#include "accounts/simulated_players.h"
#include "app/data_files.h"
#include "backend/profile.h"
#include "online/fake_opponents.h"
#include "platform/device.h"
#include "platform/servers.h"

#include <QDir>

namespace {

/// The computer opponents, as players on the leaderboards and in clans.
std::vector<accounts::SimulatedPlayer> SimulatedPlayers()
{
    constexpr std::size_t most = 45;
    std::vector<accounts::SimulatedPlayer> players;
    for (const FakeOnlinePlayerData& person : ReadFakeOpponents(DataFiles().at("opponents"))) {
        PublicProfile profile;
        profile.displayName = person.username;
        profile.avatarItemKey = person.avatarKey;
        profile.borderItemKey = person.frameKey;
        profile.metaData = {{"Level", std::to_string(person.level - 1)}, {"TitleKey", person.titleKey}};
        if (players.size() < most)
            players.push_back({person.username, ProfileText(profile), person.level});
    }
    return players;
}

} // namespace

void RunLocalAccountsServer(const QString& folder, Device& device, Servers& servers)
{
    QDir().mkpath(folder);
    const accounts::Server::Settings settings;
    const auto worker = std::make_shared<accounts::Worker>((folder + "/accounts.db").toStdString(), settings);
    worker->Do(
        [key = settings.key](accounts::Server& server) { AddSimulatedPlayers(server, key, SimulatedPlayers()); });
    const accounts::Post post = [worker](accounts::Task task) { worker->Do(std::move(task)); };
    device.newHttp = [post, newHttp = device.newHttp] { return accounts::HttpTo(post, newHttp()); };
    device.newWebSocket = [post] { return accounts::WebSocketTo(post); };
    servers.accounts = {accounts::localUrl, settings.key};
}
