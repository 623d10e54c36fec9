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

/// Unlike the steady clock, it does not stand still while the device sleeps: the rooms go on.
double SecondsSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

} // namespace

QString ChosenRoomServer()
{
    const QCommandLineOption server("server", "Plays against people who use the same server of rooms.", "host[:port]",
                                    qEnvironmentVariable("KORVANE_SERVER"));
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOption(server);
    parser.process(*QCoreApplication::instance());
    return parser.value(server);
}

std::string RoomServerUrl(const QString& server)
{
    QUrl url("wss://" + server);
    if (url.host() == "localhost" || QHostAddress(url.host()).isLoopback())
        url.setScheme("ws");
    url.setPort(url.port(realtime::defaultPort));
    return url.toString().toStdString();
}

std::unique_ptr<realtime::Link> LinkToServer(const QString& server, const QString& folder)
{
    const std::string url = RoomServerUrl(server);
    spdlog::info("Rooms are on {}", url);
    return realtime::LinkTo({url, DeviceKey(std::filesystem::path(folder.toStdString()) / "device.key")},
                            std::make_unique<QtWebSocket>(), SecondsSinceBoot);
}
