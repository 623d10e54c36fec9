#include "platform/qt/chosen_servers.h"

#include "online/network/messages.h"
#include "online/network/remote_link.h"
#include "platform/device_key.h"
#include "platform/preferences.h"
#include "platform/qt/qt_web_socket.h"
#include "platform/server_url.h"
#include "player/saved_keys.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <spdlog/spdlog.h>

#include <cstdlib>
#include <ctime>

namespace {

/// The default key of korvane_server on the local machine.
const QString ownKey = "defaultkey";

/// Unlike the steady clock, this one also advances while the device sleeps, as the server's clock does.
double SecondsSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

class NamedServer final : public realtime::Link {
public:
    NamedServer(const Preferences& preferences, QString folder, std::unique_ptr<realtime::Link> own)
        : preferences(preferences), folder(std::move(folder)), link(std::move(own))
    {
    }

    void Open(const std::string& userId, const std::string& server) override
    {
        const std::string now = preferences.Get(SavedKeys::RoomServer).value_or("");
        if (now != named)
            link = LinkToServer(QString::fromStdString(named = now), folder);
        link->Open(userId, server);
    }

    void Send(const realtime::Request& request) override { link->Send(request); }
    void Close() override { link->Close(); }
    std::vector<realtime::RoomEvent> Receive() override { return link->Receive(); }
    double ServerTime() const override { return link->ServerTime(); }
    std::string Server() const override { return link->Server(); }

private:
    const Preferences& preferences;
    QString folder;
    std::string named;
    std::unique_ptr<realtime::Link> link;
};

} // namespace

ChosenServers ReadChosenServers()
{
    const QCommandLineOption server("server",
                                    "Server for online matches, and for the account unless --accounts is given.",
                                    "host[:port]", qEnvironmentVariable("KORVANE_SERVER"));
    const QCommandLineOption accounts("accounts", "Nakama server for the account.", "host[:port]",
                                      qEnvironmentVariable("KORVANE_ACCOUNTS"));
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOptions({server, accounts});
    parser.process(*QCoreApplication::instance());
    if (const QStringList others = parser.positionalArguments(); !others.isEmpty()) {
        spdlog::error("Unexpected argument '{}'; --help lists the options", others.front().toStdString());
        std::exit(1);
    }

    ChosenServers chosen{parser.value(server), {}};
    AccountsServer& accountsServer = chosen.others.accounts;
    if (const QString own = parser.value(accounts); !own.isEmpty())
        accountsServer.url = ServerUrl("http", own.toStdString(), 7350);
    else if (!chosen.rooms.isEmpty())
        accountsServer.url = ServerUrl("http", chosen.rooms.toStdString(), realtime::defaultPort);
    accountsServer.key = qEnvironmentVariable("KORVANE_ACCOUNTS_KEY", ownKey).toStdString();
    const QString title = qEnvironmentVariable("KORVANE_PLAYFAB_TITLE");
    const QString usual = title + ".playfabapi.com";
    chosen.others.playfab = {title.toStdString(),
                             ServerUrl("http", qEnvironmentVariable("KORVANE_PLAYFAB", usual).toStdString(), 443)};
    chosen.others.keepSaveFile = qEnvironmentVariableIntValue("KORVANE_CLOUD_SAVE") != 0;
    return chosen;
}

std::unique_ptr<realtime::Link> LinkToServer(const QString& server, const QString& folder)
{
    spdlog::info("Match server: {}", server.toStdString());
    return realtime::LinkTo(
        {server.toStdString(), DeviceKey(std::filesystem::path(folder.toStdString()) / "device.key")},
        std::make_unique<QtWebSocket>(), SecondsSinceBoot);
}

std::unique_ptr<realtime::Link> LinkToNamedServer(const Preferences& preferences, const QString& folder,
                                                  std::unique_ptr<realtime::Link> own)
{
    return std::make_unique<NamedServer>(preferences, folder, std::move(own));
}
