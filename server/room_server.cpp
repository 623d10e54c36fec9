#include "room_server.h"

#include "online/network/messages.h"
#include "online/network/visit.h"
#include "online/room_rights.h"

#include <QCryptographicHash>
#include <QWebSocket>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>

namespace {

/// A client that reads too slowly for what it is told is put out, before its news fill the memory.
constexpr qint64 longestBacklog = 2 * realtime::maxServerMessage;

std::string Hash(std::string_view key)
{
    return QCryptographicHash::hash({key.data(), static_cast<qsizetype>(key.size())}, QCryptographicHash::Sha256)
        .toStdString();
}

} // namespace

/// A visit and its socket. They go together, when the socket is closed.
class RoomServer::Guest : public QObject {
public:
    Guest(RoomServer& server, QWebSocket* socket)
        : QObject(&server),
          socket(socket),
          visit(server.rooms, server.keys, [this](const std::string& text) { Send(text); })
    {
        socket->setParent(this);
        socket->setMaxAllowedIncomingFrameSize(realtime::maxClientMessage);
        socket->setMaxAllowedIncomingMessageSize(realtime::maxClientMessage);
        connect(socket, &QWebSocket::textMessageReceived, this, &Guest::Take);
        connect(socket, &QWebSocket::binaryMessageReceived, this, [this] { Take({}); }); // nobody has a reason for one
        connect(socket, &QWebSocket::disconnected, this, &QObject::deleteLater);
    }

    void Update()
    {
        if (visit.IsOverdue())
            socket->abort();
        else if (visit.IsOver())
            socket->close();
    }

private:
    void Take(const QString& text)
    {
        visit.Take(text.toStdString());
        if (visit.IsOver())
            socket->close();
    }

    void Send(const std::string& text)
    {
        if (socket->bytesToWrite() < longestBacklog)
            socket->sendTextMessage(QString::fromStdString(text));
        else
            QMetaObject::invokeMethod(socket, &QWebSocket::abort, Qt::QueuedConnection);
    }

    QWebSocket* socket;
    realtime::Visit visit;
};

RoomServer::RoomServer(std::function<double()> seconds, const std::optional<QSslConfiguration>& certificate)
    : rooms(std::move(seconds), MayWriteRoomProperty),
      keys(Hash),
      door("Korvane", certificate ? QWebSocketServer::SecureMode : QWebSocketServer::NonSecureMode)
{
    if (certificate)
        door.setSslConfiguration(*certificate);
    connect(&door, &QWebSocketServer::newConnection, this, &RoomServer::Welcome);
}

// Guests use the rooms until their end, and would otherwise outlive them.
RoomServer::~RoomServer() { qDeleteAll(findChildren<Guest*>(Qt::FindDirectChildrenOnly)); }

bool RoomServer::Listen(const QHostAddress& address, std::uint16_t port)
{
    if (!door.listen(address, port))
        return false;
    // Accepted sockets inherit it: a shot does not wait until the client has confirmed what came before.
    const int on = 1;
    setsockopt(static_cast<int>(door.socketDescriptor()), IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    return true;
}

std::uint16_t RoomServer::Port() const { return door.serverPort(); }

void RoomServer::Update()
{
    rooms.Update();
    keys.Update(rooms.ServerTime());
    for (QObject* child : children())
        if (auto* guest = dynamic_cast<Guest*>(child))
            guest->Update();
}

void RoomServer::Welcome()
{
    while (QWebSocket* socket = door.nextPendingConnection())
        new Guest(*this, socket);
}
