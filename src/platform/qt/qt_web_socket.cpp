#include "platform/qt/qt_web_socket.h"

#include <QHostInfo>
#include <QTimer>
#include <QUrl>
#include <QWebSocket>

using namespace std::chrono_literals;

namespace {

constexpr quint64 longestText = 1024 * 1024;
constexpr auto closingTimeout = 5s;

} // namespace

void QtWebSocket::Open(const std::string& url, const std::string& authorization)
{
    Close();
    arrived.clear();
    socket = new QWebSocket(QString(), QWebSocketProtocol::VersionLatest, &sockets);
    socket->setMaxAllowedIncomingFrameSize(longestText);
    socket->setMaxAllowedIncomingMessageSize(longestText);
    QObject::connect(socket, &QWebSocket::connected, socket, [this] { state = State::Open; });
    QObject::connect(socket, &QWebSocket::disconnected, socket,
                     [this] { state = state == State::Open ? State::Lost : State::Refused; });
    QObject::connect(socket, qOverload<QAbstractSocket::SocketError>(&QWebSocket::error), socket, [this] {
        if (state == State::Connecting) // Qt does not emit "disconnected" when the server answers with an HTTP error
            state = State::Refused;
    });
    QObject::connect(socket, &QWebSocket::textMessageReceived, socket,
                     [this](const QString& text) { arrived.push_back(text.toStdString()); });

    const QUrl target(QString::fromStdString(url));
    QNetworkRequest request(target);
    if (!authorization.empty())
        request.setRawHeader("Authorization", QByteArray::fromStdString(authorization));
    const auto connectTo = [this, request] {
        state = State::Connecting;
        socket->open(request);
    };
    if (!QHostAddress(target.host()).isNull())
        return connectTo();
    state = State::Resolving;
    QHostInfo::lookupHost(target.host(), socket, [this, connectTo](const QHostInfo& host) {
        if (host.error() == QHostInfo::NoError)
            connectTo();
        else
            state = State::Unresolved;
    });
}

void QtWebSocket::Send(std::string_view text)
{
    if (state == State::Open)
        socket->sendTextMessage(QString::fromUtf8(text));
}

void QtWebSocket::Close()
{
    if (!socket)
        return;
    QWebSocket* const old = std::exchange(socket, nullptr);
    old->disconnect();
    if (std::exchange(state, State::Lost) != State::Open)
        return delete old;
    old->flush(); // the game may exit next
    old->close();
    QTimer::singleShot(closingTimeout, old, [old] { delete old; });
}

std::vector<std::string> QtWebSocket::Receive() { return std::exchange(arrived, {}); }
