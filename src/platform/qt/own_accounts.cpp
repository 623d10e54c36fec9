#include "platform/qt/own_accounts.h"

#include "accounts/in_process.h"
#include "backend/servers.h"
#include "platform/device.h"

#include <QDir>

void KeepOwnAccounts(const QString& folder, Device& device, Servers& servers)
{
    QDir().mkpath(folder);
    const accounts::Server::Settings settings;
    const auto worker = std::make_shared<accounts::Worker>((folder + "/accounts.db").toStdString(), settings);
    const accounts::Post post = [worker](accounts::Task task) { worker->Do(std::move(task)); };
    device.newHttp = [post, newHttp = device.newHttp] { return accounts::HttpTo(post, newHttp()); };
    device.newWebSocket = [post] { return accounts::WebSocketTo(post); };
    servers.accounts = {accounts::here, settings.key};
}
