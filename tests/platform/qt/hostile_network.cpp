#include "platform/qt/hostile_network.h"

#include <QTcpSocket>

/// A connection with both ends and the data in transit.
struct HostileNetwork::Pipe {
    struct Cargo {
        double due;
        QByteArray bytes;
    };
    struct Way {
        QTcpSocket* from;
        QTcpSocket* to;
        std::deque<Cargo> cargo;
    };

    void Carry(Way& way, double now, double delay)
    {
        if (const QByteArray bytes = way.from->readAll(); !bytes.isEmpty())
            way.cargo.push_back({now + delay, bytes});
        for (; !way.cargo.empty() && way.cargo.front().due <= now; way.cargo.pop_front())
            if (way.to->isOpen())
                way.to->write(way.cargo.front().bytes);
        if (way.cargo.empty() && way.from->state() == QAbstractSocket::UnconnectedState)
            way.to->disconnectFromHost();
    }

    bool IsOver() const
    {
        return device->state() == QAbstractSocket::UnconnectedState &&
            server->state() == QAbstractSocket::UnconnectedState;
    }

    Pipe(std::unique_ptr<QTcpSocket> device, std::unique_ptr<QTcpSocket> server)
        : device(std::move(device)), server(std::move(server))
    {
    }

    std::unique_ptr<QTcpSocket> device, server;
    Way there{device.get(), server.get(), {}}, back{server.get(), device.get(), {}};
};

HostileNetwork::HostileNetwork(std::uint16_t serverPort, std::function<double()> seconds)
    : serverPort(serverPort), seconds(std::move(seconds))
{
    entrance.listen(QHostAddress::LocalHost);
}

HostileNetwork::~HostileNetwork() = default;

void HostileNetwork::Cut()
{
    for (const auto& pipe : pipes) {
        pipe->device->abort();
        pipe->server->abort();
    }
    pipes.clear();
}

void HostileNetwork::Update()
{
    if (isStalled)
        return;
    while (QTcpSocket* device = entrance.nextPendingConnection()) {
        auto server = std::make_unique<QTcpSocket>();
        // Otherwise, the server would not notice that the device has stopped reading.
        server->setReadBufferSize(64 * 1024);
        server->connectToHost(QHostAddress::LocalHost, serverPort);
        device->setParent(nullptr);
        device->setSocketOption(QAbstractSocket::LowDelayOption, 1);
        QObject::connect(server.get(), &QTcpSocket::connected, server.get(),
                         [end = server.get()] { end->setSocketOption(QAbstractSocket::LowDelayOption, 1); });
        pipes.push_back(std::make_unique<Pipe>(std::unique_ptr<QTcpSocket>(device), std::move(server)));
    }
    for (const auto& pipe : pipes) {
        pipe->Carry(pipe->there, seconds(), delay);
        if (!isDeaf)
            pipe->Carry(pipe->back, seconds(), delay);
    }
    std::erase_if(pipes, [](const auto& pipe) { return pipe->IsOver(); });
}
