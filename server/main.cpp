#include "online/network/messages.h"
#include "room_server.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QFile>
#include <QSslKey>
#include <QTimer>
#include <spdlog/spdlog.h>
#include <sys/resource.h>

#include <chrono>

using namespace std::chrono_literals;

namespace {

double SteadySeconds()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

/// Each player takes one of the files that a process may open, and a process begins with few.
void AllowManyPlayers()
{
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

/// Nothing when one of the files holds none.
std::optional<QSslConfiguration> ReadCertificate(const QString& certificateFile, const QString& keyFile)
{
    const QList<QSslCertificate> chain = QSslCertificate::fromPath(certificateFile);
    QFile file(keyFile);
    const QByteArray content = file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
    QSslKey key(content, QSsl::Rsa);
    if (key.isNull())
        key = QSslKey(content, QSsl::Ec);
    if (chain.isEmpty() || key.isNull())
        return std::nullopt;
    QSslConfiguration configuration = QSslConfiguration::defaultConfiguration();
    configuration.setLocalCertificateChain(chain);
    configuration.setPrivateKey(key);
    configuration.setPeerVerifyMode(QSslSocket::VerifyNone); // players prove who they are by their device's key
    return configuration;
}

} // namespace

int main(int argc, char** argv)
{
    // Qt's own event loop serves thousands of sockets. The one that it takes from GLib is full at 2000 matches.
    qputenv("QT_NO_GLIB", "1");
    QCoreApplication application(argc, argv);
    AllowManyPlayers();
    const QCommandLineOption address("address", "Listens on this address of the machine.", "address", "127.0.0.1");
    const QCommandLineOption port("port", "Listens on this port.", "port", QString::number(realtime::defaultPort));
    const QCommandLineOption certificate("certificate", "Speaks TLS with this certificate (PEM).", "file");
    const QCommandLineOption key("key", "The certificate's private key (PEM).", "file");
    QCommandLineParser parser;
    parser.setApplicationDescription("Rooms in which players of Korvane meet.");
    parser.addHelpOption();
    parser.addOptions({address, port, certificate, key});
    parser.process(application);

    std::optional<QSslConfiguration> tls;
    if (parser.isSet(certificate) || parser.isSet(key)) {
        tls = ReadCertificate(parser.value(certificate), parser.value(key));
        if (!tls) {
            spdlog::critical("There is no certificate with its key in the files given");
            return 1;
        }
    }
    const QHostAddress host(parser.value(address));
    if (!tls && !host.isLoopback()) {
        spdlog::critical("Other machines are served over TLS only: a certificate and its key are needed");
        return 1;
    }

    RoomServer server(SteadySeconds, tls);
    bool isPort = false;
    const std::uint16_t wished = parser.value(port).toUShort(&isPort);
    if (!isPort || !server.Listen(host, wished)) {
        spdlog::critical("{}:{} can't be listened on", parser.value(address).toStdString(),
                         parser.value(port).toStdString());
        return 1;
    }
    spdlog::info("Rooms are open on {}:{}", host.toString().toStdString(), server.Port());

    QTimer seconds;
    seconds.callOnTimeout([&server] { server.Update(); });
    seconds.start(1s);
    return application.exec();
}
