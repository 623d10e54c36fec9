#include "platform/qt/hostile_network.h"

#include <QTcpSocket>

/// A connection with both ends and the data in transit.
struct HostileNetwork::Connection {
    struct Packet {
        double due;
        QByteArray bytes;
    };
    struct Direction {
        QTcpSocket* from;
        QTcpSocket* to;
        std::deque<Packet> packets;
    };

    void Forward(Direction& direction, double now, double delay)
    {
        if (const QByteArray bytes = direction.from->readAll(); !bytes.isEmpty())
            direction.packets.push_back({now + delay, bytes});
        for (; !direction.packets.empty() && direction.packets.front().due <= now; direction.packets.pop_front())
            if (direction.to->isOpen())
                direction.to->write(direction.packets.front().bytes);
        if (direction.packets.empty() && direction.from->state() == QAbstractSocket::UnconnectedState)
            direction.to->disconnectFromHost();
    }

    bool IsOver() const
    {
        return device->state() == QAbstractSocket::UnconnectedState &&
            server->state() == QAbstractSocket::UnconnectedState;
    }

    Connection(std::unique_ptr<QTcpSocket> device, std::unique_ptr<QTcpSocket> server)
        : device(std::move(device)), server(std::move(server))
    {
    }

    std::unique_ptr<QTcpSocket> device, server;
    Direction toServer{device.get(), server.get(), {}}, toDevice{server.get(), device.get(), {}};
};

HostileNetwork::HostileNetwork(std::uint16_t serverPort, std::function<double()> seconds)
    : serverPort(serverPort), seconds(std::move(seconds))
{
    listener.listen(QHostAddress::LocalHost);
}

HostileNetwork::~HostileNetwork() = default;

void HostileNetwork::Cut()
{
    for (const auto& connection : connections) {
        connection->device->abort();
        connection->server->abort();
    }
    connections.clear();
}

void HostileNetwork::Update()
{
    if (isStalled)
        return;
    while (QTcpSocket* device = listener.nextPendingConnection()) {
        auto server = std::make_unique<QTcpSocket>();
        // Otherwise, the server would not notice that the device has stopped reading.
        server->setReadBufferSize(64 * 1024);
        server->connectToHost(QHostAddress::LocalHost, serverPort);
        device->setParent(nullptr);
        device->setSocketOption(QAbstractSocket::LowDelayOption, 1);
        QObject::connect(server.get(), &QTcpSocket::connected, server.get(),
                         [end = server.get()] { end->setSocketOption(QAbstractSocket::LowDelayOption, 1); });
        connections.push_back(std::make_unique<Connection>(std::unique_ptr<QTcpSocket>(device), std::move(server)));
    }
    for (const auto& connection : connections) {
        connection->Forward(connection->toServer, seconds(), delay);
        if (!hasStoppedReading)
            connection->Forward(connection->toDevice, seconds(), delay);
    }
    std::erase_if(connections, [](const auto& connection) { return connection->IsOver(); });
}
