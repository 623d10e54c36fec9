#include "platform/qt/room_server.h"

#include "online/network/messages.h"
#include "online/network/remote_link.h"
#include "platform/device_key.h"
#include "platform/qt/qt_web_socket.h"
#include "platform/server_url.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <spdlog/spdlog.h>

#include <ctime>

namespace {

/// What this project's server of accounts wants to see from games on its own machine.
const QString ownKey = "defaultkey";

/// Unlike the steady clock, it does not stand still while the device sleeps: the rooms go on.
double SecondsSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

} // namespace

ChosenServers ReadChosenServers()
{
    const QCommandLineOption server("server", "Plays against people who use the same server, and has an account there.",
                                    "host[:port]", qEnvironmentVariable("KORVANE_SERVER"));
    const QCommandLineOption accounts("accounts", "Has the account on this server instead.", "host[:port]",
                                      qEnvironmentVariable("KORVANE_ACCOUNTS"));
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOptions({server, accounts});
    parser.process(*QCoreApplication::instance());

    ChosenServers chosen{parser.value(server), {}};
    AccountsServer& accountsServer = chosen.others.accounts;
    if (const QString own = parser.value(accounts); !own.isEmpty())
        accountsServer.url = ServerUrl("http", own.toStdString(), 7350);
    else if (!chosen.rooms.isEmpty())
        accountsServer.url = ServerUrl("http", chosen.rooms.toStdString(), realtime::defaultPort);
    accountsServer.key = qEnvironmentVariable("KORVANE_ACCOUNTS_KEY", ownKey).toStdString();
    chosen.others.playfab = {qEnvironmentVariable("KORVANE_PLAYFAB_TITLE").toStdString(),
                             qEnvironmentVariable("KORVANE_PLAYFAB_URL").toStdString()};
    return chosen;
}

std::unique_ptr<realtime::Link> LinkToServer(const QString& server, const QString& folder)
{
    spdlog::info("Rooms are on {}", server.toStdString());
    return realtime::LinkTo(
        {server.toStdString(), DeviceKey(std::filesystem::path(folder.toStdString()) / "device.key")},
        std::make_unique<QtWebSocket>(), SecondsSinceBoot);
}
