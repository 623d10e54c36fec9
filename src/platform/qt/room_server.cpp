#include "platform/qt/room_server.h"

#include "online/network/messages.h"
#include "online/network/remote_link.h"
#include "platform/device_key.h"
#include "platform/qt/qt_web_socket.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QHostAddress>
#include <QUrl>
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

/// Whoever is not on this machine is talked to over TLS.
std::string Url(const QString& scheme, const QString& server, int defaultPort)
{
    QUrl url(scheme + "s://" + server);
    if (url.host() == "localhost" || QHostAddress(url.host()).isLoopback())
        url.setScheme(scheme);
    url.setPort(url.port(defaultPort));
    return url.toString().toStdString();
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
    if (const QString own = parser.value(accounts); !own.isEmpty())
        chosen.accounts.url = Url("http", own, 7350);
    else if (!chosen.rooms.isEmpty())
        chosen.accounts.url = Url("http", chosen.rooms, realtime::defaultPort);
    chosen.accounts.key = qEnvironmentVariable("KORVANE_ACCOUNTS_KEY", ownKey).toStdString();
    return chosen;
}

std::string RoomServerUrl(const QString& server) { return Url("ws", server, realtime::defaultPort); }

std::unique_ptr<realtime::Link> LinkToServer(const QString& server, const QString& folder)
{
    const std::string url = RoomServerUrl(server);
    spdlog::info("Rooms are on {}", url);
    return realtime::LinkTo({url, DeviceKey(std::filesystem::path(folder.toStdString()) / "device.key")},
                            std::make_unique<QtWebSocket>(), SecondsSinceBoot);
}
